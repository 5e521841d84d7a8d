/*
 * Lets the player pick one of several reasons and confirm or cancel. A tapped reason checks itself
 * and dispatches its number; the dialog listens for that event and unchecks the others. Confirming
 * and cancelling both end in the callback given at creation, with the chosen number or kCancelled.
 * The dialog starts closed and does not close itself: its owner does that with setOpen.
 */
#include "adv/comments/adv_gallery_report_layer.h"

#include "adv/comments/comment_parts.h"
#include "manager/stage.h"
#include "resource/audio_manager.h"
#include "resource/event_names.h"
#include "ui/placing.h"

namespace {

struct Reason {
    int number;
    const char* text;
    float y;
};
// The numbers start at 1 because 0 is kCancelled. They are passed on to the owner as they stand.
constexpr Reason kReasons[] = {
    {1, "迷惑行為", 250}, {2, "個人情報", 125}, {3, "スパム/宣伝目的", 0}, {4, "その他", -125}};

constexpr int kShadeOpacity = 120;
constexpr int kListenerPriority = 1;

void addText(Node* parent, const std::string& text, Color3B color, Vec2 position) {
    Label* label = Label::createWithTTF(text, kFontFile, 24, Size(), TextHAlignment::CENTER);
    label->setColor(color);
    label->setPosition(position);
    parent->addChild(label);
}

} // namespace

// ---- a reason -------------------------------------------------------------------------------------

bool AdvReportItem::init(int reason, const std::string& text) {
    // No callback is given, since activate is overridden and does the work itself.
    if (!MenuItemSprite::init(Sprite::createWithSpriteFrameName("panel_m_white.png"), nullptr, nullptr, nullptr))
        return false;
    reason_ = reason;
    checkedMark_ = placeFrame(this, "parts_check2_on.png", Vec2(55, 60));
    uncheckedMark_ = placeFrame(this, "parts_check2_off.png", Vec2(55, 60));
    addText(this, text, kTextColor, Vec2(235, 45));
    return true;
}

void AdvReportItem::setChecked(bool checked) {
    isChecked_ = checked;
    // Both marks are tested because a picture may not have been placed.
    if (checkedMark_) checkedMark_->setVisible(checked);
    if (uncheckedMark_) uncheckedMark_->setVisible(!checked);
}

// A tap on the checked reason does nothing, not even a sound. So a choice can be changed but not
// taken back, and there is always one to report.
void AdvReportItem::activate() {
    if (isChecked_) return;
    setChecked(true);
    AudioManager::getInstance()->playSe(SE_OPEN_PAGE);
    Stage::dispatch(Events::kAdvReport, reason_);
}

// ---- the dialog -----------------------------------------------------------------------------------

bool AdvGalleryReportLayer::init(OnClose onClose) {
    if (!Layer::init()) return false;
    onClose_ = std::move(onClose);
    createPanel();
    createButtons();
    // Needs the items made by createButtons. The first reason is chosen in advance, so confirming
    // at once reports 1 and not kCancelled. Opening the dialog again does not reset the choice.
    selectReason(kReasons[0].number);
    Stage::listen(
        Events::kAdvReport, [this](int reason) { selectReason(reason); }, kListenerPriority, this);
    setOpen(false);
    return true;
}

void AdvGalleryReportLayer::createPanel() {
    Sprite* shade = EnviromentUtils::createBlankWithSize(Size(640, 1136), kShadeOpacity);
    shade->setAnchorPoint(Anchor::kMiddle);
    shade->setPosition(0, 40);
    addChild(shade);
    placeFrame(this, "puw_l.png", Vec2(0, 0));
    placeFrame(this, "panel_detail.png", Vec2(0, 360));
    addText(this, "通報理由を選んで下さい", kWhite, Vec2(0, 350));
}

void AdvGalleryReportLayer::createButtons() {
    Menu* menu = addMenuAtOrigin(this);
    for (const Reason& reason : kReasons) {
        AdvReportItem* item = reasons_.emplace_back(AdvReportItem::create(reason.number, reason.text));
        item->setPosition(0, reason.y);
        menu->addChild(item);
    }
    addFrameButton(menu, "b_report", Vec2(130, -350), [this] {
        AudioManager::getInstance()->playSe(SE_DECIDE);
        onClose_(selectedReason_);
    });
    addFrameButton(menu, "b_cancel_m", Vec2(-130, -350), [this] {
        AudioManager::getInstance()->playSe(SE_CANCEL);
        onClose_(kCancelled);
    });
}

void AdvGalleryReportLayer::selectReason(int reason) {
    selectedReason_ = reason;
    // Goes through all items, so exactly the one with this number ends up checked, whichever was
    // before.
    for (AdvReportItem* item : reasons_) item->setChecked(item->getReason() == reason);
}

// Both go together: a hidden dialog that still listened would swallow the touches meant for the
// story. AdvReplayLayer also reads the visibility to learn whether the dialog is open.
void AdvGalleryReportLayer::setOpen(bool open) {
    setVisible(open);
    setTouchEnabled(open);
}
