#pragma once

#include <string_view>

class Image;

// A picture of any kind that the decoders know, told from the content. False when it is damaged or none.
bool readStill(std::string_view bytes, Image& image);
