/*
 * Maps request paths to files below three folders and tells which downloads a client still needs.
 * answer tries the places in order until one has the file, and gives 404 otherwise. version and
 * downloadsAfter both rest on readDownloads, which goes through the download folder on the first
 * call only, so files changed later go unnoticed by the same Hosts.
 */
#include "server/http/hosts.h"

#include <algorithm>
#include <fstream>
#include <map>
#include <sstream>

#include "server/store/secret.h"

namespace server {

namespace fs = std::filesystem;

namespace {

// The first prefix that leads to a file wins; "" keeps the whole path.
constexpr struct {
    const char* prefix;
    const char* folder;
} kPlaces[] = {
    {"sp/zelkora/real/", "download"},
    {"sp/zelkora/review/", "download"},
    {"", "help"},
    {"spn/games/zelkora/", "image"},
};

const std::map<std::string, std::string> kTypes = {
    {".html", "text/html; charset=utf-8"},
    {".css", "text/css; charset=utf-8"},
    {".png", "image/png"},
    {".jpg", "image/jpeg"},
};

constexpr const char* kNoVersion = "0"; // a new game's, or one that has deleted its downloads

bool isFilm(const fs::path& file) { return file.extension() == ".usm"; }
bool isRareVoice(const fs::path& file) { return file.filename() == "mim.cpk"; } // only stories have it

// Names from outside never lead out of the folder, links in it included.
fs::path fileBelow(const fs::path& folder, const std::string& name) {
    std::error_code error;
    const fs::path root = fs::canonical(folder, error);
    // The "./" keeps a name that begins with a slash below root, where operator/ would otherwise
    // drop root altogether.
    fs::path file = fs::weakly_canonical(root / fs::path("./" + name), error);
    if (error) return {};
    if (fs::is_directory(file, error)) file /= "index.html";
    // Compared part by part and not as text, so that /data/download2 does not pass as lying in
    // /data/download.
    const bool isInside = std::mismatch(root.begin(), root.end(), file.begin(), file.end()).first == root.end();
    return isInside && fs::is_regular_file(file, error) ? file : fs::path();
}

} // namespace

Answer Hosts::answer(const std::string& path) const {
    Answer answer;
    for (const auto& place : kPlaces) {
        if (!path.starts_with(place.prefix)) continue;
        answer.file = fileBelow(folder_ / place.folder, path.substr(std::string_view(place.prefix).size()));
        // So spn/games/zelkora/a.png is looked for in help first, under its whole path, then in
        // image as a.png.
        if (answer.file.empty()) continue;
        const auto type = kTypes.find(answer.file.extension());
        answer.type = type == kTypes.end() ? "application/octet-stream" : type->second;
        return answer;
    }
    answer.status = 404;
    answer.type = "text/plain; charset=utf-8";
    answer.body = "ページが見つかりません。\n";
    return answer;
}

std::vector<Download> Hosts::downloadsAfter(const std::string& version) {
    readDownloads();
    // Versions are only compared for equality: with any other one, the whole list is fetched
    // again.
    if (version == version_) return {};
    std::vector<Download> files = downloads_;
    if (version == kNoVersion) std::erase_if(files, [](const Download& file) { return isRareVoice(file.url); });
    return files;
}

const std::string& Hosts::version() {
    readDownloads();
    return version_;
}

void Hosts::readDownloads() {
    if (!version_.empty()) return;
    const fs::path folder = folder_ / "download";
    std::vector<std::string> names;
    if (fs::is_directory(folder))
        for (const auto& entry : fs::recursive_directory_iterator(folder))
            if (entry.is_regular_file()) names.push_back(entry.path().lexically_relative(folder));
    // The walk has no fixed order, but the checksum needs one.
    std::sort(names.begin(), names.end());

    std::string contents;
    for (const std::string& name : names) {
        std::ostringstream file;
        file << std::ifstream(folder / name, std::ios::binary).rdbuf();
        // Films count towards the version too, although they are not listed: a changed film gives
        // a new one.
        contents += name + digest(file.str());
        if (isFilm(name)) continue;
        downloads_.push_back({name.starts_with("image/download/") ? Download::kFirst : Download::kRest, name});
    }
    version_ = digest(contents).substr(0, 12);
}

} // namespace server
