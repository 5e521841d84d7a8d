#pragma once

#include <string>

// The game's writable folder: downloads under the names the server gave them, "bundle.cpk", the local
// database and saved replies. Callable from any thread. `ResourceHandler` offers these as its own.
class DownloadFolder {
public:
    // In the folder; a leading "/" doesn't count, an empty path is the folder itself.
    static std::string getDownloadFilePath(const std::string& path);
    static bool isDownloadedFileExist(const std::string& path);
    // One folder; true when it is there afterwards.
    static bool createDirectory(const std::string& path);
    // Every missing folder on the way to the file.
    static void ensureDirectoryPath(const std::string& filePath);
};
