/*
 * Draws a character's LOVE or RUVO as a picture that fills from below, with the number on it, and
 * moves the filling step by step to its value. The Gauge tables hold what differs between the two,
 * and param_ picks one. resetUi builds the bar, the limit's line and the label; updateParam sets a
 * whole target percent and starts the updates, and update moves the bar until it gets there. The
 * change button leads to an event or a refusal, and the shape itself opens the help.
 */
#include "game_ui/love_ruvo/chart_param_detail.h"

#include "data/records/player.h"
#include "engine/action/actions.h"
#include "engine/app/director.h"
#include "engine/node/clipping_node.h"
#include "engine/node/scene.h"
#include "manager/item_manager.h"
#include "manager/stage.h"
#include "resource/event_names.h"
#include "rules/chapter.h"
#include "ui/draw_manager.h"
#include "ui/layers/dialog.h"
#include "ui/look.h"

#include <algorithm>

namespace {

// What differs between the two gauges.
struct Gauge {
    const char* word;
    const char* layout;
    const char* panel;
    // The filling, the limit's line and the number become children of this node, which also serves
    // as the help button.
    const char* emptyShape;
    const char* fullShape;
    const char* mask;
    const char* caption;
    const char* changeButton;
    const char* fullFrame;
    const char* maskFrame;
    Events::Event<int> changeEvent;
    float openingPercent;
    float lineDrop; // of the limit's line
};
constexpr Gauge kLove{.word = "LOVE",
                      .layout = "image/ui/chart/ShinryakuLove.xml",
                      .panel = "panel_love_set",
                      .emptyShape = "parts_love2_zero",
                      .fullShape = "parts_love2_full",
                      .mask = "mask_heart",
                      .caption = "txt_love",
                      .changeButton = "b_loveup_set",
                      .fullFrame = "parts_love_full.png",
                      .maskFrame = "mask_heart.png",
                      .changeEvent = Events::kChartShowLoveUp,
                      .openingPercent = 0,
                      .lineDrop = 1};
constexpr Gauge kRuvo{.word = "RUVO",
                      .layout = "image/ui/chart/ShinryakuRuvo.xml",
                      .panel = "panel_ruvo_set",
                      .emptyShape = "parts_ruvo2_zero",
                      .fullShape = "parts_ruvo2_full",
                      .mask = "mask_ruvo",
                      .caption = "txt_ruvo",
                      .changeButton = "b_ruvodown_set",
                      .fullFrame = "parts_ruvo_full.png",
                      .maskFrame = "mask_ruvo.png",
                      .changeEvent = Events::kChartShowRuvoDown,
                      .openingPercent = 100,
                      .lineDrop = 2};

const Gauge& gaugeOf(CHANGE_PARAM param) { return param == CHANGE_LOVE ? kLove : kRuvo; }

constexpr int kFullValue = 100;
// A run over the whole gauge, from 0 to 100, takes 50 updates.
constexpr int kPercentPerFrame = 2;

// The first %d takes the highest LOVE and the second the lowest RUVO; onHelpBtnClicked must pass
// them in this order.
constexpr const char* kHelp = "<color=F73170>LOVE度</color>とは、あなたへの<color=F73170>好感度</color>を表します。\n"
                              "最初は0で、あなたの行動により上がります。\n"
                              "<color=8552BA>RUVO度</color>とは、彼自身の<color=8552BA>ルヴォさ</color>を表します。\n"
                              "最初は100で、あなたの行動により下がります。\n"
                              "\n"
                              "LOVE度とRUVO度には、それぞれ章ごとに\n限界値があります。\n"
                              "・現在の<color=F73170>LOVE度 最大値 %d</color>\n"
                              "・現在の<color=8552BA>RUVO度 最小値 %d</color>";
constexpr const char* kNeedsItem = "心略図で%s度を変更するには\n"
                                   "<color=F73170>アイテム</color>が必要です。\n"
                                   "<color=8552BA>※ログインボーナス等で入手できます。</color>";
constexpr const char* kTooEarly = "心略図での%s度の変更は\n"
                                  "<color=F73170>4章から</color>可能です。\n"
                                  "<color=8552BA>※アイテムが必要です。</color>";

Vec2 middleOf(Size size) { return Vec2(size.width / 2, size.height / 2); }

} // namespace

