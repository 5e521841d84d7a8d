/*
 * Lets the player choose who appears on the home screen and, for characters with love stages,
 * which stage. init collects the choices into targets_, then restores the stored one. After that
 * the state is targetId_, followsLove_ and each target's own stage; arrows, swipes, boxes and
 * hearts change it and redraw through showTarget() or showHeart(). Nothing is stored until the
 * save button, which writes the target and a love value and closes the page.
 */
#include "option/settings/home_chara_setting_layer.h"

#include "data/sql_handler.h"
#include "engine/engine.h"
#include "game_ui/home_chara_setting.h"
#include "manager/chart_manager.h"
#include "manager/stage.h"
#include "option/page_change.h"
#include "resource/audio_manager.h"
#include "ui/layers/dialog.h"
#include "ui/look.h"

namespace {

constexpr std::pair<int, const char*> kCharacterPictures[] = {
    {1, "mini_n_b1_1.png"}, {2, "mini_n_b2_1.png"}, {3, "mini_n_c1_1.png"}, {4, "mini_n_c2_1.png"},
    {5, "mini_n_a1_1.png"}, {6, "mini_n_b3_1.png"}, {7, "mini_n_c3_1.png"},
};
// Takes the place of the table's picture for one character until it is unmasked.
constexpr const char* kMaskedPicture = "mini_n_c2_m1.png";
constexpr std::pair<int, const char*> kOtherPictures[] = {
    {HomeCharaSetting::kHeroine, "mini_s_a0_1.png"},
    {HomeCharaSetting::kPokkel, "pokk.png"},
    {HomeCharaSetting::kMostLoved, "mini_unknown1.png"},
};

constexpr const char* kFollowBox = "parts_check_set1";
constexpr const char* kFreeBox = "parts_check_set2";
constexpr int kHearts = kMostLoveStages;
constexpr float kSwipeLength = 128;

std::string heartName(int stage) { return formatText("parts_heart_setting_set%d", stage); }

} // namespace

// Finds the first threshold above the given love; its index is the number of stages open. The
// thresholds must ascend. With 0, 30, 60, 90 and a love of 65, the first above is 90 at index 3,
// so three stages are open. An empty list gives 0.
int HomeCharaSettingLayer::Target::countStagesOpenAt(int lovePt) const {
    return static_cast<int>(std::ranges::find_if(stageLoves, [=](int least) { return lovePt < least; }) -
                            stageLoves.begin());
}

bool HomeCharaSettingLayer::init() {
    if (!PageLayer::init("image/ui/Setting/Setting2.xml")) return false;
    onChangeToThisLayer();
    initOtherButton();
    initCharacter();
    return true;
}

void HomeCharaSettingLayer::initOtherButton() {
    createHeartBtn();
    addButton(kFollowBox, BUTTON_OPEN, [this] { onNowClicked(); });
    addButton(kFreeBox, BUTTON_OPEN, [this] { onTotalClicked(); });
    addButton("b_right_p_set", BUTTON_RIGHT, [this] { onRightArrowClicked(); });
    addButton("b_left_p_set", BUTTON_LEFT, [this] { onLeftArrowClicked(); });
    addButton("b_henkou_set", BUTTON_DECIDE, [this] { onSaveButtonClicked(); });
    addButton("b_modoru_m_set", BUTTON_CANCEL, [this] { onCloseButtonClicked(); });
    addButton("b_hatena_set", BUTTON_DETAIL, [this] { onHatenaClicked(); });
}

void HomeCharaSettingLayer::createHeartBtn() {
    // Stages count from 1, in the layout's node names as in Target::stage, where 0 means none.
    for (int stage = 1; stage <= kHearts; ++stage) {
        addButton(heartName(stage), BUTTON_OPEN, [this, stage] { onHeartClicked(stage); });
    }
}

