#pragma once

#include "ui/base_layer.h"
#include "ui/overlays.h"

#include <functional>
#include <string>

class Label;

// A layout that appears ("発生"), waits ("待機") and leaves ("退場") over a shade. While it moves,
// nothing can be touched. What hangs in the content node moves along, in the screen's coordinates.
class PopupLayer : public BaseLayer {
public:
    bool init(const std::string& layout, int shadePercent = 70);
    using BaseLayer::init;

    virtual void fadeIn(std::function<void()> done);
    virtual void fadeOut(std::function<void()> done);
    void setModalLayer(bool on);

protected:
    static constexpr float kMotionTime = 0.34f;

    void showMotion(const char* name);
    Label* addLabel(const std::string& text, float size, Color3B color, Vec2 anchor, Vec2 position,
                    float lineHeight = 0);

    RefPtr<Node> content_;

private:
    RefPtr<ModalLayer> modalLayer_;
};
