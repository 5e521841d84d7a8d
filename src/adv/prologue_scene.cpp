/*
 * Plays a fixed table of lines, one per tap, each with an optional speaker, figure and sound. An
 * index walks through the table and showLine redraws everything that depends on it. After the last
 * line the server is told that the prologue is over, and only its positive answer leads on to the
 * story status and out of the scene. Until then a failure can be answered only by trying again.
 */
#include "adv/prologue_scene.h"

#include "data/records/player.h"
#include "engine/engine.h"
#include "manager/scenario_manager.h"
#include "net/requests.h"
#include "resource/audio_manager.h"
#include "resource/cpk_manager.h"
#include "ui/draw_manager.h"
#include "ui/enviroment_utils.h"
#include "ui/look.h"
#include "ui/overlays.h"
#include "ui/screens.h"

#include <iterator>

namespace {

// Missing parts are empty strings and not null, since showLine reads their first character and
// turns the figure into a std::string.
struct Line {
    const char* name;   // of the speaker; without one the line tells the story
    const char* figure; // who stands there, and with which face
    // Joined to the figure to name a picture: "emi" and "happy" give emi_happy.png.
    const char* mood;
    const char* sound;
    // Every {name} is replaced by the player's name when the line is shown.
    const char* text;
};

// clang-format off
constexpr Line kLines[] = {
    {"",         "",    "",          "se_birds", "ひだまりの丘の朝は、\n風車のきしむ音ではじまる。"},
    {"エミル",   "emi", "happy",     "",         "おはよう、{name}。\nねぐせ、今日はチューリップみたいだね。"},
    {"エミル",   "emi", "surprised", "se_fall",  "ねえ、{name}。\nあれ……こっちに、落ちてきてない？"},
    {"",         "",    "",          "se_crash", "どっしーーーん！！\nそれは、焼きたてのパンの山に、\n頭からささった。"},
    {"ポッケル", "pok", "surprised", "se_poof",  "ぷはーーーっ！！\nふかふかだリン！　命びろいしたリン！"},
    {"ポッケル", "pok", "happy",     "",         "{name}！\n今日からお前が、\nキャラバンの団長だリン！"},
    {"",         "",    "",          "",         "風車がひとつ、大きくまわった。\nこれが、わたしの長い長い旅の、\n最初の朝だった。"},
};
// clang-format on

constexpr const char* kPictures = "image/bg/adv/";
constexpr auto kMusic = AUDIO_BGM_TYPE(1);
constexpr float kWindowBottom = 40;

// Gives null if the picture cannot be made, so callers that use the result must test it.
Sprite* addPicture(Node* parent, const std::string& name, Vec2 anchor, Vec2 position, int zOrder) {
    Sprite* picture = XSprite::create(kPictures + name + ".png");
    if (!picture) return nullptr;
    picture->setAnchorPoint(anchor);
    picture->setPosition(position);
    parent->addChild(picture, zOrder);
    return picture;
}

} // namespace

Scene* PrologueScene::createScene(int storyId) { return Scene::createWithScreen(create(storyId)); }

bool PrologueScene::init(int storyId) {
    if (!Layer::init()) return false;
    storyId_ = storyId;
    // Comes before showLine, whose first line already plays a sound.
    AudioManager::getInstance()->loadAudioCpk();
    // From back to front: background 0, figure 1, window 2, name plate 3, texts 4. The window thus
    // covers the lower part of the figure.
    addPicture(this, "mill_dawn", Vec2(0.5f, 0.5f), Vec2(320, 568), 0);
    addPicture(this, "window", Vec2(0.5f, 0), Vec2(320, kWindowBottom), 2);
    plate_ = addPicture(this, "plate", Vec2(0, 0.5f), Vec2(36, kWindowBottom + 262), 3);

    const auto addLabel = [this](float size, Color3B color, Vec2 anchor, Vec2 position) {
        Label* label = DrawManager::getInstance()->createLabel("", size, color, TextHAlignment::LEFT, kFontFile);
        label->setAnchorPoint(anchor);
        label->setPosition(position);
        addChild(label, 4);
        return label;
    };
    name_ = addLabel(26, kTextColor, Vec2(0.5f, 0.5f), Vec2(154, kWindowBottom + 264));
    text_ = addLabel(28, kTextColor, Vec2(0, 1), Vec2(56, kWindowBottom + 200));
    text_->setLineHeight(48);
    if (Sprite* next = addPicture(this, "next", Vec2(0.5f, 0.5f), Vec2(580, kWindowBottom + 46), 4)) {
        next->runAction(RepeatForever::create(
            Sequence::create(MoveBy::create(0.5f, Vec2(0, 6)), MoveBy::create(0.5f, Vec2(0, -6)))));
    }
    // Last, because it fills the labels and the plate made above.
    showLine();
    return true;
}

void PrologueScene::onEnterTransitionDidFinish() {
    Layer::onEnterTransitionDidFinish();
    AudioManager::getInstance()->playBgm(kMusic, true, 0);
    screens().fetchOpeningMovie();
    // Touches count only once the transition is over; an earlier tap would skip the first line
    // before it could be read.
    setTouchEnabled(true);
}

void PrologueScene::showLine() {
    const Line& line = kLines[line_];
    showFigure(line.figure, line.mood);
    if (*line.sound) AudioManager::getInstance()->playSe(line.sound);
    // An empty name starts with the closing zero, which counts as false, so the plate vanishes
    // when the story itself is told.
    if (plate_) plate_->setVisible(*line.name);
    name_->setString(line.name);
    text_->setString(EnviromentUtils::replace(line.text, "{name}", UserData::getInstance()->userName));
}

// A mood is only the face, laid over the calm figure.
void PrologueScene::showFigure(const std::string& figure, const std::string& mood) {
    // The old figure goes even if the same one stays, and takes its face along, since the face is
    // its child.
    if (figure_) figure_->removeFromParent();
    figure_ = figure.empty() ? nullptr : addPicture(this, figure, Vec2(0.5f, 0), Vec2(200, kWindowBottom + 200), 1);
    if (figure_) addPicture(figure_, figure + "_" + mood, Vec2(0, 0), Vec2(0, 0), 0);
}

void PrologueScene::onTouchEnded(Touch*, Event*) {
    AudioManager::getInstance()->playSe(SE_TOUCH);
    // Tested before the step, so the index never leaves the table: with seven lines, a tap at
    // index 6 finishes.
    if (line_ + 1 >= std::size(kLines)) return finish();
    ++line_;
    showLine();
}

void PrologueScene::finish() {
    // Stops further taps, which would send the request again. Touches stay off during a retry as
    // well.
    setTouchEnabled(false);
    LoadingLayer::show();
    // The handlers hold the scene by reference, so it still exists when the answer comes.
    const RefPtr<PrologueScene> self = this;
    auto* request = EndPrologueAPI::create(storyId_);
    request->setJsonResponseHandler([self](json11::Json) {
        auto* scenarios = ScenarioManager::getInstance();
        scenarios->updateStoryStatus(self->storyId_, false);
        AudioManager::getInstance()->setBgmFadeOut(0, 0);
        scenarios->goBackScene();
    });
    request->setErrorMsgHandler([self](long, std::string message, long) {
        LoadingLayer::removeAll();
        // Whichever button closes the message, the request is made anew and the loading layer,
        // removed just before, is shown again.
        EnviromentUtils::showModalDialogWithMessage(
            message, [self](int) { self->finish(); }, 100);
    });
    request->send();
}
