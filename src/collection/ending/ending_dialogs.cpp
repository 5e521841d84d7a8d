/*
 * Builds the two popups that close an ending: one shows a single reward, the other offers the ways
 * out. Both load a layout, store their arguments, put the same parts into the node of each layout
 * state and then add their buttons. The arguments have to be stored before the parts are built,
 * because resetUiParts reads them from the fields. A button acts through the callback of fadeOut:
 * the reward popup sends an event that makes the scene go on, while the other popup opens the next
 * scene itself.
 */
#include "collection/ending/ending_dialogs.h"

#include "collection/ending/ending_type.h"
#include "collection/page_parts.h"
#include "engine/engine.h"
#include "game_ui/goods/reward_look.h"
#include "manager/stage.h"
#include "resource/audio_manager.h"
#include "resource/cpk_manager.h"
#include "resource/event_names.h"
#include "ui/enviroment_utils.h"
#include "ui/scene_type.h"
#include "ui/screens.h"

using namespace PageParts;

namespace {

constexpr int kNoShade = 0; // the scene is black
// The limit applies to the finished sentence, with name, count and unit in it, not to the name
// alone.
constexpr size_t kLongestRewardLine = 127;

// Without a parent no sprite is created, since nothing would hold it. A file that gives no sprite
// just leaves the picture out.
void addPicture(Node* parent, const std::string& file, const Vec2& position) {
    Sprite* picture = parent ? XSprite::create(file) : nullptr;
    if (!picture) return;
    picture->setPosition(position);
    parent->addChild(picture);
}

} // namespace

// ---- a reward -----------------------------------------------------------------------------------------------------

bool EndingMemorialDialogLayer::init(int itemType, int itemId, int count, const std::string& message) {
    // A layout that fails to load ends the init here, before actor_ is used.
    if (!PopupLayer::init("image/ui/Ending/AfterEndGift.xml", kNoShade)) return false;
    itemType_ = itemType;
    itemId_ = itemId;
    count_ = count;
    message_ = message;
    // A node can have only one parent, so each state gets a picture and labels of its own.
    for (const char* state : LayoutState::kAll) resetUiParts(actor_->getNode(state));
    createButton();
    AudioManager::getInstance()->playSe(SE_REWARD);
    return true;
}

Node* EndingMemorialDialogLayer::getRewardImage() const { return RewardLook::createPrizePicture(itemType_, itemId_); }

std::string EndingMemorialDialogLayer::describeReward(const std::string& name, int count, int itemType) {
    return EnviromentUtils::cutUTF8(
        formatText("%s %d%s を獲得しました！", name.c_str(), count, RewardLook::getUnit(itemType)), kLongestRewardLine);
}

void EndingMemorialDialogLayer::resetUiParts(NodeHandle state) {
    Node* frame = state->getCCNode("karalayer");
    // The picture is asked for only when there is a frame to hold it. Without either, the text
    // below still appears.
    if (Node* picture = frame ? getRewardImage() : nullptr) {
        picture->setAnchorPoint(Anchor::kMiddle);
        picture->setPosition(frame->getContentSize().width / 2, frame->getContentSize().height / 2);
        // One factor serves both directions: a picture of 600 by 200 gets min(0.5, 0.9) = 0.5 and
        // appears as 300 by 100.
        scaleToBox(picture, Size(300, 180));
        frame->addChild(picture);
    }

    Node* panel = state->getCCNode("puw_mm");
    if (!panel) return;
    const float x = panel->getContentSize().width / 2;
    const std::string line = describeReward(RewardLook::getPrizeName(itemType_, itemId_), count_, itemType_);
    // With a message the reward line moves up from 400 to 410, which makes room for the second
    // line at 370.
    placeTaggedLabel(panel, line, 26, kPink, Anchor::kMiddle, Vec2(x, message_.empty() ? 400 : 410));
    if (!message_.empty()) placeTaggedLabel(panel, message_, 24, kTextColor, Anchor::kMiddle, Vec2(x, 370));
    placeTaggedLabel(panel, "プレゼントボックスから受け取ってください♪", 26, kTextColor, Anchor::kMiddle, Vec2(x, 130));
}

void EndingMemorialDialogLayer::createButton() {
    addButton("b_ok_set", BUTTON_DECIDE, [this] { onCloseBtnClicked(); });
}

void EndingMemorialDialogLayer::onCloseBtnClicked() {
    fadeOut([] { Stage::dispatch(Events::kEndingEndMemorial); });
}

// ---- the way on ---------------------------------------------------------------------------------------------------

bool EndingLeadDialogLayer::init(int charaId, int endingType) {
    // NORMAL_ENDING and RUVO_ENDING share the second layout, so resetUiParts has to choose between
    // the two titles in it.
    const char* layout =
        endingType == LOVE_ENDING ? "image/ui/Ending/AfterEndDialog1.xml" : "image/ui/Ending/AfterEndDialog2.xml";
    if (!PopupLayer::init(layout, kNoShade)) return false;
    charaId_ = charaId;
    endingType_ = endingType;
    for (const char* state : LayoutState::kAll) resetUiParts(actor_->getNode(state));
    createButton();
    AudioManager::getInstance()->playSe(SE_OPEN_WINDOW);
    return true;
}

void EndingLeadDialogLayer::resetUiParts(NodeHandle state) {
    // This layout takes one picture per character at a fixed place. The return keeps the title and
    // still nodes of the other layout from being looked up here.
    if (endingType_ == LOVE_ENDING) {
        addPicture(state->getCCNode("puw_l"), formatText("image/bg/ending/img_afterend_%d.png", charaId_),
                   Vec2(295, 490));
        return;
    }
    state->setVisible("title_ruvoendclear", endingType_ == RUVO_ENDING);
    state->setVisible("title_normalendclear", endingType_ == NORMAL_ENDING);
    // The file name joins character and type: character 5 with RUVO_ENDING, which is 3, gives
    // img_afterend_5_3.png.
    if (Node* holder = state->getCCNode("still"))
        addPicture(holder, formatText("image/bg/ending/img_afterend_%d_%d.png", charaId_, endingType_),
                   Vec2(holder->getContentSize().width / 2, holder->getContentSize().height / 2));
}

void EndingLeadDialogLayer::createButton() {
    if (endingType_ == LOVE_ENDING) addButton("b_goshop_set", BUTTON_ENDING, [this] { onGoToShopBtnClicked(); });
    addButton("b_gohome_set", BUTTON_ENDING, [this] { onGoBackHomeBtnClicked(); });
}

void EndingLeadDialogLayer::onGoBackHomeBtnClicked() {
    fadeOut([] { Stage::open(screens().home); });
}

void EndingLeadDialogLayer::onGoToShopBtnClicked() {
    fadeOut([] { Stage::open(screens().shop, SCENE_SHOP_EPILOGUES, 0, SCENE_SHOP_TOP); });
}
