#include "stage.h"

#include <SDL.h>

namespace {

struct Window : EmptyStage {
    View* view = Director::getInstance()->getView();

    void hear(SDL_Event event) {
        REQUIRE(SDL_PushEvent(&event) == 1);
        REQUIRE(view->pollEvents());
        run(1);
    }
    void finger(Uint32 type, SDL_FingerID id, float x, float y) {
        SDL_Event event{type};
        event.tfinger.fingerId = id;
        event.tfinger.x = x;
        event.tfinger.y = y;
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
    std::string seen;
    TouchListener* listener = TouchListener::create();
    const auto note = [&](const char* what, const Touch* touch) {
        seen += formatText("%s %d at %g %g, ", what, touch->getId(), touch->getLocation().x, touch->getLocation().y);
    };
    listener->onTouchBegan = [&](Touch* touch, Event*) { return note("down", touch), true; };
    listener->onTouchMoved = [&](Touch* touch, Event*) { note("move", touch); };
    listener->onTouchEnded = [&](Touch* touch, Event*) { note("up", touch); };
    Director::getInstance()->getEventDispatcher()->addEventListenerWithSceneGraphPriority(listener, operator->());

    finger(SDL_FINGERDOWN, 70, 0.5f, 0.5f);
    finger(SDL_FINGERDOWN, 71, 0.25f, 0.25f);
    finger(SDL_FINGERUP, 70, 0.5f, 0.5f);
    finger(SDL_FINGERDOWN, 72, 0, 1);
    finger(SDL_FINGERMOTION, 71, 0.25f, 0.5f);
    CHECK(seen == "down 0 at 320 568, down 1 at 160 852, up 0 at 320 568, down 0 at 0 0, move 1 at 160 568, ");
}

TEST_CASE_FIXTURE(Window, "an open text entry takes the clipboard and what an input method settles") {
    EditBox* box = put(operator->(), EditBox::create(Size(300, 50), nullptr), Vec2(300, 500));
    SDL_SetClipboardText("1234");
    press(SDLK_v, KMOD_CTRL);
    CHECK(box->getText() == "");

    box->beginEditing();
    press(SDLK_v);
    press(SDLK_v, KMOD_CTRL);
    SDL_Event event{SDL_TEXTEDITING};
    SDL_strlcpy(event.edit.text, "みれ", sizeof event.edit.text);
    hear(event);
    CHECK(box->getText() == "1234");
    event.type = SDL_TEXTINPUT;
    SDL_strlcpy(event.text.text, "ミレ", sizeof event.text.text);
    hear(event);
    CHECK(box->getText() == "1234ミレ");
}
