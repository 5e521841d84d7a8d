/*
 * Opens the SDL window with its OpenGL ES 2 context, places the design area in it, and turns SDL
 * events into calls on the Director, the Application and the focused text receiver. Three measures
 * meet here: window units as the mouse reports them, drawable pixels, and design units, whose y
 * runs upwards. getFrameSize, getScale and getViewport lead from one to the next, and toDesign
 * joins them for input. Window and context are shared by the whole process, and create must have
 * opened them before anything is measured, drawn or polled.
 */
#include "engine/app/view.h"

#include "engine/app/application.h"
#include "engine/app/director.h"
#include "engine/base/log.h"
#include "engine/control/edit_box.h"
#include "engine/draw/renderer.h"

#include <GLES2/gl2.h>
#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <map>

namespace {
constexpr int kDesignWidth = 640, kDesignHeight = 1136;

// This and the next are read while the window opens, so they have to be set before create;
// attributes set later don't reach an open context.
GLContextAttrs wantedAttrs;
bool offscreen = false;

// One window and one context for the whole process: they stay open until it ends.
struct Window {
    SDL_Window* window = nullptr;
    SDL_GLContext context = nullptr;
};
Window theWindow;

// Has to run before the window is created, since SDL picks the pixel format then.
void askForAttributes() {
    const GLContextAttrs& attrs = wantedAttrs;
    const std::pair<SDL_GLattr, int> wishes[] = {
        {SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES},
        {SDL_GL_CONTEXT_MAJOR_VERSION, 2},
        {SDL_GL_CONTEXT_MINOR_VERSION, 0},
        {SDL_GL_RED_SIZE, attrs.red},
        {SDL_GL_GREEN_SIZE, attrs.green},
        {SDL_GL_BLUE_SIZE, attrs.blue},
        {SDL_GL_ALPHA_SIZE, attrs.alpha},
        {SDL_GL_DEPTH_SIZE, attrs.depth},
        {SDL_GL_STENCIL_SIZE, attrs.stencil},
    };
    for (auto& [attribute, value] : wishes) SDL_GL_SetAttribute(attribute, value);
}

// As large as the design area, or as the screen allows, and of its shape: no bar lies beside the picture.
SDL_Rect firstSize() {
    SDL_Rect screen;
    if (offscreen || SDL_GetDisplayUsableBounds(0, &screen) != 0) return {0, 0, kDesignWidth, kDesignHeight};
    // On a usable area of 1920 x 1040 the height decides: 956.8 / 1136 gives 0.842, so the width
    // is 539 and the height, worked out from that rounded width, 957.
    const double scale = std::min(1.0, std::min(screen.w * 0.95 / kDesignWidth, screen.h * 0.92 / kDesignHeight));
    const int width = int(kDesignWidth * scale);
    return {0, 0, width, int(std::lround(double(width) * kDesignHeight / kDesignWidth))};
}

// Call it right after the SDL call that failed, before another one changes the error text. It
// returns false so that open can leave with it.
bool complain(const char* what) {
    logLine("%s: %s", what, SDL_GetError());
    return false;
}
} // namespace

// What has to be remembered between events: which presses are under way, and whether the
// application was told to go to the background.
struct View::Impl {
    std::map<SDL_FingerID, int> fingers; // 0 is the mouse or the first finger
    bool mouseDown = false;
    bool minimised = false;

    int fingerFor(SDL_FingerID id);
    void handleFinger(const View& view, const SDL_TouchFingerEvent& event);
    void handleButton(const View& view, const SDL_MouseButtonEvent& event);
    void letGo();
    void handleWindow(Uint8 change);
};

void View::setGLContextAttrs(const GLContextAttrs& attrs) { wantedAttrs = attrs; }
void View::setOffscreen(bool off) { offscreen = off; }
bool View::isOffscreen() { return offscreen; }

View::View() : impl_(std::make_unique<Impl>()), design_(kDesignWidth, kDesignHeight) {}
View::~View() = default;

// The extra reference is the one autorelease gives back later, so the view outlasts the local
// pointer; a caller who wants to keep it must retain it. If opening fails, the local pointer
// destroys the view.
View* View::create(const std::string& title) {
    auto view = RefPtr<View>::adopt(new View);
    if (!view->open(title)) return nullptr;
    view->retain();
    view->autorelease();
    return view;
}

bool View::open(const std::string& title) {
    // A later view takes over the open window, and its title goes unused.
    if (theWindow.context) return true;
    if (offscreen) {
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"); // there is no window to close: signals end the program
    }
    // SDL would otherwise also report touches as mouse events, or the mouse as touches, and one
    // press would arrive twice.
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1");
    // The click that brings the window to the front also counts as a press in the game.
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1"); // until setKeepScreenOn forbids it
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) return complain("there is no display");
    // SDL falls back on drivers that show nothing.
    const std::string driver = SDL_GetCurrentVideoDriver();
    if (!offscreen && (driver == "offscreen" || driver == "dummy")) {
        logLine("there is no display; --offscreen plays without one");
        return false;
    }

    askForAttributes();
    const SDL_Rect size = firstSize();
    const Uint32 flags = SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
    theWindow.window =
        SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.w, size.h, flags);
    if (!theWindow.window) return complain("no window could be opened");
    // A quarter of the design size: 160 x 284.
    SDL_SetWindowMinimumSize(theWindow.window, kDesignWidth / 4, kDesignHeight / 4);
    theWindow.context = SDL_GL_CreateContext(theWindow.window);
    if (!theWindow.context) return complain("there is no OpenGL ES 2 to draw with");
    // On a display swapBuffers waits for the refresh; offscreen there is nothing to wait for.
    SDL_GL_SetSwapInterval(offscreen ? 0 : 1);
    // SDL may begin with text input switched on; text events should come only after
    // startTextInput.
    SDL_StopTextInput();
    return true;
}

