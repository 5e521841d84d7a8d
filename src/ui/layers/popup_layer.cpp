#include "ui/layers/popup_layer.h"

#include "ui/look.h"

#include <string_view>

namespace {
constexpr float kMotionTime = 0.34f;
constexpr const char* kMotionEnd = "motion end";
constexpr int kModalZ = 100;
}

bool PopupLayer::init(const std::string& layout, int shadePercent) {
    if (!initHidden(layout, shadePercent)) return false;
    fadeIn(nullptr);
    return true;
}

bool PopupLayer::initHidden(const std::string& layout, int shadePercent) {
    if (!PageLayer::init(layout, shadePercent)) return false;
    mainNode_ = actor_->getNode(LayoutState::kIdle);
    const Node* idle = mainNode_->getCCNode();
    if (!idle) return false;
    content_->setPosition(-idle->convertToWorldSpace(Vec2(0, 0)));
    return true;
}

void PopupLayer::fadeIn(std::function<void()> done) {
    playMotion(LayoutState::kAppear, [this, done = std::move(done)] {
        changeActorNode(LayoutState::kIdle);
        if (done) done();
    });
}

void PopupLayer::fadeOut(std::function<void()> done) { playMotion(LayoutState::kExit, std::move(done)); }

void PopupLayer::close(std::function<void()> closed) {
    fadeOut([this, closed = std::move(closed)] {
        if (closed) closed();
        removeFromParent();
    });
}

// The layout is rewound, not built anew: its buttons and whatever else hangs in it stay.
void PopupLayer::playMotion(const char* motion, std::function<void()> done) {
    actor_->replay();
    changeActorNode(motion);
    setModalLayer(true);
    unschedule(kMotionEnd);
    const auto end = [this, done = std::move(done)](float) {
        setModalLayer(false);
        if (done) done();
    };
    scheduleOnce(end, kMotionTime, kMotionEnd);
}

void PopupLayer::changeActorNode(const char* motion) {
    for (const char* other : LayoutState::kAll) actor_->getNode(other)->setVisible(other == std::string_view(motion));
    if (Node* shown = actor_->getCCNode(motion)) content_->moveTo(shown);
}

void PopupLayer::setModalLayer(bool on) {
    if (on == (modalLayer_ != nullptr)) return;
    if (!on) return std::exchange(modalLayer_, nullptr)->removeFromParent();
    modalLayer_ = ModalLayer::create();
    addChild(modalLayer_, kModalZ);
}
