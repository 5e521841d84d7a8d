/*
 * Turns a JSON list of rewards into the text that tells the player what was received. Each reward
 * becomes one line, chosen by its type, and notes on owned or surplus items follow once at the
 * end. A reward without a line is left out and has no influence on the notes, and an empty list
 * gives an empty text.
 */
#include "adv/reward_text.h"

#include "data/sql_handler.h"
#include "manager/item_manager.h"
#include "rules/item.h"

namespace {

const std::string kBullet = "・";
const std::string kOwnedMark = "<color=F73170>※</color>";
constexpr const char* kOwnedNote = "\n\n<color=F73170>※取得済みです。</color>";
constexpr const char* kOverLimitNote =
    "\n<color=8552BA>※上限を超えるものは\n プレゼントボックスに配布されました。</color>";

struct Entry {
    int type, id, count, overCount;

    // The server gives none of these when the player has as many as can be had.
    bool isOwnedAlready() const {
        return count <= 0 && (type == rules::kCard || type == rules::kTenant || type == rules::kDeco);
    }
    // Cards, tenants and stills never count here, whatever their surplus. A decoration can be both
    // owned and sent to the box, and then brings both notes.
    bool wentToPresentBox() const {
        return overCount > 0 && type != rules::kCard && type != rules::kTenant && type != rules::kStill;
    }
};

std::string stillLine(int stillId) {
    constexpr int kLastWithStills = 4;
    StillInfo* still = StillInfo::create();
    // The two lookups take their arguments in opposite order: first the record here, first the id
    // for the character.
    SQLHandler::getStillInfo(still, stillId);
    const int charaId = still->getCharaId();
    // A still of any character outside 1 to 4 gives no line, so composeRewardText skips it.
    if (charaId < 1 || charaId > kLastWithStills) return "";
    CharaInfo* chara = CharaInfo::create();
    SQLHandler::getCharaInfo(charaId, chara);
    constexpr int kWithOwnWords = 2;
    const std::string text = "コレクションに" + chara->getName() + "のスチルが";
    // Character 2 gets the same sentence without the bullet.
    return (charaId == kWithOwnWords ? text : kBullet + text) + "\n 登録されました。";
}

std::string lineOf(const Entry& entry) {
    ItemManager* items = ItemManager::getInstance();
    // All of it may have gone to the present box.
    const std::string count = std::to_string(entry.count > 0 ? entry.count : entry.overCount);
    const std::string& mark = entry.isOwnedAlready() ? kOwnedMark : kBullet;
    switch (entry.type) {
    case rules::kCharin: return mark + "チャリン " + count + "枚";
    case rules::kGem: return mark + "ジェム " + count + "個";
    case rules::kEffectItem: return mark + nameOf(items->getItemInfo(entry.id)) + " " + count + "個";
    case rules::kKeyItem: return mark + "キーアイテム「" + nameOf(items->getItemInfo(entry.id)) + "」";
    case rules::kCard: return mark + "ネタカード「" + nameOf(items->getCardInfo(entry.id)) + "」";
    case rules::kTenant: return mark + "テナント「" + nameOf(SQLHandler::getTenantInfo(entry.id)) + "」";
    case rules::kDeco:
        // The number is left out for an owned decoration, where the mark stands instead.
        return mark + "デコ「" + nameOf(SQLHandler::getDecoInfo(entry.id)) + "」" +
               (entry.isOwnedAlready() ? "" : count + "個");
    case rules::kStill: return stillLine(entry.id);
    default: return "";
    }
}

} // namespace

std::string composeRewardText(const json11::Json& rewards) {
    std::string text;
    bool anyOwned = false, anyOverLimit = false;
    for (const json11::Json& reward : rewards.array_items()) {
        // A missing field reads as 0, as json11 does for whatever is not a number.
        const Entry entry{reward["itemType"].int_value(), reward["itemId"].int_value(), reward["itemCnt"].int_value(),
                          reward["overCnt"].int_value()};
        const std::string line = lineOf(entry);
        if (line.empty()) continue;
        // The break comes first, so the text can be put right behind a heading and does not end in
        // an empty line.
        text += "\n" + line;
        anyOwned = anyOwned || entry.isOwnedAlready();
        anyOverLimit = anyOverLimit || entry.wentToPresentBox();
    }
    if (anyOwned) text += kOwnedNote;
    // The first note opens with two breaks, the second with one. The extra break puts an empty
    // line between them when both appear.
    if (anyOwned && anyOverLimit) text += "\n";
    if (anyOverLimit) text += kOverLimitNote;
    return text;
}