void HomeCharaSettingLayer::initMasterData() {
    RecordList<HomeInfo> homeMaster;
    RecordMap<CharacterData> characters;
    SQLHandler::getHomeMaster(&homeMaster);
    SQLHandler::getCharacterData(&characters);
    for (const auto& [charaId, picture] : kCharacterPictures) {
        const CharacterData* character = findRecord(characters, charaId);
        // A character needs both a record and a first appearance in the story to be offered.
        if (!character || !ChartManager::getInstance()->isFirstAppeared(charaId, false)) continue;
        const bool isMasked = charaId == HomeCharaSetting::kMaskedChara && !HomeCharaSetting::isUnmasked();
        Target target{isMasked ? kMaskedPicture : picture, findLoveStages(homeMaster, charaId), character->getLovePt(),
                      character->getTotalMaxLovePt()};
        // Counted from the highest love reached so far, not the present one, so a stage once
        // opened stays open. A character with no open stage is left out.
        target.stage = target.countStagesOpenAt(target.highestLove);
        if (target.stage > 0) targets_[charaId] = target;
    }
    // These get a picture but no thresholds, so their stage count is 0. They are added without any
    // condition, which lets initCharacter() fall back on the heroine.
    for (const auto& [id, picture] : kOtherPictures) targets_[id].picture = picture;
}

void HomeCharaSettingLayer::initCharacter() {
    initMasterData();
    const HomeCharaSetting stored = HomeCharaSetting::load();
    // The stored character may not be among the choices, and target() needs an id that is.
    targetId_ = targets_.contains(stored.charaId) ? stored.charaId : HomeCharaSetting::kHeroine;
    followsLove_ = stored.loveVal == HomeCharaSetting::kOwnLove;
    if (target().isCharacter()) {
        // The stored value is a stage's threshold, so it is looked up exactly: with 0, 30, 60, 90
        // a stored 60 is at index 2 and gives stage 3. A value not found gives stage 1. When the
        // stage follows the love, showTarget() replaces this result.
        const std::vector<int>& loves = target().stageLoves;
        const auto found = std::ranges::find(loves, stored.loveVal);
        target().stage = found == loves.end() ? 1 : static_cast<int>(found - loves.begin()) + 1;
    }
    modeLabels_ = {addLabel("今のLOVE度を反映する", 26, kTextColor, Anchor::kTopLeft, Vec2(160, 476)),
                   addLabel("自由にLOVE度を設定する", 26, kTextColor, Anchor::kTopLeft, Vec2(160, 386))};
    showTarget();
}

// ---- showing ----------------------------------------------------------------------------------------------------

void HomeCharaSettingLayer::showTarget() {
    // Following uses the present love: with thresholds 0, 30, 60, 90, a love of 35 gives stage 2
    // even if 65 was once reached. The stage is written into the target, so switching to free
    // choice starts from it. This must come before the hearts are drawn.
    if (followsLove_ && target().isCharacter()) target().stage = target().countStagesOpenAt(target().love);
    setStatus();
    showHeart();
    showCharaDetail();
}

void HomeCharaSettingLayer::setStatus() {
    // Targets other than characters have no stage to choose, so both boxes show the lock and
    // cannot be pressed. Otherwise the box already chosen is the one that cannot be pressed, which
    // leaves the two working as a pair.
    const bool canChoose = target().isCharacter();
    const auto showBox = [&](const char* name, bool isChosen) {
        const NodeHandle box = mainNode_->getNode(name);
        box->setVisible("check_on", canChoose && isChosen);
        box->setVisible("check_off", canChoose);
        box->setVisible("check_lock", !canChoose);
        box->setButtonEnabled(canChoose && !isChosen);
    };
    showBox(kFollowBox, followsLove_);
    showBox(kFreeBox, !followsLove_);
    for (const auto& label : modeLabels_) label->setColor(canChoose ? kTextColor : kLightGrey);
    mainNode_->setVisible("b_hatena_set", canChoose && !followsLove_);
}

// A heart for each open stage, pink up to the chosen one.
void HomeCharaSettingLayer::showHeart() {
    // No hearts while the stage follows the love. Otherwise the highest love counts, so with
    // thresholds 0, 30, 60, 90 and a highest love of 65 three hearts show, and with stage 2 chosen
    // two of them are pink.
    const int openStages = followsLove_ ? 0 : target().countStagesOpenAt(target().highestLove);
    for (int stage = 1; stage <= kHearts; ++stage) {
        const NodeHandle heart = mainNode_->getNode(heartName(stage));
        heart->setVisible(stage <= openStages);
        heart->setVisible("heart_pink", stage <= target().stage);
    }
}

