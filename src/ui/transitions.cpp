/*
 * Moves the screen from one scene or layer to another and puts up message dialogs with an OK
 * button. Scene changes go through a fade, while layer changes happen under a black cover laid
 * over the running scene, so the swap itself stays unseen. The error dialog builds on the plain
 * message dialog and, for certain error codes, goes back to the title by the same faded scene
 * change.
 */
#include "engine/action/actions.h"
#include "engine/app/director.h"
#include "engine/node/layer.h"
#include "engine/node/scene.h"
#include "rules/sub_code.h"
#include "ui/afterimage.h"
#include "ui/enviroment_utils.h"
#include "ui/layers/dialog.h"
#include "ui/layers/overlays.h"
#include "ui/look.h"
#include "ui/screens.h"

Scene* EnviromentUtils::createTransitionScene(Scene* scene) { return TransitionFade::create(0.5f, scene); }

void EnviromentUtils::replaceScene(Scene* scene) {
    if (scene) Director::getInstance()->replaceScene(createTransitionScene(scene));
}

bool EnviromentUtils::isTitleRunning() {
    const Scene* scene = Director::getInstance()->getRunningScene();
    return scene && scene->getName() == "TitleScene";
}

void EnviromentUtils::returnToTitle(bool needLogin) {
    // A title that is already running stays as it is, and needLogin then has no effect.
    if (!isTitleRunning()) replaceScene(screens().title(needLogin));
}

// Either layer may be null, which opens or closes one alone. A scene must be running, since the
// cover is hung on it, not on the parent.
void EnviromentUtils::transitionLayer(Node* parent, Node* oldLayer, Node* newLayer, int zOrder, bool removeOld,
                                      bool addNew, int tag, float duration, std::function<void()> callback) {
    static constexpr int kCoverZ = 6;
    if (newLayer) {
        // zOrder and tag count only for a layer that is added here; one already in place keeps its
        // own.
        if (addNew) parent->addChild(newLayer, zOrder, tag);
        newLayer->setVisible(false);
    }
    // The layers belong to the step itself, so that a change of scenes in between lets them go.
    auto* swap = CallFunc::create([oldLayer = RefPtr<Node>(oldLayer), newLayer = RefPtr<Node>(newLayer), removeOld,
                                   callback = std::move(callback)] {
        // The callback comes first, while the old layer is still attached and the new one still
        // hidden.
        if (callback) callback();
        if (oldLayer && removeOld) oldLayer->removeFromParent();
        else if (oldLayer) oldLayer->setVisible(false);
        if (newLayer) newLayer->setVisible(true);
    });

    auto* cover = ColorLayer::create(Color4B(0, 0, 0, 0), 640, 1136);
    cover->addChild(ModalLayer::create());
    Director::getInstance()->getRunningScene()->addChild(cover, kCoverZ);
    // A duration of 0.5 gives 0.25 s of darkening, the swap, a hold of kLastStep and 0.25 s of
    // clearing, so the whole takes longer than the duration by that hold.
    cover->runAction(Sequence::create(FadeIn::create(duration / 2), swap, DelayTime::create(Afterimage::kLastStep),
                                      FadeOut::create(duration / 2), RemoveSelf::create()));
}

// ---- messages -----------------------------------------------------------------------------------------

void EnviromentUtils::showModalDialogWithMessage(const std::string& message, std::function<void(int)> callback,
                                                 int zOrder) {
    showModalDialogWithMessageTitle("", message, std::move(callback), zOrder);
}

void EnviromentUtils::showModalDialogWithMessageTitle(const std::string& title, const std::string& message,
                                                      std::function<void(int)> callback, int zOrder) {
    Dialog* dialog =
        Dialog::createWithTitle(title, message, DIALOG_OK, TextHAlignment::CENTER, true, kTextColor, kTextColor);
    Scene* scene = Director::getInstance()->getRunningScene();
    // Without a dialog or a scene the message is dropped, and its callback isn't called.
    if (!dialog || !scene) return;
    dialog->setModalMode(true);
    dialog->buttonCallback = std::move(callback);
    scene->addChild(dialog, zOrder);
}

void EnviromentUtils::showModalDialogWithErrorMsg(const std::string& message, long errorCode, int zOrder) {
    showModalDialogWithMessage(
        message,
        [errorCode](int) {
            if (SubCode::leadsToTitle(errorCode)) returnToTitle(true);
        },
        zOrder);
}
