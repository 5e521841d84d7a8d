// The character who stands at home.

#include "home/home_ui_layer.h"

#include "animation/atlas/pts_manager.h"
#include "data/sql_handler.h"
#include "engine/engine.h"
#include "home/home_chara.h"
#include "manager/scenario_manager.h"
#include "resource/audio_manager.h"
#include "resource/cpk_manager.h"
#include "ui/placing.h"

namespace {

constexpr const char* kBalloon = "bace_serif_02";
constexpr const char* kNoVoice = "0";
constexpr float kLineTime = 5;
// It marks the sequence on this layer, so that a tap can find and stop the pose still running.
constexpr int kPoseActionTag = 1;

// The pictures of a pose, by number.
struct Look {
    int body;
    int face;
    int facial; // the expression on that face
};
// Drawn in place of the record's own codes as long as specialPose_ is set.
constexpr Look kMaskedLook{301, 3, 1};

Look lookOf(const HomeInfo& pose) {
    // The codes are text. atoi drops leading zeros, so "003" gives 3 and the %03d in the file
    // names pads it again; an empty or non-numeric code gives 0.
    const auto number = [](const std::string& code) { return std::atoi(code.c_str()); };
    return {number(pose.getBodyImgCode()), number(pose.getFaceImgCode()), number(pose.getFacialImgCode())};
}

void loadAtlases(int charaId, Look look) {
    auto* atlases = PTSManager::getInstance();
    atlases->load(formatText("image/character/main/ruvo_b_%03d_%03d.pts", charaId, look.body));
    if (charaId != HomeCharaSetting::kPokkel) {
        atlases->load(formatText("image/character/main/ruvo_f_%03d_%02d.pts", charaId, look.face));
        return;
    }
    // His faces are spread over two atlases and the frame name does not tell which one holds it,
    // so both are loaded.
    atlases->load(formatText("image/character/main/ruvo_f_%03d_%02d_1.pts", charaId, look.face));
    atlases->load(formatText("image/character/main/ruvo_f_%03d_%02d_2.pts", charaId, look.face));
}

void addFigurePart(Node* figure, const std::string& frame, Vec2 position) {
    Sprite* part = Sprite::createWithSpriteFrameName(frame);
    // A frame that no atlas holds leaves out just this part; the rest of the figure still appears.
    if (!part) return;
    part->setName(frame);
    part->setScale(0.7f);
    part->setPosition(position);
    // Both parts share this z order, so the one added later is drawn on top.
    figure->addChild(part, 1);
}

} // namespace

// Decides who lives here and fills poses_, specialPose_ and charaArchive_. It has to run before
// addChara, which draws its first pose from that list at once.
void HomeUILayer::chooseChara() {
    RecordMap<CharacterData> characters;
    RecordList<HomeInfo> homeMaster;
    SQLHandler::getCharacterData(&characters);
    SQLHandler::getHomeMaster(&homeMaster);

    const auto* scenarios = ScenarioManager::getInstance();
    const RouteInfo* route = scenarios->getRouteInfo(UserData::getInstance()->getRouteId());
    const HomeChara::Resident resident =
        HomeChara::choose(HomeCharaSetting::load(), route, scenarios->getCurrentChapterNo(), characters);
    specialPose_ = resident.charaId == HomeCharaSetting::kMaskedChara && !HomeCharaSetting::isUnmasked();
    poses_ = HomeChara::findPoses(homeMaster, resident);
    // Without poses no archive is loaded and charaArchive_ is left as it was.
    if (poses_.empty()) return;
    charaArchive_ = formatText("image/adv_chara_%02d", resident.charaId);
    CpkManager::getInstance()->loadCpk(charaArchive_);
}

