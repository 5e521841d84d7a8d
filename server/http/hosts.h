#pragma once

#include <filesystem>
#include <set>
#include <string>
#include <vector>

#include "server/http/json.h"
#include "server/http/request.h"

namespace server {

// What the game fetches after its start: first the pictures that it shows during the rest. Movies are
// not among them; each is fetched when it is about to play. Rare voices are left out only the first time: who has
// played before may have an old one.
struct Download {
    enum Type { kFirst = 1, kRest = 2 };
    int dataType = kRest;
    std::string url;
    RECORD(dataType, url)
};

// The download, image and help hosts: three folders below one, each behind its usual paths.
class Hosts {
public:
    explicit Hosts(std::filesystem::path folder) : folder_(std::move(folder)) {}

    Answer answer(const std::string& path) const; // 404 when there is no such file

    const std::string& version();                                     // of all files, told by their contents
    std::vector<Download> downloadsAfter(const std::string& version); // what a game with that one has to fetch

private:
    void readDownloads();

    std::filesystem::path folder_;
    std::vector<Download> downloads_;
    std::string version_;
};

} // namespace server