bool ChartParamDetail::init(CHANGE_PARAM param, CharacterData* character, ChartManager::ChartConquestState state,
                            bool withButtons, bool fromOpeningPosition) {
    if (!character || !BaseLayer::init() || !playLayout(gaugeOf(param).layout)) return false;
    param_ = param;
    character_ = character;
    state_ = state;
    withButtons_ = withButtons;
    fromOpeningPosition_ = fromOpeningPosition;
    // The fields above have to be set by now, because resetUi and createButton read them.
    resetUi();
    createButton();
    return true;
}

int ChartParamDetail::getValue() const { return isLove() ? character_->getLovePt() : character_->getRuvoPt(); }
NodeHandle ChartParamDetail::getPanel() const { return mainNode_->getNode(gaugeOf(param_).panel); }

// The ends are exact, and the values between follow a straight line inside the picture: LOVE 1
// gives about 13.7, 50 about 52.6 and 99 about 91.5. RUVO 50 gives about 51.8.
float ChartParamDetail::getIconPercent(bool love, int value) {
    if (value < 1) return 0;
    if (value >= kFullValue) return 100;
    return love ? value * 123.f / 155.f + 12.903226f : value * 133.f / 169.f + 12.426036f;
}

// ---- the shape ----------------------------------------------------------------------------------------

void ChartParamDetail::resetUi() {
    const Gauge& gauge = gaugeOf(param_);
    // The layout's own line, full shape and mask are hidden, because bar_ and addLimitLine draw
    // theirs in code.
    mainNode_->setVisibleLayerOnly("parts_line_love", false);
    getPanel()->setVisible(gauge.fullShape, false);
    getPanel()->setVisible(gauge.mask, false);
    Node* shape = getPanel()->getCCNode(gauge.emptyShape);
    Sprite* filling = Sprite::createWithSpriteFrameName(gauge.fullFrame);
    // Without these there is no bar or label and no run is started; updateParam and update cope
    // with the missing parts.
    if (!shape || !filling) return;

    const Size size = filling->getContentSize();
    bar_ = ProgressTimer::create(filling);
    bar_->setMidpoint(Vec2(0.5f, 0));
    bar_->setBarChangeRate(Vec2(0, 1));
    bar_->setPercentage(fromOpeningPosition_ ? gauge.openingPercent : getIconPercent(isLove(), getValue()));
    bar_->setPosition(middleOf(size));
    shape->addChild(bar_);

    if (state_ == ChartManager::BEING_CONQUERED) addLimitLine(shape, size);

    // Added after the bar and the line, so the number is drawn over them.
    valueLabel_ = DrawManager::getInstance()->createBMLabel("", "fonts/dpfont_02.fnt");
    if (valueLabel_) {
        valueLabel_->setAnchorPoint(Anchor::kMiddle);
        valueLabel_->setPosition(middleOf(size));
        shape->addChild(valueLabel_);
    }
    // Sets the number and starts the run. From the opening position the bar may have a way to go;
    // otherwise it is already there and the first update stops.
    updateParam(character_);
}

void ChartParamDetail::addLimitLine(Node* shape, Size size) {
    const ChartManager* chart = ChartManager::getInstance();
    const int charaId = character_->getCharaId();
    const int limit = isLove() ? chart->getMaxLovePt(charaId) : chart->getMinRuvoPt(charaId);
    // A limit at the gauge's end, LOVE 100 or RUVO 0, restricts nothing, so no line is drawn.
    if (isLove() ? limit >= kFullValue : limit <= 0) return;

    const Gauge& gauge = gaugeOf(param_);
    Sprite* line = Sprite::createWithSpriteFrameName("parts_line_love.png");
    Sprite* mask = Sprite::createWithSpriteFrameName(gauge.maskFrame);
    if (!line || !mask) return;
    // Uses the same scale as the filling, so that both agree: for LOVE, a limit of 50 on a picture
    // 200 high gives about 105.2, less 1 for lineDrop.
    line->setPosition(size.width / 2, getIconPercent(isLove(), limit) * size.height / 100 - gauge.lineDrop);
    mask->setPosition(middleOf(mask->getContentSize()));
    // The mask cuts the straight line to the picture's outline; with a threshold of 0 it shows
    // wherever the mask isn't fully transparent.
    ClippingNode* clipped = ClippingNode::create(mask);
    clipped->setAlphaThreshold(0);
    clipped->addChild(line);
    shape->addChild(clipped);
}

