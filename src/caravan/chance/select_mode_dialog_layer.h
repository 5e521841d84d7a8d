#pragma once

#include "caravan/chance/chance_layer.h"
#include "engine/base/weak.h"
#include "manager/types.h"

// The choice between the LOVE game, the RUVO game and giving up. It removes itself once that is made.
// Null for a character without a look.
class LoveRuvoGameSelectModeDialogLayer : public ChanceLayer {
public:
    static LoveRuvoGameSelectModeDialogLayer* create(int charaId) {
        return createObject<LoveRuvoGameSelectModeDialogLayer>(charaId);
    }
    bool init(int charaId);
    using ChanceLayer::init;

    void setSelectGameCallback(std::function<void(CHANGE_PARAM)> callback) { selectCallback_ = std::move(callback); }
    void setCancelCallback(std::function<void()> callback) { cancelCallback_ = std::move(callback); }

private:
    void pointAtGames();
    bool canChange(CHANGE_PARAM game) const; // not at the story's limit yet
    bool isOpen(const std::string& button) const;
    void lock(const char* state, const char* button);
    void appear();
    void createButtons();
    void offer(const char* button, std::function<void()> clicked);
    void onLoveGameClicked() { select(CHANGE_LOVE); }
    void onRuvoGameClicked() { select(CHANGE_RUVO); }
    void select(CHANGE_PARAM game);
    void onCancelClicked();
    void giveUp();

    int charaId_ = 0;
    std::function<void(CHANGE_PARAM)> selectCallback_;
    std::function<void()> cancelCallback_;
    Lifeline alive_;
};
