/*
 * Builds paths in the writable folder and makes folders, with error codes in place of exceptions.
 */
#include "engine/files/files.h"
#include "resource/resource_handler.h"

#include <filesystem>

namespace fs = std::filesystem;

std::string ResourceHandler::getDownloadFilePath(const std::string& path) {
    return Files::get().getWritablePath() + (path.starts_with('/') ? path.substr(1) : path);
}

bool ResourceHandler::isDownloadedFileExist(const std::string& path) { return Files::get().exists(path); }

bool ResourceHandler::createDirectory(const std::string& path) {
    std::error_code error;
    fs::create_directory(path, error);
    // Asks again, because `create_directory` also returns false for a folder that was there
    // before.
    return fs::is_directory(path, error);
}

void ResourceHandler::ensureDirectoryPath(const std::string& filePath) {
    std::error_code error;
    // The last part counts as a file: "a/b/c.png" makes a and a/b.
    fs::create_directories(fs::path(filePath).parent_path(), error);
}
