/*
 * Works out what a visitor's fan levels bring and words it for the player. The table is filled
 * once by load, from the level rows and the rewards in the local database, and the other methods
 * only read it. Gains are found by comparing a level's row with the one before, both for the list
 * of bonuses and for the text shown after a letter.
 */
#include "collection/visitors/fan_table.h"

#include "data/sql_handler.h"
#include "manager/item_manager.h"
#include "manager/ruvo_manager.h"

#include <algorithm>

namespace {

constexpr int kGivenOnReaching = 0; // a level reward's condition

std::string describeRise(const char* what, int from, int to) {
    return formatText("%s %d → <color=F73170>%d</color>", what, from, to);
}

} // namespace

// Only a fan exactly at the level needs a closer look. At level 10 with a cap of 10, a bonus tied
// to the cap is still open; once the cap is 15 it counts as obtained, though the level is the
// same.
bool FanBonus::isObtainedBy(const VisitorData& fan) const {
    if (fan.getLevel() != level) return fan.getLevel() > level;
    return onReaching || fan.getMaxLevel() != level;
}

FanTable FanTable::load(VisitorInfo* visitor) {
    FanTable table;
    table.visitor = visitor;
    SQLHandler::getVisitorLevelMaster(&table.levels, visitor->getLevelUpId());
    RecordMap<VisitorLevelRewardInfo> rewarded;
    SQLHandler::getVisitorLevelRewardMaster(&rewarded, visitor->getVisitorId());
    for (const auto& [level, row] : rewarded) {
        // The entry is made even if no items are found for it, so readers check for an empty list
        // before they use the first item.
        Reward& reward = table.rewards[level];
        reward.onReaching = row->getCond() == kGivenOnReaching;
        SQLHandler::getRewardMasterFromVisitorLevelReward(visitor->getVisitorId(), level, &reward.items);
    }
    return table;
}

const VisitorLevelInfo* FanTable::getRow(int level) const {
    if (levels.empty()) return nullptr;
    // Level n sits at index n - 1. With 20 rows, level 0 gives the first and level 25 the last.
    // The check for empty has to come first, as std::clamp is undefined when its upper bound is
    // below the lower.
    return levels[std::clamp(level, 1, static_cast<int>(levels.size())) - 1];
}

int FanTable::getTopLevel() const { return levels.empty() ? 0 : levels.back()->getLevel(); }
int FanTable::getVisitsFor(int level) const { return levels.empty() ? 0 : getRow(level)->getExp(); }
int FanTable::getLetterPrice(int level) const { return levels.empty() ? 0 : getRow(level)->getCoin(); }

std::vector<FanBonus> FanTable::getBonuses() const {
    std::vector<FanBonus> bonuses;
    for (int level = 1; level <= getTopLevel(); ++level) {
        if (const auto found = rewards.find(level); found != rewards.end() && !found->second.items.empty()) {
            const Reward& reward = found->second;
            // The list shows just the first item of a reward, and only if it is gems or a card;
            // describePresents names them all.
            const RewardInfo* first = reward.items.front();
            if (first->getItemType() == rules::kGem)
                bonuses.push_back({FanBonus::JEM, level, reward.onReaching, first->getNum()});
            if (first->getItemType() == rules::kCard)
                bonuses.push_back({FanBonus::CARD, level, reward.onReaching, first->getItemId()});
        }
        // At level 1 both pointers meet the same row, so no rise is listed. If the points go from
        // 100 at level 3 to 120 at level 4, level 4 gets a HEART entry of 20.
        const VisitorLevelInfo *row = getRow(level), *before = getRow(level - 1);
        // Rises normally count from the raising of the cap. No higher cap follows the top level,
        // so there reaching it must be enough, or isObtainedBy would stay false for a fan whose
        // level and cap are both the top.
        const bool isTop = level == getTopLevel();
        if (const int rise = row->getBalloonPt() - before->getBalloonPt())
            bonuses.push_back({FanBonus::HEART, level, isTop, rise});
        if (const int rise = row->getBonusCharin() - before->getBonusCharin())
            bonuses.push_back({FanBonus::CHARIN, level, isTop, rise});
    }
    return bonuses;
}

// ---- the letter ---------------------------------------------------------------------------------------------------

std::string FanTable::describeLetter(int level, bool isFree) const {
    return formatText("%s\nに<color=F73170>手紙</color>を送ります。\nもっとファンになってくれるかも？\n\n"
                      "ファンレベル上限：%d → <color=F73170>%d</color>\n"
                      "必要チャリン：<color=F73170>%d</color>チャリン",
                      visitor->getName().c_str(), level, rules::nextLevelCap(toFanLevels(&levels), level),
                      isFree ? 0 : getLetterPrice(level));
}

std::string FanTable::describeLetterResult(const VisitorData& fan) const {
    std::string text = "以下のものを獲得しました。\n\n";
    if (levels.size() < 2) return text;
    text += describeRise("ファンレベル上限", fan.getLevel(), fan.getMaxLevel());
    if (fan.getMaxLevel() == getTopLevel()) text += "(MAX)";
    // The gains belong to the level at which the fan stood when the cap was raised, not to the new
    // cap.
    return text + describeRises(fan.getLevel()) + describePresents(fan.getLevel());
}

std::string FanTable::describeRises(int level) const {
    const VisitorLevelInfo *row = getRow(level), *before = getRow(level - 1);
    // Bonuses come on top of the visitor's base value: base 300 with bonuses 20 and 50 reads 320 →
    // 350. Without a rise the line is left out.
    const auto line = [](const char* what, int base, int from, int to) {
        return to > from ? "\n" + describeRise(what, base + from, base + to) : "";
    };
    return line("買物額", visitor->getCharin(), before->getBonusCharin(), row->getBonusCharin()) +
           line("愛情度", visitor->getBalloonPt(), before->getBalloonPt(), row->getBalloonPt());
}

std::string FanTable::describePresents(int level) const {
    const auto found = rewards.find(level);
    // Rewards given on reaching a level don't come from the letter, so they aren't named here.
    if (found == rewards.end() || found->second.onReaching || found->second.items.empty()) return "";
    std::string cards, others;
    for (const auto& item : found->second.items) {
        const std::string name = ItemManager::getInstance()->getItemName(item->getItemId(), item->getItemType());
        if (item->getItemType() == rules::kCard) cards += "\nネタカード：" + name;
        else others += formatText("\n%s <color=F73170>%d</color>個", name.c_str(), item->getNum());
    }
    return cards + others + "\n<color=8552BA>※アイテムはプレゼントボックスに贈られました。</color>";
}
