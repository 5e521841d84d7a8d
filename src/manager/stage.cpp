/*
 * Passes errors to the running screen as an event and callbacks as an action of its scene.
 */
#include "manager/stage.h"

#include "engine/action/actions.h"
#include "engine/app/director.h"
#include "engine/node/scene.h"
#include "net/web_api.h"
#include "resource/event_names.h"

void Stage::showError(const std::string& message, long subCode, std::function<void()> retry) {
    // `retry` is dropped too in this case.
    if (WebApi::hasToldPlayer()) return;
    Value text(message), code(static_cast<int>(subCode));
    EventCustomEx event(Events::kErrorMessageDialog);
    // Text, code and `retry` go by address and live only until this function returns.
    event.setUserData(&text, Events::kMsg);
    event.setUserData(&code, Events::kCode);
    if (retry) event.setUserData(&retry, Events::kCallback);
    dispatch(event);
}

void Stage::runSoon(std::function<void()> callback) {
    Scene* scene = Director::getInstance()->getRunningScene();
    // Without a running scene the callback is dropped, not kept.
    if (callback && scene) scene->runAction(CallFunc::create(std::move(callback)));
}

void Stage::remove(Node* layer) {
    if (layer) layer->removeFromParent();
}
