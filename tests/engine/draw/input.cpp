/*
 * Sends made-up SDL events through the real queue and checks what the game gets from them:
 * touches, the screen saver and text entry. `Window` is an `EmptyStage` that writes down each
 * touch it hears as text, so a case compares one string for kind, number, place and order. Nothing
 * is noted before `listen` is called.
 */
#include "stage.h"

#include <SDL.h>

namespace {

struct Window : EmptyStage {
    View* view = Director::getInstance()->getView();
    std::string seen; // once it listens

    void listen() {
        TouchListener* listener = TouchListener::create();
        const auto note = [this](const char* what) {
            return [this, what](const Touch* touch, Event*) {
                const Vec2 place = touch->getLocation();
                seen += formatText("%s %d at %g %g, ", what, touch->getId(), place.x, place.y);
                return true;
            };
        };
        listener->onTouchBegan = note("down");
        listener->onTouchMoved = note("move");
        listener->onTouchEnded = note("up");
        listener->onTouchCancelled = note("cancel");
        Director::getInstance()->getEventDispatcher()->addEventListenerWithSceneGraphPriority(listener, operator->());
    }
    // Takes the way of a real event: into SDL's queue, out again through the view, then one frame,
    // so that its effect is there when the call returns.
    void hear(SDL_Event event) {
        REQUIRE(SDL_PushEvent(&event) == 1);
        REQUIRE(view->pollEvents());
        run(1);
    }
    // SDL gives the place of a finger as a fraction of the window with y downwards. On 640 by 1136
    // points with y upwards, 0.25, 0.25 becomes 160, 852.
    void finger(Uint32 type, SDL_FingerID id, float x, float y) {
        SDL_Event event{type};
        event.tfinger.fingerId = id;
        event.tfinger.x = x;
        event.tfinger.y = y;
        hear(event);
    }
    void button(Uint32 type) {
        SDL_Event event{type};
        event.button.button = SDL_BUTTON_LEFT;
        event.button.state = type == SDL_MOUSEBUTTONDOWN ? SDL_PRESSED : SDL_RELEASED;
        hear(event);
    }
    void moveMouse(int x, int y) {
        SDL_Event event{SDL_MOUSEMOTION};
        event.motion.x = x;
        event.motion.y = y;
        hear(event);
    }
    void press(SDL_Keycode key, int modifiers = 0) {
        SDL_Event event{SDL_KEYDOWN};
        event.key.keysym.sym = key;
        event.key.keysym.mod = Uint16(modifiers);
        hear(event);
    }
};

} // namespace

TEST_CASE_FIXTURE(Window, "the fingers on a touch screen are numbered from 0, whatever the system calls them") {
    listen();
    finger(SDL_FINGERDOWN, 70, 0.5f, 0.5f);
    finger(SDL_FINGERDOWN, 71, 0.25f, 0.25f);
    finger(SDL_FINGERUP, 70, 0.5f, 0.5f);
    // Finger 70 has been lifted and its number 0 is free again, so 72 gets it, while 71 keeps 1 to
    // the end.
    finger(SDL_FINGERDOWN, 72, 0, 1);
    finger(SDL_FINGERMOTION, 71, 0.25f, 0.5f);
    CHECK(seen == "down 0 at 320 568, down 1 at 160 852, up 0 at 320 568, down 0 at 0 0, move 1 at 160 568, ");
}

TEST_CASE_FIXTURE(Window, "a mouse button that was held when the window lost the focus holds nothing any more") {
    listen();
    button(SDL_MOUSEBUTTONDOWN);
    moveMouse(320, 568);
    SDL_Event event{SDL_WINDOWEVENT};
    event.window.event = SDL_WINDOWEVENT_FOCUS_LOST;
    hear(event); // from now on another window hears of the button
    // The lost focus has cancelled the touch, so this move must leave no trace in the text.
    moveMouse(100, 100);
    // The top left corner of the window is 0, 1136 in points.
    CHECK(seen == "down 0 at 0 1136, move 0 at 320 568, cancel 0 at 320 568, ");
    // The cancelled press must not stand in the way of a new one.
    button(SDL_MOUSEBUTTONDOWN);
    button(SDL_MOUSEBUTTONUP);
    CHECK(seen.ends_with("down 0 at 0 1136, up 0 at 0 1136, "));
}

TEST_CASE_FIXTURE(Window, "the screen may go dark, unless the game keeps it on") {
    // SDL by itself keeps the screen saver off, so the view must have allowed it.
    CHECK(SDL_IsScreenSaverEnabled());
    view->setKeepScreenOn(true);
    CHECK_FALSE(SDL_IsScreenSaverEnabled());
    view->setKeepScreenOn(false);
}

TEST_CASE_FIXTURE(Window, "an open text entry takes the clipboard and what an input method settles") {
    EditBox* box = put(operator->(), EditBox::create(Size(300, 50), nullptr), Vec2(300, 500));
    SDL_SetClipboardText("1234");
    // No entry is open yet, so the paste must go nowhere.
    press(SDLK_v, KMOD_CTRL);
    CHECK(box->getText() == "");

    box->beginEditing();
    // The key alone adds nothing, since letters come as text events; only with Ctrl does it paste.
    press(SDLK_v);
    press(SDLK_v, KMOD_CTRL);
    // Text that is still being composed does not belong to the entry yet, so the box keeps "1234"
    // until the input method settles on something.
    SDL_Event event{SDL_TEXTEDITING};
    SDL_strlcpy(event.edit.text, "みれ", sizeof event.edit.text);
    hear(event);
    CHECK(box->getText() == "1234");
    event.type = SDL_TEXTINPUT;
    SDL_strlcpy(event.text.text, "ミレ", sizeof event.text.text);
    hear(event);
    CHECK(box->getText() == "1234ミレ");
}
