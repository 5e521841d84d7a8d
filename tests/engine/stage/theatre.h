/*
 * Provides the stage for the engine's tests: a director that runs an empty scene in fixed frames,
 * and a diary that collects what happened. Fingers are handed to the director and delivered by
 * `run`; witnesses and the listeners made by `listen` add their notes, and `read` returns them and
 * starts afresh. The director is a single shared instance that a Theatre destroys at its end, so
 * only one may exist at a time. Witnesses and listeners refer to the theatre without owning it and
 * mustn't be used after it is gone.
 */
#pragma once

#include "engine/engine.h"

#include <doctest/doctest.h>

#include <string>

// A running scene without a picture: frames, fingers and a diary of what happened.
class Theatre {
public:
    Theatre() { director->runWithScene(scene); }
    // Members outlive this body, so witnesses destroyed along with the director can still write
    // into the diary.
    ~Theatre() {
        scene = nullptr;
        Director::destroyInstance();
    }

    void run(int frames = 1) {
        for (int i = 0; i < frames; ++i) director->runFrame(kFrame);
    }
    void finishFade() {
        while (director->isInTransition()) run();
    }
    void tap(Vec2 place) {
        director->touchDown(0, place);
        run();
        director->touchUp(0, place);
        run();
    }
    void drag(Vec2 from, Vec2 to, int frames) {
        director->touchDown(0, from);
        // Counting from 1 makes the last move land exactly on `to`. With no frames there is no
        // move at all, just a finger down and up at `from`.
        for (int i = 1; i <= frames; ++i) {
            director->touchMove(0, from + (to - from) * (float(i) / frames));
            run();
        }
        director->touchUp(0);
        run();
    }
    // What was noted since the last call.
    std::string read() { return std::exchange(diary, ""); }
    void note(const std::string& what) { diary += (diary.empty() ? "" : ", ") + what; }

    static constexpr float kFrame = 1.f / 30;
    // Members are set up in this order: the dispatcher is taken from the director, and the
    // constructor then runs the scene.
    Director* director = Director::getInstance();
    EventDispatcher* dispatcher = director->getEventDispatcher();
    RefPtr<Scene> scene = Scene::create();
    std::string diary;
};

// Notes when it enters and leaves the stage. `then` runs after each note.
template <class Base>
class Witness : public Base {
public:
    static Witness* create(Theatre& theatre, const std::string& name) {
        Witness* witness = new Witness;
        witness->theatre_ = &theatre;
        witness->setName(name);
        // The theatre and the name are set before this, so a note written from here on finds both.
        witness->init();
        witness->autorelease();
        return witness;
    }
    ~Witness() override { note("gone"); }

    // The base class goes first, so children write their notes before their parent does.
    void onEnter() override { Base::onEnter(), note("enter"); }
    void onEnterTransitionDidFinish() override { Base::onEnterTransitionDidFinish(), note("there"); }
    void onExitTransitionDidStart() override { Base::onExitTransitionDidStart(), note("leaving"); }
    void onExit() override { Base::onExit(), note("exit"); }
    void update(float) override { note("update"); }
    void cleanup() override { Base::cleanup(), note("cleaned"); }

    std::function<void(const std::string&)> then;

private:
    void note(const std::string& what) {
        theatre_->note(this->getName() + " " + what);
        // The callback may clear or replace `then` while it runs. The copy keeps the running
        // closure alive.
        const auto act = then;
        if (act) act(what);
        // Writes to the object after the callback, which would touch freed memory if the engine
        // had let go of it in the middle of a call.
        ++notes_; // whatever that did, this object is still there
    }
    Theatre* theatre_ = nullptr;
    int notes_ = 0;
};

using Actor = Witness<Node>;
using WatchedScene = Witness<Scene>;

// A touch listener on a node that notes its name and claims or not.
inline TouchListener* listen(Theatre& theatre, const std::string& name, bool claims, bool swallows) {
    TouchListener* listener = TouchListener::create();
    listener->setSwallowTouches(swallows);
    // The name is copied into each closure, because the listener outlives this call. The comma
    // writes the note and then returns the claim.
    listener->onTouchBegan = [&theatre, name, claims](Touch*, Event*) { return theatre.note(name), claims; };
    listener->onTouchMoved = [&theatre, name](Touch*, Event*) { theatre.note(name + " moved"); };
    listener->onTouchEnded = [&theatre, name](Touch*, Event*) { theatre.note(name + " ended"); };
    listener->onTouchCancelled = [&theatre, name](Touch*, Event*) { theatre.note(name + " cancelled"); };
    return listener;
}
