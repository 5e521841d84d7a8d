#pragma once

#include "engine/base/ref.h"
#include "engine/base/types.h"

#include <functional>
#include <memory>
#include <string>

struct GLContextAttrs {
    int red = 8, green = 8, blue = 8, alpha = 8, depth = 24, stencil = 8;
};

// The window, or the same picture off screen. Shows the whole design area with bars around it.
class View : public Ref {
public:
    static void setGLContextAttrs(const GLContextAttrs& attrs);
    // Chosen by the program before the first view is made.
    static void setOffscreen(bool offscreen);
    static bool isOffscreen();

    // Null when there is no display or no context; the log says why.
    static View* create(const std::string& title);
    ~View() override;

    void setDesignResolution(Size size);
    Size getDesignResolution() const { return design_; }
    Size getFrameSize() const; // real pixels
    float getScale() const;    // real pixels per design point
    // The design area in real pixels, from the window's lower left corner.
    Rect getViewport() const;
    Vec2 toDesign(float windowX, float windowY) const; // window coordinates, y down

    // In design points. Read, and on or off, at any time.
    void setScissor(const Rect& rect);
    Rect getScissor() const { return scissor_; }
    bool isScissorEnabled() const { return scissorOn_; }
    void setScissorEnabled(bool on);

    // Hands the window's touches, keys and wishes to the director; false when it was closed.
    bool pollEvents();
    void swapBuffers();
    void setKeepScreenOn(bool on);
    void setTextInputArea(const Rect& designRect);
    void startTextInput();
    void stopTextInput();

private:
    View();
    bool open(const std::string& title);
    void applyScissor() const;

    struct Impl;
    std::unique_ptr<Impl> impl_;
    Size design_;
    Rect scissor_;
    bool scissorOn_ = false;
};
