#pragma once

#include "engine/control/menu_item.h"
#include "engine/node/layer.h"

#include <functional>
#include <vector>

// A reason for a report, with its check mark. Checking it dispatches "adv_report" with its number.
class AdvReportItem : public MenuItemSprite {
public:
    static AdvReportItem* create(int reason, const std::string& text) {
        return createObject<AdvReportItem>(reason, text);
    }
    bool init(int reason, const std::string& text);
    using MenuItemSprite::init;

    int getReason() const { return reason_; }
    void setChecked(bool checked);
    void activate() override;

private:
    int reason_ = 0;
    bool isChecked_ = false;
    RefPtr<Node> checkedMark_, uncheckedMark_;
};

// Asks why a comment is reported. Its origin is the middle of its panel.
class AdvGalleryReportLayer : public Layer {
public:
    static constexpr int kCancelled = 0;
    using OnClose = std::function<void(int reason)>;

    static AdvGalleryReportLayer* create(OnClose onClose) {
        return createObject<AdvGalleryReportLayer>(std::move(onClose));
    }
    bool init(OnClose onClose);
    using Layer::init;

    // While it is open it takes every touch.
    void setOpen(bool open);
    bool onTouchBegan(Touch* touch, Event* event) override { return true; }

private:
    void createPanel();
    void createButtons();
    void selectReason(int reason);

    OnClose onClose_;
    std::vector<RefPtr<AdvReportItem>> reasons_;
    int selectedReason_ = 0;
};
