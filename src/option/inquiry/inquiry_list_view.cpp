/*
 * Builds the questions of the inquiry form from the top down, fills them from InquiryInfoData and
 * takes the player's answers. The labels themselves hold the current answers: a sheet writes its
 * choice into chosen_, and the keyboard writes into whichever label typedInto_ points to. Nothing
 * reaches InquiryInfoData until saveInputData copies the labels there. createListItems creates
 * those labels, so it has to run before anything is answered or saved.
 */
#include "option/inquiry/inquiry_list_view.h"

#include "engine/base/digits.h"
#include "engine/engine.h"
#include "option/boxed_label.h"
#include "option/inquiry/inquiry_base_layer.h"
#include "option/inquiry/inquiry_data.h"
#include "resource/audio_manager.h"
#include "ui/input/command_sheet.h"
#include "ui/placing.h"

namespace {

constexpr int kOverPanelsZ = 1;
constexpr bool kRequired = true, kOptional = false;
constexpr int kLongestModelName = 50, kLongestNumber = 19, kLongestText = 1500;

const std::vector<std::string> kInquiryTypes = {
    "ゲーム内に関するご質問",
    "有料アイテムについて",
    "操作方法・使い方について",
    "障害・不具合報告",
    "迷惑行為",
    "イベント・キャンペーンについて",
    "ご意見・ご要望",
    "その他",
};
const std::vector<std::string> kFrequencies = {"毎回", "時々", "たまに", "1回だけ", "その他"};
const std::vector<std::string> kTimeBands = {
    "朝　7:00～10:00",  "昼　10:00～13:00", "昼　13:00～16:00",
    "夕　16:00～19:00", "夜　19:00～22:00", "深夜　22:00～1:00",
    "深夜　1:00～4:00", "早朝　4:00～7:00", "常に",
    "その他",
};
const std::vector<std::string> kExchangeCounts = {"初めて", "2回目", "3回目", "4回目以上"};

// Any value but the first three gets the exchange counts, EXCHANGE_COUNT among them.
const std::vector<std::string>& choicesOf(InquiryLayer::SLECT_TYPE type) {
    switch (type) {
    case InquiryLayer::INQUIRY_TYPE: return kInquiryTypes;
    case InquiryLayer::FREQUENCY: return kFrequencies;
    case InquiryLayer::TIME_BAND: return kTimeBands;
    default: return kExchangeCounts;
    }
}

InquiryInfoData& stored() { return *InquiryInfoData::sharedInstance(); }

} // namespace

bool InquiryListView::init() {
    scrollBarX_ = 570;
    return BaseListView::init(840, 140);
}

void InquiryListView::createListItems() {
    // Each question first lowers this line and then places its parts relative to it, so the order
    // of the calls is the order on the screen. From 870 the model name goes to 670, the four
    // choices to -90, the previous number to -280, the details to -560 and the mail address to
    // -840.
    line_ = 870;
    addModelName();
    addChoice(InquiryLayer::INQUIRY_TYPE, "inquiry_type", "お問い合わせ内容", kRequired, stored().getInqType());
    addChoice(InquiryLayer::FREQUENCY, "frequency", "発生頻度", kOptional, stored().getFrequency());
    addChoice(InquiryLayer::TIME_BAND, "time_band", "時間", kRequired, stored().getTimeZone());
    addChoice(InquiryLayer::EXCHANGE_COUNT, "exchanges", "サポートとのやり取り回数", kOptional,
              stored().getExchangeCnt());
    addPreviousNumber();
    addDetails();
    addMailAddress();
    line_ -= 120;
    // The last step of 120 leaves a margin below the final note. The line then stands at -960,
    // which makes the container 780 + 960 = 1740 high. A new question lengthens it without a
    // change here.
    setContainerSize(Size(kWidth, 780 - line_));
}

