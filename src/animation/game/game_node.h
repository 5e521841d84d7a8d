#pragma once

#include "animation/game/node_percent_bar.h"
#include "animation/play/node.h"
#include "engine/control/menu.h"

namespace FlashMotion {

// What the game's screens ask of a layout's nodes, beyond playing: buttons, gauges, one layer of a
// group. What is asked of a node whose layer shows nothing yet is done as soon as it does.
class FLNodeVantor : public FLNode {
public:
    using FLNode::FLNode;
    // Stands behind empty handles, belongs to no tree and does nothing.
    static FLNodeVantor* getInert();

    // Turns the node into a button of the menu; without a menu it gets one of its own, which lets
    // touches through. Animated: pressing plays its layer "タップ", releasing "モーション". A size
    // other than (0, 0) becomes the touch area.
    void makeButton(Menu* menu, MenuItem::Callback callback, bool animated = true, Size size = Size());
    void makeButton(const std::string& childName, Menu* menu, MenuItem::Callback callback, bool animated = true,
                    Size size = Size());

    void setVisibleLayerOnly(const std::string& childName, bool visible);
    // Play the child from its start and show it alone.
    void reloadlayerMotion(const std::string& childName, EndCallback onEnd = nullptr);
    void restartLayerMotion(const std::string& childName, EndCallback onEnd = nullptr);

    // Makes a gauge of the node's picture. `twoEnded`: it shrinks from its middle and keeps both ends.
    void showPercentBar(float percent, bool twoEnded = false);
    void setPercentBar(float percent);

    void setSpriteFrame(const std::string& frameName, const std::string& filter = "") override;

protected:
    void setBlend(int mode) override;
    bool isEmptyItem(const std::string& itemName) const override;
    bool isReplaceItem(const std::string& itemName) const override;
    void onUpdateNode() override;
    void onCreatedNodeCC() override;
    void onDeleted() override { deferred_.clear(); }
    Node* getInnerNode() const override;

private:
    FLNodeVantor() = default;

    // True when the engine node is still to come: the action then waits for it.
    bool defer(std::function<void()> action);

    std::vector<std::function<void()>> deferred_;
    RefPtr<NodePercentBar> bar_;
};

} // namespace FlashMotion
