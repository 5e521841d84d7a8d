#pragma once

#include "data/records/chara.h"

#include <vector>

// Who stands at home and how fondly he speaks: chosen in the options, kept on this device.
struct HomeCharaSetting {
    // Beside the characters 1 to 7.
    static constexpr int kOfTheRoute = -1;
    static constexpr int kHeroine = 0;
    static constexpr int kPokkel = 10;
    static constexpr int kMostLoved = 99;

    static constexpr int kOwnLove = -1;

    // He wears a mask until that story has been read.
    static constexpr int kMaskedChara = 4;
    static bool isUnmasked();

    static HomeCharaSetting load();
    void store() const;
    bool operator==(const HomeCharaSetting&) const = default;

    int charaId = kOfTheRoute;
    int loveVal = kOwnLove;
};

// A character's lines come in up to four stages. From which LOVE on each is spoken.
constexpr size_t kMostLoveStages = 4;
std::vector<int> findLoveStages(const RecordList<HomeInfo>& homeMaster, int charaId);
