#pragma once

#include "engine/control/menu.h"
#include "engine/node/label.h"

#include <array>

// A developer's panel that starts any story script by the letter and the five numbers of its file name.
class TitleDebugLayer : public Layer {
public:
    static TitleDebugLayer* create() { return createObject<TitleDebugLayer>(); }
    bool init() override;

private:
    static constexpr int kNumbers = 5;

    Label* addLabel(const std::string& text, float size, Vec2 position);
    void addButton(int tag, const std::string& text, float size, Vec2 position);
    void onBtnClicked(Ref* sender);
    void showMessage(const std::string& text);
    void changeNumber(int index, int change);
    std::string getScriptName() const;
    void startStory();
    void loadCpk() const;

    RefPtr<Menu> menu_;
    std::array<RefPtr<Label>, kNumbers> numberLabels_;
    RefPtr<Label> fileNameLabel_; // also for messages
    std::array<int, kNumbers> numbers_{0, 0, 0, 0, 1};
    int type_ = 0;
};