// ---- running to the value -----------------------------------------------------------------------------

void ChartParamDetail::updateParam(CharacterData* character) {
    // Null keeps the present character and just reads his value again.
    if (character) character_ = character;
    updateParam(getValue());
}

void ChartParamDetail::updateParam(int value) {
    // Cut to a whole number, since update compares whole percents: 52.6 becomes 52. The number
    // changes at once and the bar follows.
    targetPercent_ = static_cast<int>(getIconPercent(isLove(), value));
    if (valueLabel_) valueLabel_->setString(std::to_string(value));
    scheduleUpdate();
}

void ChartParamDetail::update(float) {
    // Without a bar the target counts as reached, so the updates stop at the first call.
    const int shown = bar_ ? static_cast<int>(bar_->getPercentage()) : targetPercent_;
    if (shown == targetPercent_) return unscheduleUpdate();
    // Moves by at most 2 and never past the target, in either direction: from 49 to 52 it goes to
    // 51, then 52, and the next call stops the updates.
    bar_->setPercentage(std::clamp(targetPercent_, shown - kPercentPerFrame, shown + kPercentPerFrame));
}

// ---- buttons ------------------------------------------------------------------------------------------

void ChartParamDetail::createButton() {
    const Gauge& gauge = gaugeOf(param_);
    const NodeHandle panel = getPanel();
    // Without buttons the shape isn't made clickable either, so there is no help.
    if (!withButtons_) {
        panel->setVisible(gauge.changeButton, false);
        panel->setVisible(gauge.caption, false);
        return;
    }
    const Handler change = [this](Ref*) { onBtnClicked(); };
    const Handler help = [this](Ref*) { onHelpBtnClicked(); };
    panel->makeButton(gauge.changeButton, createMenu(), createMenuCallBack(BUTTON_DETAIL, change, false));
    panel->makeButton(gauge.emptyShape, nullptr, createMenuCallBack(BUTTON_DETAIL, help, true));
    // Comes after makeButton and locks the change button alone; the help stays open.
    if (state_ == ChartManager::ENDING_PLAYS) setButtonEnable(false);
}

void ChartParamDetail::setButtonEnable(bool enabled) {
    setButtonEnabled(getPanel(), gaugeOf(param_).changeButton, menu_, enabled);
}

void ChartParamDetail::onBtnClicked() {
    const Gauge& gauge = gaugeOf(param_);
    const bool tooEarly = UserData::getInstance()->getChapterNo() < rules::kFirstCharacterChapter;
    // The chapter decides the text first, so an early player is told about the chapter whether or
    // not he has an item.
    if (tooEarly || !ItemManager::getInstance()->haveChangeParamItem(param_)) {
        Dialog* refusal = Dialog::create(formatText(tooEarly ? kTooEarly : kNeedsItem, gauge.word), DIALOG_OK);
        if (refusal) getParent()->addChild(refusal);
        return;
    }
    // Takes copies of the event and the id, so the delayed call doesn't reach into this gauge.
    auto* ask = CallFunc::create(
        [event = gauge.changeEvent, charaId = character_->getCharaId()] { Stage::dispatch(event, charaId); });
    runAction(Sequence::create(DelayTime::create(0.4f), ask));
}

void ChartParamDetail::onHelpBtnClicked() {
    // A swipe that has turned the page takes the heart along, and so may end on it.
    if (const auto* page = dynamic_cast<BaseLayer*>(getParent()); page && !page->getEnabled()) return;
    const ChartManager* chart = ChartManager::getInstance();
    const int charaId = character_->getCharaId();
    const std::string text = formatText(kHelp, chart->getMaxLovePt(charaId), chart->getMinRuvoPt(charaId));
    Dialog* help =
        Dialog::createWithTitle("LOVE度とRUVO度", text, DIALOG_OK, TextHAlignment::LEFT, true, kTextColor, kTextColor);
    if (!help) return;
    help->setTitleOffsetY(20);
    Director::getInstance()->getRunningScene()->addChild(help);
}
