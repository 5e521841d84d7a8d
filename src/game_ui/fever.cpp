/*
 * Sends the request that starts a fever and announces the fever once the reply is in.
 */
#include "game_ui/fever.h"

#include "game_ui/screen_request.h"
#include "manager/stage.h"
#include "net/requests.h"
#include "resource/event_names.h"
#include "rules/item.h"

void useMilk(Node* scene) {
    startFever(scene, [] { return UseItemAPI::create(rules::kMilk, 0, 1)->keepNumber(); });
}

void startFever(Node* scene, WebApi* (*createRequest)()) {
    ScreenRequest(scene, createRequest())
        .onReply([](const json11::Json&) { Stage::dispatch(Events::kShowFever); })
        .showFailureWith([=](const ScreenRequest::Failure& failure) {
            // Each retry builds a new request through createRequest. That is a plain function
            // pointer, so the lambdas passed in can't capture anything.
            Stage::showError(failure.message, failure.subCode, [=] { startFever(scene, createRequest); });
        })
        .send();
}
