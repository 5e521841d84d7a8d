/*
 * Keeps the choice of home character and LOVE stage in the device's settings, and finds the LOVE
 * values at which a character's home lines change.
 */
#include "game_ui/home_chara_setting.h"

#include "data/sql_handler.h"
#include "platform/settings.h"
#include "resource/setting_keys.h"

using SettingKeys::kHomeChara;
using SettingKeys::kHomeCharaLove;

namespace {
constexpr int kUnmaskingStory = 1080408;
}

bool HomeCharaSetting::isUnmasked() { return SQLHandler::getIsReadStory(kUnmaskingStory, true); }

HomeCharaSetting HomeCharaSetting::load() {
    return {Settings::get().getInt(kHomeChara, kOfTheRoute), Settings::get().getInt(kHomeCharaLove, kOwnLove)};
}

void HomeCharaSetting::store() const {
    if (*this != load()) Settings::get().set({{kHomeChara, Value(charaId)}, {kHomeCharaLove, Value(loveVal)}});
}

std::vector<int> findLoveStages(const RecordList<HomeInfo>& homeMaster, int charaId) {
    std::vector<int> stages;
    for (const auto& line : homeMaster) {
        if (line->getCharaId() != charaId || stages.size() == kMostLoveStages) continue;
        // Just neighbours are compared, so lines that share a value must stand together: 0, 0, 30,
        // 30 gives 0, 30, but 0, 30, 0 gives three stages.
        if (stages.empty() || stages.back() != line->getLoveVal()) stages.push_back(line->getLoveVal());
    }
    return stages;
}
