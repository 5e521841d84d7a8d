/*
 * Finds what the reading of a story unlocks and words the notice for it. A caller looks a story up
 * with findStoryUnlock and hands the entry to composeUnlockNotice, which reads names of characters
 * from the database where the text needs them.
 */
#include "adv/story_unlocks.h"

#include "data/sql_handler.h"

#include <algorithm>

namespace {

// Entries are found by story id, so their order is free but each id may stand here once: a second
// entry would never be reached.
constexpr StoryUnlock kUnlocks[] = {
    {1010002, STEP_FIRST_STORY, StoryUnlock::kNothing},
    {1010003, STEP_SECOND_STORY, StoryUnlock::kNothing},
    {1010008, STEP_PROLOGUE_READ, StoryUnlock::kHomeAndShop},
    {1010101, STEP_NONE, StoryUnlock::kCaravan},
    {1010106, STEP_NONE, StoryUnlock::kNewCharacter},
    {1010108, STEP_LOVE_AND_RUVO, StoryUnlock::kLoveRuvoLesson},
    {1010203, STEP_NONE, StoryUnlock::kNewCharacter},
    {1030315, STEP_NONE, StoryUnlock::kProfileUpdated, 1},
    {1030316, STEP_NONE, StoryUnlock::kProfileUpdated, 2},
    {1040313, STEP_NONE, StoryUnlock::kProfileUpdated, 3},
    {1040318, STEP_NONE, StoryUnlock::kProfileUpdated, 4},
};

constexpr const char* kUnlockedTitle = "以下の機能が解放されました";

// A line for each character whom one of these stories introduces.
std::string listIntroduced(int firstStoryId, int lastStoryId) {
    RecordMap<CharaViewInfo> views;
    SQLHandler::getConquestCharaViewMaster(&views);
    std::string lines;
    for (const auto& [viewId, view] : views) {
        // Both ends count, so a range from a story to itself picks just the characters of that
        // story.
        if (view->getFirstStoryId() < firstStoryId || view->getFirstStoryId() > lastStoryId) continue;
        // The line break goes before every line but the first, so the text has none at its end.
        lines += (lines.empty() ? "・心略図に" : "\n・心略図に") + view->getName() + "が登録されました。";
    }
    return lines;
}

std::string nameOf(int charaId) {
    CharaInfo* chara = CharaInfo::create();
    SQLHandler::getCharaInfo(charaId, chara);
    return chara->getName();
}

} // namespace

const StoryUnlock* findStoryUnlock(int storyId) {
    const auto found = std::ranges::find(kUnlocks, storyId, &StoryUnlock::storyId);
    return found == std::end(kUnlocks) ? nullptr : found;
}

UnlockNotice composeUnlockNotice(const StoryUnlock& unlock) {
    // kNothing and kLoveRuvoLesson have no wording here and give an empty notice. kHomeAndShop
    // lists everyone introduced up to its story, kNewCharacter only those of the story itself.
    switch (unlock.notice) {
    case StoryUnlock::kHomeAndShop:
        return {kUnlockedTitle, "・ホーム\n・ショップ\n" + listIntroduced(1, unlock.storyId), TextHAlignment::LEFT};
    case StoryUnlock::kCaravan: return {kUnlockedTitle, "・キャラバン"};
    case StoryUnlock::kNewCharacter: return {kUnlockedTitle, listIntroduced(unlock.storyId, unlock.storyId)};
    case StoryUnlock::kProfileUpdated: return {"", nameOf(unlock.charaId) + "の\n心略図の情報が更新されました"};
    default: return {};
    }
}
