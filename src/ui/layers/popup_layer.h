#pragma once

#include "ui/layers/overlays.h"
#include "ui/layers/page_layer.h"

#include <functional>
#include <string>

// A page that appears ("発生"), waits ("待機") and leaves ("退場"), and its content node with it. While
// it moves, nothing can be touched. The main node is the waiting one: the buttons are there.
class PopupLayer : public PageLayer {
public:
    bool init(const std::string& layout, int shadePercent = 70); // begins to appear
    using BaseLayer::init;

    virtual void fadeIn(std::function<void()> done);
    virtual void fadeOut(std::function<void()> done);
    // Leaves, says so, and is gone.
    void close(std::function<void()> closed = nullptr);

protected:
    bool initHidden(const std::string& layout, int shadePercent); // for a popup that says itself when it appears

private:
    void playMotion(const char* motion, std::function<void()> done);
    void changeActorNode(const char* motion);

    TouchBlocker touchBlocker_{this, TouchBlocker::kOverOwner};
};
