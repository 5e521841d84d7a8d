#include "game_ui/screen_request.h"

#include "app/base_scene.h"
#include "manager/stage.h"
#include "resource/event_names.h"

namespace {

constexpr int kLoadingZ = 10000; // over every page

// An invisible child of the sender, which learns that the sender was removed without keeping it alive.
class SenderWatch : public Node {
public:
    void cleanup() override {
        Node::cleanup();
        wasRemoved_ = true;
    }
    bool isSenderThere() const { return getParent() && !wasRemoved_; }

private:
    bool wasRemoved_ = false;
};

// What stands on the screen while the answer is awaited.
struct Waiting {
    RefPtr<SenderWatch> watch;
    RefPtr<LoadingLayer> loadingLayer;

    void end() const {
        Stage::remove(loadingLayer);
        Stage::remove(watch);
    }
};

// The sender's own scene, which is not the running one during a transition.
Node* rootOf(Node* node) {
    while (node->getParent()) node = node->getParent();
    return node;
}

Waiting beginWaiting(Node* sender, bool showsLoadingLayer) {
    const Waiting waiting{createObject<SenderWatch>(), showsLoadingLayer ? LoadingLayer::create() : nullptr};
    sender->addChild(waiting.watch);
    if (waiting.loadingLayer) rootOf(sender)->addChild(waiting.loadingLayer, kLoadingZ);
    return waiting;
}

// The sender, held for the time of its functions; null when it has gone.
RefPtr<Node> endWaiting(const Waiting& waiting) {
    const RefPtr<Node> sender = waiting.watch->isSenderThere() ? waiting.watch->getParent() : nullptr;
    waiting.end();
    return sender;
}

} // namespace

ScreenRequest& ScreenRequest::store(std::function<void(const Json&)> function) {
    store_ = std::move(function);
    return *this;
}

ScreenRequest& ScreenRequest::onReply(std::function<void(const Json&)> function) {
    onReply_ = std::move(function);
    return *this;
}

ScreenRequest& ScreenRequest::onFailure(std::function<void()> function) {
    onFailure_ = std::move(function);
    return *this;
}

ScreenRequest& ScreenRequest::showFailureWith(std::function<void(const Failure&)> function) {
    showFailure_ = std::move(function);
    return *this;
}

ScreenRequest& ScreenRequest::withoutLoadingLayer() {
    showsLoadingLayer_ = false;
    return *this;
}

ScreenRequest& ScreenRequest::waitBelowMiddle() {
    waitsBelowMiddle_ = true;
    return *this;
}

void ScreenRequest::send() {
    const Waiting waiting = beginWaiting(sender_, showsLoadingLayer_);
    if (waitsBelowMiddle_ && waiting.loadingLayer) waiting.loadingLayer->leaveMiddleFree();
    request_->setJsonResponseHandler([waiting, store = store_, onReply = onReply_](Json reply) {
        if (store) store(reply);
        const RefPtr<Node> sender = endWaiting(waiting);
        if (sender && onReply) onReply(reply);
    });
    request_->setErrorMsgHandler(
        [waiting, show = showFailure_, onFailure = onFailure_](long code, std::string message, long subCode) {
            const RefPtr<Node> sender = endWaiting(waiting);
            if (!sender) return;
            Stage::dispatch(Events::kTouchEnable);
            if (show && !WebApi::hasToldPlayer()) show({std::move(message), subCode, code});
            if (onFailure) onFailure();
        });
    request_->send();
}

void ScreenRequest::showFailure(const Failure& failure) {
    // Only a main screen listens for errors, and not while it fades in.
    if (BaseScene::getRunningBaseScene()) Stage::showError(failure.message, failure.subCode);
    else WebApi::showFailure(failure.message, failure.subCode);
}