void HomeUILayer::addChara() {
    charaLayer_ = Layer::create();
    addChild(charaLayer_, -1);
    mainNode_->setVisible("parts_A0green", false);
    line_ = placeLabel(mainNode_->getCCNode(kBalloon), "", 22, kTextColor, Anchor::kTopLeft, Vec2(20, 83));
    line_->setLineHeight(26);
    line_->setLocalZOrder(1);
    mainNode_->setVisible(kBalloon, false);

    Sprite* touchArea = DrawManager::getInstance()->createSprite(300, 550, Color3B(), 0, 0, nullptr);
    const Handler tapped = [this](Ref*) { onCharaChangeBtnClicked(); };
    // The same sprite serves as normal and pressed picture, so the item itself shows no change
    // under the finger.
    auto* button = MenuItemSprite::create(touchArea, touchArea, createMenuCallBack(BUTTON_SILENT, tapped, true));
    button->setName("home_chara");
    button->setPosition(150, -600);
    menu_->addChild(button);
    // He takes his first pose silently: the balloon hidden above stays hidden until a tap.
    runAction(createHomeCharaChangeAction(false));
}

void HomeUILayer::setPokkelAway(bool away) {
    // The first pose tells whose list it is. charaLayer_ must exist by now, so addChara has to
    // come first.
    const bool livesHere = !poses_.empty() && poses_.front()->getCharaId() == HomeCharaSetting::kPokkel;
    charaLayer_->setVisible(!away || !livesHere);
}

void HomeUILayer::onCharaChangeBtnClicked() {
    AudioManager::getInstance()->playSe(SE_SELECT);
    stopActionByTag(kPoseActionTag); // it would take the new line away early
    // A tap within the 0.55 seconds of the bounce would catch him at a scale between 1 and 1.01,
    // so the bounce is stopped and the size reset before the next one.
    charaLayer_->stopAllActions();
    charaLayer_->setScale(1);
    runAction(createHomeCharaChangeAction(true));
}

// Draws a pose for the current local time and packs it into a sequence which the caller has to
// run: show, wait kLineTime, take the balloon away. The bounce is not part of it and starts right
// here, on charaLayer_.
FiniteTimeAction* HomeUILayer::createHomeCharaChangeAction(bool withLine) {
    const RefPtr<HomeInfo> pose = HomeChara::drawPose(poses_, Clock::local(Clock::seconds()));
    // The callers pass the result straight to runAction, so they get an empty wait instead of
    // null.
    if (!pose) return DelayTime::create(0);
    if (withLine) {
        charaLayer_->runAction(
            Sequence::create(ScaleTo::create(0.2f, 1.01f), DelayTime::create(0.05f), ScaleTo::create(0.3f, 1)));
    }
    // Both callbacks hold the pose by a RefPtr of their own, which keeps the record alive through
    // the five seconds.
    auto* show = CallFunc::create([this, pose, withLine] {
        showPose(*pose);
        if (withLine) speak(*pose);
    });
    auto* fallSilent = CallFunc::create([this, pose] {
        // For kHeroine the balloon stays up after the line.
        if (pose->getCharaId() != HomeCharaSetting::kHeroine) mainNode_->setVisible(kBalloon, false);
    });
    Sequence* action = Sequence::create(show, DelayTime::create(kLineTime), fallSilent);
    action->setTag(kPoseActionTag);
    return action;
}

void HomeUILayer::showPose(const HomeInfo& pose) {
    const int charaId = pose.getCharaId();
    const Look look = specialPose_ ? kMaskedLook : lookOf(pose);
    // Sprites are made by frame name, so the atlases have to be loaded before the parts are added.
    loadAtlases(charaId, look);
    charaLayer_->removeAllChildren();
    // The face goes in first and the body over it. With character 1, face 3 and expression 1 the
    // frame is "ruvo_f_001_03_01".
    addFigurePart(charaLayer_, formatText("ruvo_f_%03d_%02d_%02d", charaId, look.face, look.facial), Vec2(170, 469));
    addFigurePart(charaLayer_, formatText("ruvo_b_%03d_%03d", charaId, look.body), Vec2(170, 470));
}

void HomeUILayer::speak(const HomeInfo& pose) {
    // A pose without text touches neither the balloon nor the voice that may still be playing.
    if (pose.getSerif().empty()) return;
    mainNode_->setVisible(kBalloon, true);
    line_->setString(pose.getSerif());
    AudioManager::getInstance()->stopVoice(); // quick taps would pile them up
    if (pose.getCharaVoiceFile() != kNoVoice) AudioManager::getInstance()->playVoice(pose.getCharaVoiceFile());
}