void HomeCharaSettingLayer::showCharaDetail() {
    mainNode_->setVisible("txt_charachoice", targetId_ == HomeCharaSetting::kMostLoved);
    // The old picture goes first, so that turning through the characters does not pile them up.
    Stage::remove(picture_);
    picture_ = Sprite::createWithSpriteFrameName(target().picture);
    Node* holder = mainNode_->getCCNode("karalayer");
    if (!picture_ || !holder) return;
    picture_->setName(target().picture);
    picture_->setAnchorPoint(Anchor::kBottom);
    picture_->setPosition(0, -200);
    holder->addChild(picture_, 1);
}

// ---- choosing ---------------------------------------------------------------------------------------------------

void HomeCharaSettingLayer::onHeartClicked(int stage) {
    // Only the hearts depend on the chosen stage here, so the picture and boxes are not redrawn.
    // The stage belongs to this target and is still there after turning to another and back.
    target().stage = stage;
    showHeart();
}

void HomeCharaSettingLayer::setFollowsLove(bool follows) {
    followsLove_ = follows;
    showTarget();
}

void HomeCharaSettingLayer::changeTarget(int direction) {
    // Goes round in both directions: left from the first target leads to the last, right from the
    // last to the first. targetId_ must be a key of targets_, as it is after initCharacter().
    auto place = targets_.find(targetId_);
    if (direction < 0) place = std::prev(place == targets_.begin() ? targets_.end() : place);
    else if (++place == targets_.end()) place = targets_.begin();
    targetId_ = place->first;
    showTarget();
}

void HomeCharaSettingLayer::onTouchEnded(Touch* touch, Event*) {
    const float way = touch->getLocation().x - touch->getStartLocation().x;
    // Only the sideways distance between start and end counts. From x = 100 to 250 is 150, a swipe
    // to the right that shows the previous target; 100 to 200 is too short and does nothing.
    if (std::abs(way) < kSwipeLength) return;
    AudioManager::getInstance()->playSe(SE_TURN_PAGE);
    changeTarget(way > 0 ? -1 : 1);
}

void HomeCharaSettingLayer::onHatenaClicked() {
    static constexpr const char* kExplanation =
        "あなた好みに設定することができます。\n"
        "設定できるのは、<color=F73170>攻略対象</color>かつ<color=F73170>今までのプレイ</color>で\n"
        "<color=F73170>LOVE度</color>を一定値以上にしたキャラクターに限ります。\n\n"
        "キャラクターのセリフは最大４段階あります。\n"
        "<color=AE68D8>・１段階目　ストーリーでキャラクターに会うと解放\n"
        "・２段階目　LOVE度３０以上で解放\n"
        "・３段階目　LOVE度６０以上で解放\n"
        "・４段階目　LOVE度９０以上で解放</color>";
    Dialog* dialog = Dialog::createWithTitle("ホーム画面に表示するキャラクター", kExplanation, DIALOG_OK,
                                             TextHAlignment::LEFT, true, kTextColor, kTextColor);
    if (!dialog) return;
    dialog->setModalMode(true);
    // Added to the running scene, not to this page, so it does not depend on the page's place
    // among its siblings.
    Director::getInstance()->getRunningScene()->addChild(dialog);
}

void HomeCharaSettingLayer::saveSetting() {
    // The stage counts from 1 and the list from 0: stage 3 of 0, 30, 60, 90 stores 60, which
    // initCharacter() turns back into stage 3. Following, or a target without stages, stores
    // kOwnLove, so for such a target the page opens next time with following chosen.
    const bool hasFixedStage = !followsLove_ && target().stage > 0;
    const int love = hasFixedStage ? target().stageLoves[target().stage - 1] : HomeCharaSetting::kOwnLove;
    HomeCharaSetting{targetId_, love}.store();
    onCloseButtonClicked();
}

void HomeCharaSettingLayer::onCloseButtonClicked() { closePage(this); }
