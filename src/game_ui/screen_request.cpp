#include "game_ui/screen_request.h"

#include "app/base_scene.h"
#include "engine/app/director.h"
#include "engine/base/clock.h"
#include "manager/stage.h"
#include "resource/event_names.h"
#include "rules/sub_code.h"

namespace {

constexpr int kMessageZ = 1000, kLoadingZ = 10000; // over every page
constexpr int64_t kLongestOutage = 30'000'000;     // microseconds: a server that starts anew is back by then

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

ScreenRequest& ScreenRequest::repeatWhenLost(std::function<void(const Failure&)> giveUp) {
    giveUp_ = std::move(giveUp);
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
    const RefPtr<WebApi> request = std::exchange(request_, nullptr); // its handlers hold what is left here
    request->setJsonResponseHandler([waiting, store = store_, onReply = onReply_](Json reply) {
        if (store) store(reply);
        const RefPtr<Node> sender = endWaiting(waiting);
        if (sender && onReply) onReply(reply);
    });
    request->setErrorMsgHandler(
        [waiting, self = *this, request = request.get()](long code, std::string message, long subCode) {
            const RefPtr<Node> sender = endWaiting(waiting);
            if (!sender) return;
            Stage::dispatch(Events::kTouchEnable);
            if (!WebApi::hasToldPlayer()) self.showFailureOf(request, {std::move(message), subCode, code});
            if (self.onFailure_) self.onFailure_();
        });
    request->send();
}

void ScreenRequest::showFailureOf(WebApi* request, const Failure& failure) const {
    if (giveUp_) offerRepeat(request, failure);
    else if (showFailure_) showFailure_(failure);
}

void ScreenRequest::offerRepeat(WebApi* request, const Failure& failure) const {
    ScreenRequest again = *this;
    again.request_ = request;
    const bool isAnswered = failure.code > 0; // by an error, or by what nobody can read
    if (!isAnswered) again.badSince_ = std::nullopt;
    else if (!badSince_) again.badSince_ = Clock::steadyMicros();
    const bool isServerDown = isAnswered && Clock::steadyMicros() - *again.badSince_ >= kLongestOutage;
    // The server may also have refused the login that follows a lost answer.
    const bool isOver = request->wasRefused() || failure.subCode != SubCode::kRetry || isServerDown;
    const auto pressed = [again, isOver, failure, waiting = beginWaiting(sender_, false)](int) mutable {
        if (!Director::getInstance()->isInRunningScene(endWaiting(waiting))) return;
        if (isOver) again.giveUp_(failure);
        else again.send();
    };
    EnviromentUtils::showModalDialogWithMessage(failure.message, pressed, kMessageZ);
}

void ScreenRequest::showFailure(const Failure& failure) {
    // Only a main screen listens for errors, and not while it fades in.
    if (BaseScene::getRunningBaseScene()) Stage::showError(failure.message, failure.subCode);
    else WebApi::showFailure(failure.message, failure.subCode);
}
