/*
 * Turns conditions into Japanese text for the player. caption picks a sentence by the condition's
 * type and fills it with numbers and with names fetched through Names, and saleCaption joins
 * several such captions by group. Which of val1, val2 and val3 is an id, an amount or an operator
 * depends on the type, so the wording here has to follow the checks in holds and
 * visitorMissionCleared.
 */
#include "rules/caption.h"

#include <algorithm>

namespace rules {

namespace {

// Equality has no word here, so such a caption ends with the bare number or its unit.
std::string operatorName(int op) {
    switch (op) {
    case kLess: return "未満";
    case kAtMost: return "以下";
    case kAtLeast: return "以上";
    case kMore: return "超過";
    }
    return "";
}

// "common, chapter 2, story 3"
std::string storyName(int storyId, const Names& names) {
    const Names::Story story = names.story(storyId);
    return routeName(story.chapterNo, story.routeId, names) + names.number(story.chapterNo) + "章" +
           names.number(story.episodeNo) + "話";
}

std::string choiceCaption(int choiceId, const Names& names) {
    const Names::Choice choice = names.choice(choiceId);
    const std::string where = storyName(choice.storyId, names) + "で\n";
    // Only the first reward in love or ruvo points is described; later ones and other item types
    // are passed over. With none, the text just asks for a particular choice.
    const auto effect = std::find_if(choice.rewards.begin(), choice.rewards.end(), [](const Reward& reward) {
        return reward.itemType == kLove || reward.itemType == kRuvo;
    });
    if (effect == choice.rewards.end()) return where + "特定の選択肢を選ぶ";
    const std::string points = effect->itemType == kLove ? "LOVE度" : "RUVO度";
    // A count of 0 leaves the verb out.
    const std::string change = effect->count > 0 ? "上がる" : effect->count < 0 ? "下がる" : "";
    return where + names.character(effect->itemId) + "の" + points + "が" + change + "選択肢を選ぶ";
}

std::string cardCaption(const Condition& c, const Names& names) {
    if (c.val2 == 0) return "ネタカード「" + names.card(c.val1) + "」を所持";
    if (c.val2 == 1) return "ネタカード「" + names.card(c.val1) + "」を読む";
    return "";
}

} // namespace

std::string routeName(int chapterNo, int routeId, const Names& names) {
    // Decided before the lookup, so the route id plays no part in the prologue.
    if (chapterNo == 0) return "プロローグ";
    const Names::Route route = names.route(routeId);
    // A character takes precedence over the side of the story, and a route with neither is the
    // common part.
    if (route.charaId >= 1) return names.character(route.charaId);
    if (route.belongType < 1) return "共通";
    return names.belongType(route.belongType);
}

std::string caption(const Condition& c, const Names& names) {
    const std::string op = operatorName(c.val3);
    switch (c.type) {
    case kAlways: return "条件なし";
    case kInChapter: return "現在の章が" + std::to_string(c.val1) + "章";
    case kStoryRead: return storyName(c.val1, names) + "を読む";
    case kChoiceTaken: return choiceCaption(c.val1, names);
    // The operator's word follows the amount: val2 = 50 with kAtLeast ends in "50以上".
    case kLovePoints: return names.character(c.val1) + "のLOVE度 " + std::to_string(c.val2) + op;
    case kRuvoPoints: return names.character(c.val1) + "のRUVO度 " + std::to_string(c.val2) + op;
    case kCaravanLevel: return "キャラバンレベル " + std::to_string(c.val1) + op;
    case kTenantPlaced: return "テナント「" + names.tenant(c.val1) + "」を設置する";
    case kDecoPlaced: return "デコ「" + names.deco(c.val1) + "」を" + names.number(c.val2) + "個設置する";
    case kItemCount: return names.item(c.val1) + std::to_string(c.val2) + op;
    case kConquestPoints: return names.character(c.val1) + "の心略ポイント" + names.number(c.val2) + op;
    case kCaravanExtended: return "テナントを" + std::to_string(c.val1) + "個以上設置する";
    case kCardOwned: return cardCaption(c, names);
    case kVisitorsServed:
        return (c.val1 == 0 ? "お客さん" : names.visitor(c.val1)) + "を接客 " + names.number(c.val2) + "回" + op;
    case kFanLevel: return names.visitor(c.val1) + " ファンレベル" + names.number(c.val2) + op;
    }
    // Types without a sentence, such as kOnRoute, give an empty text.
    return "";
}

std::string saleCaption(const std::vector<Condition>& conditions, const Names& names) {
    std::string text;
    for (size_t i = 0; i < conditions.size(); ++i) {
        // Each condition is compared only with the one before it, so those of a group must stand
        // side by side. Groups 1, 1, 2 give "and" after the first and "or" after the second.
        if (i > 0) text += conditions[i].group == conditions[i - 1].group ? " かつ\n" : "\nまたは\n";
        text += caption(conditions[i], names);
    }
    return text;
}

} // namespace rules