void InquiryListView::saveInputData() {
    stored().setModelName(modelName_->getString());
    // A choice that was never made is stored as kNothingChosen, the text its label shows, and not
    // as an empty string. at() throws when a choice has no label yet.
    stored().setInqType(chosen_.at(InquiryLayer::INQUIRY_TYPE)->getString());
    stored().setFrequency(chosen_.at(InquiryLayer::FREQUENCY)->getString());
    stored().setTimeZone(chosen_.at(InquiryLayer::TIME_BAND)->getString());
    stored().setExchangeCnt(chosen_.at(InquiryLayer::EXCHANGE_COUNT)->getString());
    stored().setPreinqid(preinqid_->getString());
    stored().setInqText(inqText_->getString());
    stored().setMailAddress(mailAddress_->getString());
}

// ---- the questions ------------------------------------------------------------------------------------------------

void InquiryListView::addModelName() {
    line_ -= 200;
    addTitle("機種名", kRequired, 170);
    addText("例）iPhone 5S/ XperiaZ4", 20, Anchor::kTopLeft, Vec2(40, 10));
    // The label doesn't exist yet when the panel is made. The callback holds the list and reads
    // modelName_ only when tapped, so this order works; a copy of the pointer taken here would be
    // null on the first build. The other typed questions do the same.
    addPanel("model_name", "panel_white.png", Anchor::kTopLeft, Vec2(40, 120),
             [this] { openKeyboard(modelName_, kLongestModelName, false); });
    modelName_ = addTypedAnswer(stored().getModelName(), Vec2(50, 52), 34);
}

void InquiryListView::addChoice(SLECT_TYPE type, const char* name, const char* title, bool isRequired,
                                const std::string& answer) {
    line_ -= 190;
    addTitle(title, isRequired, 140);
    Label* label = addText(answer.empty() ? kNothingChosen : answer, 24, Anchor::kTopLeft, Vec2(60, 45));
    label->setLineHeight(34);
    addPanel(name, "panel_choice.png", Anchor::kTopLeft, Vec2(35, 90), [this, type] { onSelectItem(type); });
    // The map keeps the label so that a sheet can rewrite it later and saveInputData can read it.
    chosen_[type] = label;
}

void InquiryListView::addPreviousNumber() {
    line_ -= 190;
    addTitle("前回お問い合わせ番号", kOptional, 140);
    addPanel("previous_number", "panel_white.png", Anchor::kBottomLeft, Vec2(40, -20),
             [this] { openKeyboard(preinqid_, kLongestNumber, false); });
    preinqid_ = addTypedAnswer(stored().getPreinqid(), Vec2(60, 20), 32);
}

void InquiryListView::addDetails() {
    line_ -= 280;
    addTitle("詳細", kRequired, 240);
    addPanel("details", "panel_white2.png", Anchor::kBottomLeft, Vec2(40, -20),
             [this] { openKeyboard(inqText_, kLongestText, true); });
    inqText_ = addTypedAnswer(stored().getInqText(), Vec2(50, -10), 170);
}

void InquiryListView::addMailAddress() {
    line_ -= 200;
    addTitle("メールアドレス", kRequired, 160);
    addPanel("mail_address", "panel_white.png", Anchor::kTopLeft, Vec2(40, 100),
             [this] { openKeyboard(mailAddress_, kLongestText, false); });
    mailAddress_ = addTypedAnswer(stored().getMailAddress(), Vec2(60, 30), 32);
    // A second step within the same question makes room for the note, taking the line from -760 to
    // -840.
    line_ -= 80;
    addText("こちらのメールアドレスに回答が送られます。\nお間違いないようにお願いいたします。", 20, Anchor::kBottomLeft,
            Vec2(50, 0))
        ->setLineHeight(34);
}

// ---- their parts --------------------------------------------------------------------------------------------------

void InquiryListView::addTitle(const char* title, bool isRequired, float y) {
    const Vec2 corner(40, line_ + y);
    // Without its frame the band is left out, and the title is still shown.
    if (Sprite* band = Sprite::createWithSpriteFrameName("title4_blank.png")) {
        band->setAnchorPoint(Anchor::kTopLeft);
        band->setPosition(corner);
        container_->addChild(band);
    }
    Label* label = placeLabel(container_, title, 24, kWhite, Anchor::kTopLeft, corner + Vec2(20, -5));
    if (isRequired) InquiryBaseLayer::addRequiredMark(label);
}

