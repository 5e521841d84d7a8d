/*
 * Keeps the stack of scenes and moves from one to the next. Changes are collected by ask and
 * carried out together in advance, where the new top either replaces the running scene at once
 * through cut or fades in through startFade. During a fade running_ is already the incoming scene,
 * and outgoing_ stays on stage until finishFade. A scene that a change takes off the stack is
 * cleaned up once it has left the stage.
 */
#include "engine/app/stage.h"

#include "engine/base/log.h"
#include "engine/draw/renderer.h"
#include "engine/event/event_dispatcher.h"

#include <algorithm>

namespace {
void enter(Node* node) {
    node->onEnter();
    node->onEnterTransitionDidFinish();
}
} // namespace

void Director::Stage::enterFirst(Scene* scene) {
    // Once a scene runs, this is an ordinary replacement; a null scene goes the same way and is
    // turned down in ask.
    if (running_ || !scene) return ask(Change::REPLACE, scene);
    stack_.emplace_back(scene);
    running_ = scene;
    enter(scene);
}

void Director::Stage::ask(Change change, Scene* scene) {
    if (change != Change::POP && !scene) {
        logLine("there is no scene to change to");
        return;
    }
    requests_.push_back({change, scene});
}

void Director::Stage::advance(float dt) {
    if (isFading()) {
        // The step that built the incoming scene may be long: it would swallow the fade.
        if (!std::exchange(fadeJustBegan_, false)) faded_ += dt;
        if (faded_ >= transition_->getDuration()) finishFade();
    }
    if (requests_.empty()) return;
    // Taken out first: whatever the scenes ask for while they enter or leave waits for the next
    // advance.
    std::vector<Request> requests = std::exchange(requests_, {});
    // A fade still under way is cut short, as there is room for one outgoing scene.
    finishFade();
    carryOut(std::move(requests));
}

// All requests together change the stack; only what lies on top in the end enters.
void Director::Stage::carryOut(std::vector<Request> requests) {
    Scenes dropped;
    RefPtr<TransitionScene> transition;
    for (const auto& [change, scene] : requests) {
        if (change == Change::POP && stack_.size() < 2) {
            logLine("the last scene can't be popped");
            continue;
        }
        if (change != Change::PUSH && !stack_.empty()) {
            dropped.push_back(stack_.back());
            stack_.pop_back();
        }
        // The transition itself isn't stacked, just the scene it brings. Each request overwrites
        // it, so the last one decides whether there is a fade.
        transition = dynamic_cast<TransitionScene*>(scene.get());
        if (scene) stack_.emplace_back(transition ? transition->getIncoming() : scene.get());
    }
    requests.clear();
    // A scene dropped by one request and put back by a later one must not be cleaned up.
    std::erase_if(dropped, [this](auto& scene) { return isOnStack(scene); });

    const RefPtr<Scene> incoming = stack_.back();
    // A push followed by a pop in the same frame ends where it began, and nobody enters or exits.
    if (incoming != running_) {
        if (transition && transition->getDuration() > 0 && running_) {
            startFade(transition, incoming);
        } else {
            cut(incoming, dropped);
        }
    }
    for (const auto& scene : dropped) {
        // The outgoing scene is still being drawn; finishFade cleans it up.
        if (scene != outgoing_) scene->cleanup();
    }
}

void Director::Stage::cut(Scene* incoming, Scenes& dropped) {
    if (running_) {
        running_->onExitTransitionDidStart();
        running_->onExit();
    }
    running_ = incoming;
    for (const auto& scene : dropped) scene->cleanup();
    dropped.clear(); // destroyed before the next one enters
    enter(incoming);
}

void Director::Stage::startFade(TransitionScene* transition, Scene* incoming) {
    getInstance()->cancelTouches();
    transition_ = transition;
    outgoing_ = std::exchange(running_, incoming);
    faded_ = 0;
    fadeJustBegan_ = true;
    outgoing_->onExitTransitionDidStart();
    incoming->onEnter();
}

void Director::Stage::finishFade() {
    if (!isFading()) return;
    // Keeps the scene alive past the reset of outgoing_, up to its cleanup.
    const RefPtr<Scene> outgoing = outgoing_;
    outgoing->onExit();
    transition_ = nullptr;
    outgoing_ = nullptr;
    running_->onEnterTransitionDidFinish();
    if (!isOnStack(outgoing)) outgoing->cleanup();
}

void Director::Stage::dropCovered() {
    if (stack_.size() < 2) return;
    // The copy holds the scenes while their cleanup runs, after the stack has let go of them.
    const Scenes covered(stack_.begin(), stack_.end() - 1);
    stack_.erase(stack_.begin(), stack_.end() - 1);
    for (const auto& scene : covered) {
        if (!scene->isRunning()) scene->cleanup(); // one that is fading out is cleaned up when the fade ends
    }
}

bool Director::Stage::isOnStack(const Scene* scene) const {
    return std::find(stack_.begin(), stack_.end(), scene) != stack_.end();
}

void Director::Stage::visit() const {
    Renderer* renderer = getInstance()->getRenderer();
    if (isFading()) {
        transition_->drawBetween(outgoing_, running_, faded_ / transition_->getDuration());
    } else if (running_) {
        renderer->drawTree(running_);
    }
    if (overlay_) renderer->drawTree(overlay_);
}

Node* Director::Stage::getOverlay() {
    if (!overlay_) {
        overlay_ = Node::create();
        overlay_->setContentSize(getInstance()->getWinSize());
        getInstance()->getEventDispatcher()->setOverlayRoot(overlay_);
        enter(overlay_);
    }
    return overlay_;
}

void Director::Stage::close() {
    // Leaves a single scene on stage, so the loop below needn't know about outgoing_.
    finishFade();
    requests_.clear();
    for (Node* last : {static_cast<Node*>(running_.get()), overlay_.get()}) {
        if (!last) continue;
        last->onExitTransitionDidStart();
        last->onExit();
        last->cleanup();
    }
    getInstance()->getEventDispatcher()->setOverlayRoot(nullptr);
    overlay_ = nullptr;
    running_ = nullptr;
    stack_.clear();
    // The exit and cleanup handlers above may have asked for a change again.
    requests_.clear();
}
