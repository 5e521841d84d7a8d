#pragma once

#include <cstdint>
#include <filesystem>
#include <fstream>

// Writes what the game plays off screen to a WAV file, for as long as it lives. There has to be a mixer.
class Recording {
public:
    explicit Recording(const std::filesystem::path& path);
    ~Recording();

private:
    void writeHeader();

    std::ofstream file_;
    uint32_t bytes_ = 0;
};