void InquiryListView::addPanel(const char* name, const char* frame, Vec2 anchor, Vec2 position,
                               std::function<void()> tapped) {
    Sprite* ground = Sprite::createWithSpriteFrameName(frame);
    // One sprite serves as both the normal and the pressed picture, so a tap doesn't change the
    // panel's look. The wrapper drops the sender, which the callers have no use for.
    auto* panel = MenuItemSprite::create(ground, ground, [tapped = std::move(tapped)](Ref*) { tapped(); });
    panel->setName(name);
    panel->setAnchorPoint(anchor);
    panel->setPosition(position + Vec2(0, line_));
    menu_->addChild(panel);
}

Label* InquiryListView::addText(const std::string& text, float size, Vec2 anchor, Vec2 position) {
    Label* label = placeLabel(container_, text, size, kAnswerColor, anchor, position + Vec2(0, line_));
    // The text has to lie over its panel whichever of them is made first: addChoice makes the
    // label first, addModelName makes its answer last.
    label->setLocalZOrder(kOverPanelsZ);
    return label;
}

Label* InquiryListView::addTypedAnswer(const std::string& answer, Vec2 lowerLeft, float height) {
    // The corner is given relative to the line, and the width is the same for every typed answer.
    // For the model name, with the line at 670, the box begins at (50, 722) and measures 460 by
    // 34.
    const Rect box(lowerLeft + Vec2(0, line_), Size(460, height));
    Label* label = placeBoxedLabel(container_, answer, 24, kAnswerColor, box, kOverPanelsZ);
    label->setLineHeight(34);
    return label;
}

// ---- answering ----------------------------------------------------------------------------------------------------

void InquiryListView::onSelectItem(SLECT_TYPE type) {
    AudioManager::getInstance()->playSe(SE_OPEN_PAGE);
    CommandSheet* sheet = CommandSheet::create();
    for (const std::string& choice : choicesOf(type)) {
        // The item holds a reference to the list, so there is still a label to write to if the
        // form goes while the sheet is open. The choice is copied, since the callback runs long
        // after this loop.
        sheet->addItem(CommandTextItem::create(choice, [sheet, self = RefPtr(this), type, choice](Ref*) {
            AudioManager::getInstance()->playSe(SE_OPEN_PAGE);
            self->setInquirySeetInfo(choice, type);
            sheet->close();
        }));
    }
    sheet->addItem(CommandCancel::create([sheet](Ref*) { sheet->close(); }));
    sheet->open();
}

void InquiryListView::openKeyboard(Label* answer, int maxLength, bool multiLine) {
    // Remembered before the keyboard opens, because editBoxReturn isn't told which question its
    // text belongs to.
    typedInto_ = answer;
    auto* keyboard = XKeyboardLayer::create(answer->getString(), maxLength, this, multiLine);
    keyboard->setUserObject(this); // it may have to tell its text after the form has gone
    Director::getInstance()->getRunningScene()->addChild(keyboard, InquiryBaseLayer::kTopZ);
}

// A wrong text stays, to be corrected.
void InquiryListView::editBoxReturn(XEditBox* box, XKeyboardLayer*) {
    // The questions are told apart by the label's identity, not by its text. Only the previous
    // number has its digits converted, and it is the converted text that is shown, checked and
    // later saved.
    const std::string text = typedInto_ == preinqid_ ? withPlainDigits(box->getText()) : box->getText();
    typedInto_->setString(text);
    if (typedInto_ == preinqid_ && checkPreinqidError(text)) InquiryBaseLayer::showPreinqidErrorDialog();
    if (typedInto_ == mailAddress_ && checkMailAddressError(text)) InquiryBaseLayer::showMailAddressErrorDialog();
}
