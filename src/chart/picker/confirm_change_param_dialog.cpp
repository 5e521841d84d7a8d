/*
 * Asks whether the chosen items shall be used, then sends them to the server one kind at a time.
 * Each reply moves nextItem_ on and calls publishAPI() again, until the stored value reaches the
 * target or no kind is left. completeAPI() then compares the stored value with the opening one,
 * and shows the change or leads back to the picker. A failure ends the chain and asks the player
 * how to go on, with nextItem_ telling whether something has been spent.
 */
#include "chart/picker/confirm_change_param_dialog.h"

#include "game_ui/love_ruvo/balloon_get_love_ruvo_layer.h"
#include "game_ui/love_ruvo/change_love_ruvo_animation_layer.h"
#include "game_ui/screen_request.h"
#include "manager/chart_manager.h"
#include "manager/item_manager.h"
#include "manager/stage.h"
#include "net/purchase_numbers.h"
#include "net/requests.h"
#include "resource/event_names.h"
#include "ui/placing.h"

#include <cstdlib>

namespace {

// The formats take their arguments in a fixed order, so both wordings must keep it. The empty
// lines after the question make room for the labels laid over the dialog.
struct Wording {
    const char* question;
    const char* values; // nickname, before, after, limit's mark
    const char* limitMark;
    const char* limitNote;
};
constexpr Wording kLove{"アイテムを消費してLOVE度を上げますか？\n\n\n\n\n",
                        "%s<color=F73170>LOVE</color>度 %d→<color=F73170>%d%s</color>", " (MAX)",
                        "現在のストーリーの限界値より\nLOVE度は増えません。"};
constexpr Wording kRuvo{"アイテムを消費してRUVO度を下げますか？\n\n\n\n\n",
                        "%s<color=8552BA>RUVO</color>度 %d→<color=8552BA>%d%s</color>", " (MIN)",
                        "現在のストーリーの限界値より\nRUVO度は減りません。"};

const Wording& wordingOf(CHANGE_PARAM param) { return param == CHANGE_LOVE ? kLove : kRuvo; }

constexpr float kTextSize = 22;
constexpr float kLineHeight = 30;

Label* addCentred(Dialog* dialog, const std::string& text, Color3B color, Vec2 top) {
    Label* label =
        DrawManager::getInstance()->createLabelWithTag(text, kTextSize, color, TextHAlignment::CENTER, kFontFile);
    label->setAnchorPoint(Anchor::kTop);
    label->setPosition(top);
    dialog->addSprite(label);
    return label;
}

} // namespace

// ---- the question -------------------------------------------------------------------------------------

bool ConfirmChangeParamDialog::init(int sceneType, Plan plan) {
    // Reads plan.param before the plan is moved into its field below. Nothing is stored when the
    // dialog can't be made.
    Dialog* dialog = Dialog::create(wordingOf(plan.param).question, DIALOG_OK_CANCEL);
    if (!dialog || !BaseLayer::init()) return false;
    sceneType_ = sceneType;
    plan_ = std::move(plan);
    describeChange(dialog);
    dialog->buttonCallback = [this](Dialog::BUTTONTYPE button) {
        if (button == Dialog::YES_OK) publishAPI();
        else removeFromParent();
    };
    addChild(dialog);
    return true;
}

void ConfirmChangeParamDialog::describeChange(Dialog* dialog) const {
    const Wording& wording = wordingOf(plan_.param);
    const bool atLimit = isAtLimit(plan_.target);
    const Size size = dialog->getDialogSize();
    Vec2 top(size.width / 2, size.height);
    if (atLimit) {
        addCentred(dialog, wording.limitNote, kViolet, top - Vec2(0, 70))->setLineHeight(kLineHeight);
        // Moves all that follows down by one line to make room for the note. In a dialog 400 high
        // the values stand at 250 with the note and at 280 without it.
        top.y -= kLineHeight;
        dialog->setMessageOffsetY(kLineHeight); // clear of the note
    } else {
        dialog->setMessageOffsetY(-kLineHeight);
    }

    const CharaViewInfo* view = ChartManager::getInstance()->getCharaViewInfo(plan_.charaId);
    // From 50 to a limit of 70 this reads "50→70 (MAX)" after the nickname; below the limit the
    // mark is empty.
    const std::string values = formatText(wording.values, view ? view->getNickname().c_str() : "", plan_.openingValue,
                                          plan_.target, atLimit ? wording.limitMark : "");
    addCentred(dialog, values, kTextColor, top - Vec2(0, 120));

    std::string lines;
    for (const auto& [item, count] : plan_.items) {
        // The line break goes before each entry but the first, so the text doesn't end in an empty
        // line.
        lines += formatText("%s%s %d個", lines.empty() ? "" : "\n", item->getName().c_str(), count);
    }
    dialog->addSprite(
        placeLabel(nullptr, "消費アイテム：", kTextSize, kTextColor, Anchor::kTopRight, top - Vec2(60, 170)));
    Label* items = placeLabel(nullptr, lines, kTextSize, kTextColor, Anchor::kTopLeft, top - Vec2(50, 170));
    items->setLineHeight(kLineHeight);
    dialog->addSprite(items);
}

