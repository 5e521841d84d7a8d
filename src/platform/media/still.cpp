/*
 * PNG data goes to the image's own decoder; anything else is opened as media and its first picture
 * taken as plain pixels, false if either step fails.
 */
#include "platform/media/still.h"

#include "engine/draw/image.h"
#include "platform/media/media_reader.h"

bool readStill(std::string_view bytes, Image& image) {
    const auto* data = reinterpret_cast<const uint8_t*>(bytes.data());
    if (Image::isPng(data, bytes.size())) return image.initWithData(data, bytes.size());

    const auto reader = MediaReader::open(bytes);
    MediaReader::Picture picture;
    return reader && reader->readPicture(picture) &&
           image.initWithPlainPixels(std::move(picture.pixels), picture.width, picture.height);
}
