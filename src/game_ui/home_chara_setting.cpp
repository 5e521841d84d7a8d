#include "game_ui/home_chara_setting.h"

#include "data/sql_handler.h"
#include "platform/settings.h"

namespace {
constexpr const char* kCharaKey = "HomeCharaId";
constexpr const char* kLoveKey = "HomeCharaLoveVal";
constexpr int kUnmaskingStory = 1080408;
}

bool HomeCharaSetting::isUnmasked() { return SQLHandler::getIsReadStory(kUnmaskingStory, true); }

HomeCharaSetting HomeCharaSetting::load() {
    return {Settings::get().getInt(kCharaKey, kOfTheRoute), Settings::get().getInt(kLoveKey, kOwnLove)};
}

void HomeCharaSetting::store() const {
    if (*this != load()) Settings::get().set({{kCharaKey, Value(charaId)}, {kLoveKey, Value(loveVal)}});
}

std::vector<int> findLoveStages(const RecordList<HomeInfo>& homeMaster, int charaId) {
    std::vector<int> stages;
    for (const auto& line : homeMaster) {
        if (line->getCharaId() != charaId || stages.size() == kMostLoveStages) continue;
        if (stages.empty() || stages.back() != line->getLoveVal()) stages.push_back(line->getLoveVal());
    }
    return stages;
}
