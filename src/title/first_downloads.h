#pragma once

#include <functional>
#include <string>

// Asks the server which files are missing here and fetches them on the download screen. Then `goOn`;
// what fails on that screen leads to the title, an error of the question to `onError`.
void fetchMissingFiles(std::function<void()> goOn, std::function<void(const std::string& message)> onError);
