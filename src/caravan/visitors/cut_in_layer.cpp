/*
 * Plays the portrait motion for one visitor and then hands the scene back by zooming out. The
 * motion's end and a touch both lead to end(), which tells the scene whether the motion was
 * skipped.
 */
#include "caravan/visitors/cut_in_layer.h"

#include "caravan/caravan_scene.h"
#include "game_ui/caravan_image_sprite.h"

#include <map>

namespace {

// By look.
const std::map<int, std::string> kPortraitKeys = {{1, "b1"}, {2, "b2"}, {3, "c1"}, {4, "c2"},
                                                  {5, "a1"}, {6, "b3"}, {7, "c3"}, {11, "c2m"}};

} // namespace

bool CaravanCutInLayer::init(CaravanVisitor* visitor) {
    if (!initEffect(CARAVAN_UI_CUT_IN)) return false;
    setName("cut_in");
    visitor_ = visitor;
    setTouchEnabled(true);
    showPortrait();
    onMotionEnd([this] { end(false); });
    return true;
}

// Without a look, or with one that has no key, the motion runs without a portrait. Look 5 has the
// key a1 and so shows ue_a1.png and sita_a1.png.
void CaravanCutInLayer::showPortrait() {
    const CharaViewInfo* look = visitor_->getCharaViewInfo();
    const std::string key = look ? valueOf(kPortraitKeys, look->getCharaViewId()) : "";
    if (key.empty()) return;
    const auto show = [&](const char* holderName, const char* format) {
        Node* holder = mainNode_->getNode("cvcut_chara")->getCCNode(holderName);
        if (holder) holder->addChild(CaravanImageSprite::create(formatText(format, key.c_str())));
    };
    show("ue_base_chara", "ue_%s.png");
    show("sita_base_chara", "sita_%s.png");
}

bool CaravanCutInLayer::onTouchBegan(Touch*, Event*) {
    end(true);
    return true;
}

void CaravanCutInLayer::end(bool skipped) {
    // Leaving the parent may release the last other reference, so this one keeps the layer alive
    // to the end of the method.
    const RefPtr<CaravanCutInLayer> self = this;
    CaravanScene* scene = CaravanScene::of(this);
    if (!scene) return; // it has ended already
    visitor_->changeChatGlobalZOrder(0);
    removeFromParent();
    scene->zoomOutCaravan(skipped);
}