// ---- where the design area lies ---------------------------------------------------------------

void View::setDesignResolution(Size size) { design_ = size; }

// In pixels, which on a high-density display are more than the window's own units. At least 1 each
// way, because getScale and toDesign divide by values that come from it.
Size View::getFrameSize() const {
    int width = 0, height = 0;
    SDL_GL_GetDrawableSize(theWindow.window, &width, &height);
    return Size(std::max(width, 1), std::max(height, 1));
}

// The smaller ratio, so that the whole design area fits and the rest becomes bars.
float View::getScale() const {
    const Size frame = getFrameSize();
    return std::min(frame.width / design_.width, frame.height / design_.height);
}

// A frame of 1000 x 1136 with a design of 640 x 1136 has scale 1, so the area starts at x = 180
// and leaves 180 pixels on either side. Rounding keeps its edges on whole pixels.
Rect View::getViewport() const {
    const Size frame = getFrameSize();
    const float scale = getScale();
    const float width = std::round(design_.width * scale), height = std::round(design_.height * scale);
    return Rect(std::floor((frame.width - width) / 2), std::floor((frame.height - height) / 2), width, height);
}

// Goes from window units to pixels, turns y over, then takes off the bars. In a window of 500 x
// 568 with a frame of 1000 x 1136, the point (250, 142) becomes pixel (500, 852) and, with a bar
// of 180, design point (320, 852). A point on a bar comes out below 0 or beyond the design size.
Vec2 View::toDesign(float windowX, float windowY) const {
    int width = 1, height = 1;
    SDL_GetWindowSize(theWindow.window, &width, &height);
    const Size frame = getFrameSize();
    const Rect area = getViewport();
    const float x = windowX * frame.width / width, y = frame.height - windowY * frame.height / height;
    return Vec2((x - area.minX()) * design_.width / area.size.width,
                (y - area.minY()) * design_.height / area.size.height);
}

void View::setScissor(const Rect& rect) {
    scissor_ = rect;
    applyScissor();
}

void View::setScissorEnabled(bool on) {
    scissorOn_ = on;
    applyScissor();
}

// Rectangle and switch are sent together, so they can be set in either order.
void View::applyScissor() const { Director::getInstance()->getRenderer()->setScissor(scissorOn_, scissor_); }

// ---- input ------------------------------------------------------------------------------------

namespace {
// Handles the keys that yield no text of their own; typed characters come as SDL_TEXTINPUT in
// pollEvents.
void handleTextKey(TextInputReceiver* receiver, const SDL_Keysym& key) {
    switch (key.sym) {
    case SDLK_BACKSPACE: return receiver->deleteBackward();
    case SDLK_RETURN:
    case SDLK_KP_ENTER: return receiver->confirm();
    case SDLK_ESCAPE: return receiver->cancel();
    default: break;
    }
    if (key.sym != SDLK_v || !(key.mod & KMOD_CTRL)) return;
    // The clipboard text is a copy that belongs to the caller, hence SDL_free.
    if (char* pasted = SDL_GetClipboardText()) {
        receiver->insertText(pasted);
        SDL_free(pasted);
    }
}

void handleKey(const SDL_Keysym& key) {
    Director* director = Director::getInstance();
    // A focused field takes all keys: Escape then cancels the input and doesn't count as the back
    // key.
    if (TextInputReceiver* receiver = TextInputReceiver::getFocused()) return handleTextKey(receiver, key);
    if (key.sym == SDLK_ESCAPE || key.sym == SDLK_AC_BACK) director->keyBack();
    if (key.sym == SDLK_F1 || key.sym == SDLK_MENU) director->keyMenu();
}

void handleWheel(const View& view, float steps) {
    int x = 0, y = 0;
    // The place comes from the mouse state, as only the steps are handed in.
    SDL_GetMouseState(&x, &y);
    Director::getInstance()->wheel(view.toDesign(x, y), steps);
}
} // namespace

// Gives a finger the lowest free number and keeps it until the finger lifts. With 0 and 1 down,
// lifting 0 frees it for the next finger while the other remains 1.
int View::Impl::fingerFor(SDL_FingerID id) {
    auto known = fingers.find(id);
    if (known != fingers.end()) return known->second;
    int number = 0;
    while (std::any_of(fingers.begin(), fingers.end(), [&](auto& finger) { return finger.second == number; })) ++number;
    return fingers[id] = number;
}

