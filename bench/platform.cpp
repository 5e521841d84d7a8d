/*
 * Times reading files out of an archive against minizip, and playing a movie against a share of
 * one processor core. The archive is written here, while the movie has to exist already. Both need
 * the offscreen view that main makes first. Status 1 means no view, differing byte counts or an
 * unsuitable movie; a missed goal is only printed.
 */
#include "bench/bench.h"
#include "engine/engine.h"
#include "platform/archive_binder.h"
#include "platform/media/media_context.h"
#include "platform/media/movie.h"
#include "platform/media/sound.h"

#include <minizip/unzip.h>
#include <minizip/zip.h>
#include <unistd.h>

#include <filesystem>
#include <random>

namespace {

constexpr int kFiles = 1000, kRounds = 21;
constexpr const char* kOpeningMovie = "build/hosts/download/zelkora.usm";

// Like layouts and sheets: a few kilobytes of text each.
std::vector<std::string> writeArchive(const std::string& path) {
    std::vector<std::string> names;
    zipFile zip = zipOpen(path.c_str(), APPEND_STATUS_CREATE);
    for (int file = 0; file < kFiles; ++file) {
        names.push_back(formatText("image/ui/page_%04d.xml", file));
        std::string text;
        // Between 20 and 79 keys, so the files differ in length.
        for (int key = 0; key < 20 + file % 60; ++key)
            text += formatText("<key frame=\"%d\" x=\"%d\"/>\n", key, key * file % 640);
        zipOpenNewFileInZip(zip, names.back().c_str(), nullptr, nullptr, 0, nullptr, 0, nullptr, Z_DEFLATED, 6);
        zipWriteInFileInZip(zip, text.data(), text.size());
        zipCloseFileInZip(zip);
    }
    zipClose(zip, nullptr);
    return names;
}

size_t readInArchiveOrder(unzFile zip) {
    size_t bytes = 0;
    // Walks the archive's directory from front to back, which spares minizip the search for names.
    for (int found = unzGoToFirstFile(zip); found == UNZ_OK; found = unzGoToNextFile(zip)) {
        unz_file_info info;
        unzGetCurrentFileInfo(zip, &info, nullptr, 0, nullptr, 0, nullptr, 0);
        ByteBuffer content(info.uncompressed_size);
        unzOpenCurrentFile(zip);
        bytes += unzReadCurrentFile(zip, content.data(), content.size());
        unzCloseCurrentFile(zip);
    }
    return bytes;
}

bool compareArchives() {
    const std::string path = std::filesystem::temp_directory_path() / formatText("bench-%d.cpk", getpid());
    std::vector<std::string> names = writeArchive(path);
    // Shuffled with a fixed seed, so that our side has to find each name and can't profit from the
    // archive's order.
    std::shuffle(names.begin(), names.end(), std::mt19937(1));
    ArchiveBinder binder;
    binder.bind(path);
    unzFile zip = unzOpen(path.c_str());
    // The handle that minizip holds stays readable after the name is gone, and nothing is left to
    // clean up later.
    std::filesystem::remove(path);

    size_t ourBytes = 0, theirBytes = 0;
    const double ours = Bench::measure(kRounds, [&] {
        for (const std::string& name : names) ourBytes += binder.read(name).size();
    });
    const double theirs = Bench::measure(kRounds, [&] { theirBytes += readInArchiveOrder(zip); });
    unzClose(zip);
    Bench::report("1,000 files by name / minizip in order", ours, theirs, 1);
    // Both sums run over the same number of rounds, so they agree only if both sides read equally
    // much.
    return ourBytes == theirBytes;
}

// All threads count: one decodes the pictures, one the sound, and this one uploads.
bool measureMovie() {
    constexpr double kFrame = 1.0 / 30;
    Clock::startFrom(Clock::parse("2026-01-01T10:00:00"));
    const auto media = MediaContext::create();
    mana::Player player;
    player.setFile(kOpeningMovie);

    // std::clock counts the processor time of the whole process, unlike Bench::measure, which sees
    // just the calling thread.
    const std::clock_t begin = std::clock();
    Texture* picture = nullptr;
    // The program's clock moves by a thirtieth of a second with each step instead of following
    // real time, so playing needn't wait for it.
    for (player.start(); player.getStatus() != mana::Player::kPlayEnd; Clock::advance(kFrame)) {
        Sound::step();
        picture = player.updateTexture();
    }
    const double worked = 1e6 * (std::clock() - begin) / CLOCKS_PER_SEC;
    // A movie that never gave a picture fails here too, before its size is asked for.
    if (!picture || picture->getContentSize() != Size(640, 1136)) {
        logLine("%s is no movie of 640 x 1136: content/build makes it", kOpeningMovie);
        return false;
    }
    // Processor time for each second played, against the 1e6 us that one core offers; the goal is
    // a third of that.
    Bench::report("a second of movie / a second of one core", worked / player.getTime(), 1e6, 1.0 / 3);
    return true;
}

} // namespace

int main() {
    Director* director = Director::getInstance();
    View::setOffscreen(true);
    director->setView(View::create("bench"));
    // Stops at the first failure, so without a view nothing is measured.
    return director->getView() && compareArchives() && measureMovie() ? 0 : 1;
}