// ---- using the items ----------------------------------------------------------------------------------

int ConfirmChangeParamDialog::getStoredValue() const {
    const CharacterData* character = SQLHandler::getCharacterData(plan_.charaId);
    // Without a record the value counts as unchanged, so completeAPI() goes back to the picker.
    if (!character) return plan_.openingValue;
    return plan_.param == CHANGE_LOVE ? character->getLovePt() : character->getRuvoPt();
}

// Called once for the player's consent and again after each reply. With two kinds chosen it sends
// at the first and second call and completes at the third, where nextItem_ is 2. If the first kind
// already reaches the target, the second isn't sent.
void ConfirmChangeParamDialog::publishAPI() {
    // When the answer to an earlier try was lost, that may have changed it: then nothing more is spent.
    const bool isChanged = nextItem_ == 0 && getStoredValue() != plan_.openingValue;
    if (isChanged || getStoredValue() == plan_.target || nextItem_ == plan_.items.size()) return completeAPI();
    // The return above guarantees that nextItem_ is a valid index here.
    const auto& [item, count] = plan_.items[nextItem_];
    ScreenRequest(this, UseItemAPI::create(item->getItemId(), plan_.charaId, count)->keepNumber())
        .onReply([this](const json11::Json&) {
            // Moved on by a reply and not by a failure, so it counts the kinds that are done.
            ++nextItem_;
            publishAPI();
        })
        .showFailureWith([this](const ScreenRequest::Failure&) { showFailure(); })
        .send();
}

// What is shown is what the server has made of it, which may fall short of the target.
void ConfirmChangeParamDialog::completeAPI() {
    PurchaseNumbers::pageWasLeft(); // who uses the same items again means it
    const int value = getStoredValue();
    const CharaViewInfo* view = findLatestCharaView(plan_.charaId);
    // With no change to show, or no view to show it with, the player gets a fresh picker.
    if (value == plan_.openingValue || !view) return reopenPicker();
    // Takes the size of the change without its sign, then the new value: RUVO from 50 to 40 gives
    // 10 and 40. The limit is tested against the stored value, not the planned one.
    auto* change = ChangeLoveRuvoAnimationLayer::create(
        sceneType_, plan_.param, std::abs(value - plan_.openingValue), value, view->getCharaViewId(), isAtLimit(value),
        plan_.lockValue, ItemManager::getInstance()->haveChangeParamItem(plan_.param));
    if (!change) return reopenPicker();
    addChild(ShadeLayer::create(40, true), -1);
    addChild(change);
}

void ConfirmChangeParamDialog::reopenPicker() {
    const bool love = plan_.param == CHANGE_LOVE;
    if (sceneType_ == SCENE_CHART) {
        Stage::dispatch(love ? Events::kChartShowLoveUp : Events::kChartShowRuvoDown, plan_.charaId);
    } else {
        // The map's events carry the lock's value as well, so the picker opened there can be given
        // it again.
        Stage::dispatch(love ? Events::kMapShowLoveUp : Events::kMapShowRuvoDown, {plan_.charaId, plan_.lockValue});
    }
    // Comes last, because the events above still read the plan.
    removeFromParent();
}

// Cancel leads back to the picker, unless its counts are out of date: it would spend them again.
void ConfirmChangeParamDialog::showFailure() {
    Dialog* dialog = Dialog::create("通信エラーです。", DIALOG_OK_CANCEL);
    if (!dialog) return removeFromParent();
    dialog->setModalMode(true);
    dialog->buttonCallback = [this](Dialog::BUTTONTYPE button) {
        // After a first reply both buttons leave the picker. Before it, cancel just removes this
        // layer.
        if (button == Dialog::YES_OK || nextItem_ > 0) {
            PurchaseNumbers::pageWasLeft();
            const bool onChart = sceneType_ == SCENE_CHART;
            Stage::dispatch(onChart ? Events::kChartShowCharaDetail : Events::kMapCloseChangeLoveruvoLayer,
                            plan_.charaId);
        }
        removeFromParent();
    };
    addChild(dialog);
}
