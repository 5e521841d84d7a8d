/*
 * Runs the outer part of a chapter's banner. `init` fades the picture in with the sound,
 * `showWords` then lays the text layer over it, and a tap reported by that layer leads to `close`,
 * which tells the owner and fades everything out.
 */
#include "map/chapter/chapter_info_bg_layer.h"

#include "engine/action/actions.h"
#include "manager/scenario_manager.h"
#include "map/map_drawing.h"
#include "resource/audio_manager.h"
#include "rules/kingdom.h"
#include "ui/afterimage.h"

namespace {

constexpr float kFadeTime = 0.6f;
// Keeps ground and picture behind the words, which are added later at the default depth.
constexpr int kBackZ = -1;

// The route's character, else its kingdom.
std::string pictureFile() {
    const RouteInfo* route = ScenarioManager::getInstance()->getCurrentRouteInfo();
    // Character 3 gives story_title_3.png; an id below 1 falls through to the kingdom.
    if (route && route->getCharaId() >= 1) return formatText("image/bg/map/story_title_%d.png", route->getCharaId());
    if (route && route->getBelongType() == rules::kSnowKingdom) return "image/bg/map/story_title_b.png";
    if (route && route->getBelongType() == rules::kSeaKingdom) return "image/bg/map/story_title_c.png";
    return "image/bg/map/story_title_n.png";
}

} // namespace

bool ChapterInfoBgLayer::init(const ChapterBanner& banner, bool overMap) {
    if (!Layer::init()) return false;
    banner_ = banner;
    setTouchEnabled(true);
    if (!overMap) addChild(ColorLayer::create(Color4B(26, 22, 31, 255)), kBackZ);

    Sprite* picture = makePicture(pictureFile());
    picture->setOpacity(0);
    picture->runAction(FadeIn::create(kFadeTime));
    addChild(picture, kBackZ);
    // Runs beside the picture's fade, so the words come after 0.6 seconds, when the picture is
    // fully visible.
    runAction(Sequence::create(CallFunc::create([this] { AudioManager::getInstance()->playSe(banner_.getSound()); }),
                               DelayTime::create(kFadeTime), CallFunc::create([this] { showWords(); })));
    return true;
}

void ChapterInfoBgLayer::showWords() {
    ChapterInfoLayer* words = ChapterInfoLayer::create(banner_);
    // Without words nothing could be tapped, so the banner closes itself and the owner still gets
    // its callback.
    if (!words) return close();
    words->setOnTapCallback([this] { close(); });
    addChild(words);
}

void ChapterInfoBgLayer::close() {
    if (onTap_) onTap_();
    Afterimage::fade(this);
}

void ChapterInfoBgLayer::onExit() {
    // The sound may outlast the banner, so it is stopped when the layer leaves the screen.
    AudioManager::getInstance()->stopSe(banner_.getSound(), false);
    Layer::onExit();
}
