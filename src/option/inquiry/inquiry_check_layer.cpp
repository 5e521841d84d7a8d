/*
 * Lists the player's answers in a scrolling page and sends them to the support desk. The rows are
 * built from a table that names the getter of each answer in the shared inquiry data. Sending puts
 * up a loading layer, and either callback of the SDK ends in showOutcome(), which takes it away
 * and reports the result.
 */
#include "option/inquiry/inquiry_check_layer.h"

#include "engine/engine.h"
#include "manager/stage.h"
#include "net/sdk/inquiry_flag.h"
#include "option/inquiry/inquiry_data.h"
#include "option/inquiry/inquiry_layer.h"
#include "ui/list/x_scroll_view.h"
#include "ui/placing.h"

namespace {

struct Row {
    const char* title;
    std::string (InquiryInfoData::*answer)() const;
    bool isRequired;
};
// Shown in this order. The required marks match the five answers that
// InquiryInfoData::checkRequiredInput() asks for.
constexpr Row kRows[] = {
    {"機種名", &InquiryInfoData::getModelName, true},
    {"お問い合わせ内容", &InquiryInfoData::getInqType, true},
    {"発生頻度", &InquiryInfoData::getFrequency, false},
    {"時間帯", &InquiryInfoData::getTimeZone, true},
    {"サポートとのやり取り回数", &InquiryInfoData::getExchangeCnt, false},
    {"前回のお問い合わせ番号", &InquiryInfoData::getPreinqid, false},
    {"詳細", &InquiryInfoData::getInqText, true},
    {"メールアドレス", &InquiryInfoData::getMailAddress, true},
};

// Gives the line for the next row.
float addRow(Node* page, const Row& row, float line) {
    const Vec2 upperLeft(0, 1);
    Label* title = placeLabel(page, row.title, 24, kTextColor, upperLeft, Vec2(20, line + 166));
    if (row.isRequired) InquiryBaseLayer::addRequiredMark(title);

    const std::string text = (InquiryInfoData::sharedInstance()->*row.answer)();
    Label* answer = placeLabel(page, text, 22, kAnswerColor, upperLeft, Vec2(40, line + 120));
    // The width has to be set before the height is read, since a long answer wraps and grows
    // downwards.
    answer->setWidth(450);
    const float height = answer->getContentSize().height;
    if (Sprite* dots = Sprite::createWithSpriteFrameName("dot_violet1.png")) {
        dots->setAnchorPoint(upperLeft);
        dots->setPosition(10, line + 110 - height);
        page->addChild(dots);
    }
    return line - height - 90;
}

} // namespace

// Clears the flag even if the page goes away before an answer has come.
InquiryCheckLayer::~InquiryCheckLayer() { g_sendInquiryFlg = false; }

bool InquiryCheckLayer::init() {
    if (!InquiryBaseLayer::init(CONFIRMATION)) return false;
    // The layout's own dots and scroll bar are hidden; each row adds its own dots.
    mainNode_->setVisible("dot_violet1", false);
    mainNode_->setVisible("parts_scrollbar", false);
    addAnswers();
    addButton("b_soushini_red_set", BUTTON_DECIDE, [this] { sendInquiry(); });
    // The answers stay in the shared data when the player goes back to correct them.
    addButton("b_syusei_set", BUTTON_CLOSE, [this] { giveWayTo(InquiryLayer::create(), kTopZ); });
    return true;
}

void InquiryCheckLayer::addAnswers() {
    Node* page = Node::create();
    float line = 670;
    for (const Row& row : kRows) line = addRow(page, row, line);
    // The line falls with each row and can become negative, which makes the page taller: a last
    // line of -258 gives a height of 958.
    page->setContentSize(Size(640, 700 - line));

    XScrollView* view = XScrollView::create(Rect(0, 0, 600, 840), page);
    view->setDirection(XScrollView::VERTICAL);
    view->setClipping(true);
    view->setPosition(40, 150);
    addChild(view, 1);
}

// ---- sending ----------------------------------------------------------------------------------------------------

void InquiryCheckLayer::sendInquiry() {
    auto* core = SdkListener::getCore();
    // Without the SDK core a tap does nothing, and no loading layer is left behind.
    if (!core) return;
    loadingLayer_ = LoadingLayer::create();
    addChild(loadingLayer_, kTopZ);

    // Both handlers are in place before the inquiry is submitted, so an early answer finds them.
    Zymo3CallbackAdapter& answer = sdk_.listenAnew();
    answer.inquiryComplete = [this](const char*) {
        showOutcome("お問い合わせを受け付けました。\nご入力のメールアドレスに確認の\n"
                    "メールをお送りいたしましたので、\nご確認ください。",
                    true);
    };
    answer.coreError = [this](long code) {
        // The code is shown in hexadecimal: 255 appears as "ff".
        showOutcome(formatText("通信が切断されました。\n接続状況を確認して下さい。\n エラーコード: %lx", code), false);
    };
    core->submitInquiryInfo(InquiryJsonCreating::create(*InquiryInfoData::sharedInstance())->getJsonString());
    g_sendInquiryFlg = true;
}

void InquiryCheckLayer::showOutcome(const std::string& message, bool wasSent) {
    if (!loadingLayer_) return; // the answer to somebody else's call
    // Emptying the pointer also marks the answer as received, so a second one is ignored.
    Stage::remove(std::exchange(loadingLayer_, nullptr));
    // The reference keeps this page alive until the dialog is closed. After a failure the page
    // stays, and the player can send again.
    const auto closed = [self = RefPtr<Node>(this), wasSent](int) {
        g_sendInquiryFlg = false;
        if (wasSent) self->removeFromParent();
    };
    EnviromentUtils::showModalDialogWithMessage(message, closed, getLocalZOrder());
}