void View::Impl::handleFinger(const View& view, const SDL_TouchFingerEvent& event) {
    int width = 1, height = 1;
    SDL_GetWindowSize(theWindow.window, &width, &height);
    const int finger = fingerFor(event.fingerId);
    // SDL gives finger positions as fractions of the window, from 0 to 1, while toDesign expects
    // window units.
    const Vec2 place = view.toDesign(event.x * width, event.y * height);
    if (event.type == SDL_FINGERDOWN) return Director::getInstance()->touchDown(finger, place);
    if (event.type == SDL_FINGERMOTION) return Director::getInstance()->touchMove(finger, place);
    Director::getInstance()->touchUp(finger, place);
    // The number is freed after touchUp has used it; without this the map would grow and the
    // numbers would climb.
    fingers.erase(event.fingerId);
}

void View::Impl::handleButton(const View& view, const SDL_MouseButtonEvent& event) {
    const bool isDown = event.state == SDL_PRESSED;
    if (event.button != SDL_BUTTON_LEFT) return;
    // A release counts only if its press was passed on and not yet cancelled by letGo.
    const bool wasDown = std::exchange(mouseDown, isDown);
    if (isDown) Director::getInstance()->touchDown(0, view.toDesign(event.x, event.y));
    else if (wasDown) Director::getInstance()->touchUp(0, view.toDesign(event.x, event.y));
}

// Another window will hear that the button is no longer held.
void View::Impl::letGo() {
    // Clearing the flag also makes handleButton ignore a release that still arrives, so the touch
    // doesn't end twice.
    if (std::exchange(mouseDown, false)) Director::getInstance()->touchCancel(0);
}

// A window is also "restored" when it stops being maximised, and may come back from the bar as a maximised one.
void View::Impl::handleWindow(Uint8 change) {
    if (change == SDL_WINDOWEVENT_FOCUS_LOST) return letGo();
    const bool goes = change == SDL_WINDOWEVENT_MINIMIZED;
    const bool comes = change == SDL_WINDOWEVENT_RESTORED || change == SDL_WINDOWEVENT_MAXIMIZED;
    Application* app = Application::getInstance();
    // Which change matters depends on the present state: maximising a window that isn't minimised
    // does nothing here, while the same event on a minimised one brings the application back. So
    // the two calls to the application alternate.
    if (!app || !(minimised ? comes : goes)) return;
    minimised = goes;
    if (goes) app->applicationDidEnterBackground();
    else app->applicationWillEnterForeground();
}

// Empties the queue. False means the program was asked to quit; events behind that request stay in
// the queue.
bool View::pollEvents() {
    for (SDL_Event event; SDL_PollEvent(&event);) {
        // Looked up anew for each event, because the one before may have moved the focus.
        TextInputReceiver* receiver = TextInputReceiver::getFocused();
        switch (event.type) {
        case SDL_QUIT: return false;
        case SDL_WINDOWEVENT: impl_->handleWindow(event.window.event); break;
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP: impl_->handleButton(*this, event.button); break;
        case SDL_MOUSEMOTION:
            // Without the button held, the mouse touches nothing, so its movement isn't passed on.
            if (impl_->mouseDown) Director::getInstance()->touchMove(0, toDesign(event.motion.x, event.motion.y));
            break;
        case SDL_MOUSEWHEEL: handleWheel(*this, event.wheel.preciseY); break;
        case SDL_FINGERDOWN:
        case SDL_FINGERMOTION:
        case SDL_FINGERUP: impl_->handleFinger(*this, event.tfinger); break;
        case SDL_KEYDOWN: handleKey(event.key.keysym); break;
        case SDL_TEXTINPUT:
            if (receiver) receiver->insertText(event.text.text);
            break;
        case SDL_TEXTEDITING:
            if (receiver) receiver->setComposition(event.edit.text);
            break;
        default: break;
        }
    }
    return true;
}

void View::swapBuffers() { SDL_GL_SwapWindow(theWindow.window); }

void View::setKeepScreenOn(bool on) { on ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver(); }

// The way back from toDesign, for the input method's window. SDL wants the top left corner with y
// downwards, hence maxY. With the window of 500 x 568, the frame of 1000 x 1136 and the bar of 180
// from above, a field at (100, 200) of 300 x 50 lands at (140, 443) with 150 x 25.
void View::setTextInputArea(const Rect& designRect) {
    const Size frame = getFrameSize();
    const Rect area = getViewport();
    const float scale = getScale();
    int width = 1, height = 1;
    SDL_GetWindowSize(theWindow.window, &width, &height);
    // Taken from the width and used for both directions, as pixels are square.
    const float toWindow = width / frame.width;
    const SDL_Rect rect = {int((area.minX() + designRect.minX() * scale) * toWindow),
                           int((frame.height - area.minY() - designRect.maxY() * scale) * toWindow),
                           int(designRect.size.width * scale * toWindow),
                           int(designRect.size.height * scale * toWindow)};
    SDL_SetTextInputRect(&rect);
}

void View::startTextInput() { SDL_StartTextInput(); }
void View::stopTextInput() { SDL_StopTextInput(); }
