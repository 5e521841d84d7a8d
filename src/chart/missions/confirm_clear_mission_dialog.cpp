/*
 * Builds a confirmation dialog that itemises a gem price. The message holds the question and the
 * total with blank lines between them, and the item lines are laid over that gap as separate
 * labels. Init first collects the lines, because their number decides how far apart they stand. A
 * null mission means that all remaining missions are cleared together, which changes the wording
 * and which lines appear.
 */
#include "chart/missions/confirm_clear_mission_dialog.h"

#include "engine/node/sprite.h"
#include "manager/chart_manager.h"
#include "ui/placing.h"

#include <map>

namespace {

constexpr Color3B kFreeColor(184, 157, 194);
constexpr float kTextSize = 22;
constexpr float kLineHeight = 26;
constexpr float kMargin = 24;

std::string loveText(const char* nickname, int points, int gems) {
    // A part that costs no gems is shown as zero and without highlight, whatever the points are.
    if (gems == 0) return formatText("%s 必要LOVE度  +0", nickname);
    return formatText("%s 必要<color=F73170>LOVE</color>度  +<color=F73170>%d</color>", nickname, points);
}

std::string ruvoText(const char* nickname, int points, int gems) {
    if (gems == 0) return formatText("%s 必要RUVO度  -0", nickname);
    return formatText("%s 必要<color=8552BA>RUVO</color>度  -<color=8552BA>%d</color>", nickname, points);
}

} // namespace

bool ConfirmClearMissionDialog::init(MissionInfo* mission, const rules::MissionPrice& price, int charaId) {
    const char* question =
        mission ? "ジェムを消費してミッションをクリアしますか？" : "ジェムを消費して以下の条件をクリアしますか？";
    // The blank lines make the room that addLines fills. Changing their number means adjusting the
    // offset there and the position of the gem picture too.
    const std::string message = formatText("%s\n\n\n\n\n\n\n\n消費ジェム：%d個", question, price.total());
    if (!Dialog::init(message, DIALOG_OK_CANCEL, TextHAlignment::CENTER, true, kTextColor)) return false;

    const CharaViewInfo* view = ChartManager::getInstance()->getCharaViewInfo(charaId);
    const std::string nickname = view ? view->getNickname() : "";
    std::vector<Line> lines;
    if (mission) {
        lines.push_back(
            {formatText("第%d章 「%s」", mission->getChapterNo(), mission->getName().c_str()), price.missionGems});
    } else {
        // For all missions together the price of the story locks is folded into this line, so no
        // separate lock line follows.
        lines.push_back({"未クリアのミッションをクリア", price.missionGems + price.keyGems});
    }
    // Without a mission the love and ruvo lines always appear, which makes three lines. With one,
    // each appears only if its value is set, even if set to 0, so there are one to four lines.
    if (!mission || price.missingLove)
        lines.push_back({loveText(nickname.c_str(), price.missingLove.value_or(0), price.loveGems), price.loveGems});
    if (!mission || price.surplusRuvo)
        lines.push_back({ruvoText(nickname.c_str(), price.surplusRuvo.value_or(0), price.ruvoGems), price.ruvoGems});
    if (mission && price.keyGems > 0) lines.push_back({"ストーリーロックを解除", price.keyGems});
    addLines(lines);

    if (Sprite* gem = Sprite::createWithSpriteFrameName("parts_jem.png")) {
        gem->setAnchorPoint(Anchor::kBottomLeft);
        gem->setPosition(165, 192); // before the total
        gem->setScale(0.25f);
        addSprite(gem);
    }
    return true;
}

// Evenly around the middle of the gap in the message.
void ConfirmClearMissionDialog::addLines(const std::vector<Line>& lines) {
    static const std::map<size_t, float> kPitches = {{1, 0}, {2, 104}, {3, 65}, {4, 50}}; // by their number
    // `at` throws for any other number of lines, so a fifth kind of line needs a pitch here.
    const float pitch = kPitches.at(lines.size());
    // The first line is raised by half the total height, so the block is centred 204 below the
    // top. Three lines have a pitch of 65 and stand at +65, 0 and -65 from there.
    float y = getDialogSize().height - 204 + pitch * (lines.size() - 1) / 2;
    for (const Line& line : lines) {
        addLine(line, y);
        y -= pitch;
    }
}

void ConfirmClearMissionDialog::addLine(const Line& line, float y) {
    // Only the bullet and the text turn pale for a free part; its price keeps the normal colour.
    const Color3B color = line.gems != 0 ? kTextColor : kFreeColor;
    const float width = getDialogSize().width;
    addSprite(placeLabel(nullptr, "・", kTextSize, color, Anchor::kTopLeft, Vec2(kMargin, y)));

    Label* text =
        DrawManager::getInstance()->createLabelWithTag(line.text, kTextSize, color, TextHAlignment::LEFT, kFontFile);
    text->setLineHeight(kLineHeight);
    text->setAnchorPoint(Anchor::kTopLeft);
    text->setPosition(2 * kMargin, y);
    addSprite(text);

    const bool reachesPrice = text->getContentSize().width > width - 144;
    // The price stands level with the last line of the text. If the text is wide enough to run
    // into it, it drops 24 further: a wide text of two lines puts it 26 + 24 = 50 below y.
    const float priceY = y - kLineHeight * (text->getStringNumLines() - 1) - (reachesPrice ? 24 : 0);
    addSprite(placeLabel(nullptr, formatText("%d個", line.gems), kTextSize, kTextColor, Anchor::kTopRight,
                         Vec2(width - kMargin, priceY)));
}
