/*
 * Builds the small figure that pops up on a story's place. `init` puts one of two kinds into the
 * layout's slot, an animated actor with its own sheet for one character and a visitor icon for the
 * others, then ties sounds to frames and starts the animation.
 */
#include "map/detail/map_chara_layer.h"

#include "game_ui/visitor_icon.h"
#include "map/map_drawing.h"
#include "resource/audio_manager.h"
#include "resource/cpk_manager.h"

namespace {

const std::string kFolder = "image/caravan/minichara/";
constexpr int kPokkelCharaId = 10;
constexpr int kPopUpFrame = 7;
constexpr int kPoseFrame = 20;

} // namespace

// Called by the initializer of `figureSheet_`, so the archive is bound before the sheet inside it
// is asked for.
std::string MapCharaLayer::bindFigureSheet() {
    CpkManager::getInstance()->loadCpk("caravan/minichara");
    return kFolder + "minichara_common.plist";
}

bool MapCharaLayer::init(CharaViewInfo* view) {
    if (!MapUILayer::init(LAYER_FIGURE)) return false;
    const NodeHandle popUp = mainNode_->getNode("hassei");
    // Without a view the layout still pops up with its sound, but with no figure and no pose
    // sound.
    if (view) {
        putOn(popUp->getCCNode("mini_chara"),
              view->getCharaId() == kPokkelCharaId ? createPokkel() : createFigure(view));
        actor_->addFrameCallback(kPoseFrame, [](Ref*) { AudioManager::getInstance()->playSe(SE_FIGURE_POSES); });
    }
    popUp->setVisible(true);
    actor_->addFrameCallback(kPopUpFrame, [](Ref*) { AudioManager::getInstance()->playSe(SE_FIGURE_POPS_UP); });
    // Replayed only after the callbacks are registered, so that frames 7 and 20 find them.
    actor_->replay();
    return true;
}

Node* MapCharaLayer::createPokkel() {
    const std::string document = kFolder + "ua0003.xml";
    // The sheet is held before the actor is made and stays held as long as this layer.
    pokkelSheet_.emplace(kFolder + "ua0003.plist");
    Node* holder = Node::create();
    holder->setPosition(-20, 150);
    auto* actors = FlashMotion::getActorManager();
    actors->loadFile(document);
    pokkel_ = actors->createActor(document, holder, true);
    // The empty holder still fills the slot, so the caller needs no null check.
    if (!pokkel_) return holder;
    pokkel_->setIsAutoCacheDelete(true);
    pokkel_->setLoop(true);
    pokkel_->play("walk");
    return holder;
}

Node* MapCharaLayer::createFigure(const CharaViewInfo* view) {
    VisitorIcon* figure = VisitorIcon::create(view->getDeformImgFile(), true, false);
    figure->setAnchorPoint(Anchor::kBottomLeft);
    figure->setPosition(-20, -5);
    figure->playAnimation(VisitorIcon::kStand);
    figure->showShadow(false);
    return figure;
}
