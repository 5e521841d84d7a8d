#pragma once

#include "map/locks/story_lock_dialog_layer.h"

// What one story's lock needs, with the ways to the caravan and to open it now.
class SingleLockDialogLayer : public StoryLockDialogLayer {
public:
    void refresh() override;

protected:
    AUDIO_SE_TYPE getOpenSeType() const override { return dialogType_ == DIALOG_LOCK ? SE_REFUSED : SE_OPEN_WINDOW; }
    void createButton() override;
    void chooseOpenButton(); // with items when the player has any that help, else with gems
    void addGoal(const std::string& panel, float belowTop); // what the lock asks for
};

class NormalLockDialogLayer : public SingleLockDialogLayer {
public:
    void fadeIn(Callback done) override;

protected:
    std::string getXMLFileName() const override { return "image/ui/Map/RockDialogMsize.xml"; }
    void createButton() override;
    void resetUi() override;
    virtual void setButtonEnabled(bool enabled);
    using MapDialogLayer2::setButtonEnabled;

private:
    bool awaitsMissionStart_ = false;
};

// For the stories that begin a character's own route.
class AlertLockDialogLayer : public SingleLockDialogLayer {
protected:
    std::string getXMLFileName() const override { return "image/ui/Map/RockDialogLsize.xml"; }
    void resetUi() override;
};

// A key that belongs to a mission: buy the key alone, or clear the mission with it.
class MissionLockDialogLayer : public StoryLockDialogLayer {
protected:
    std::string getXMLFileName() const override { return "image/ui/Map/RockDialogMission.xml"; }
    void createButton() override;
    void resetUi() override;
    virtual void onClearLockOnlyClicked() { createConfirmClearLockDialog(true, false); }
    virtual void onClearLockAndMissionClicked() { createConfirmClearLockDialog(false, true); }

private:
    void addPrice(const std::string& button, int gems);
};

// Several locks have fallen at once.
class DuplicateLockDialogLayer : public MapDialogLayer2 {
protected:
    std::string getXMLFileName() const override { return "image/ui/Map/RockDialogDoublefla.xml"; }
    void createButton() override;
    void resetUi() override;

private:
    void addRow(int storyId, float top);
};

class ClearedAllMissionDialogLayer : public MapDialogLayer2 {
public:
    static Node* createNotice(Callback onClosed); // it removes itself

protected:
    std::string getXMLFileName() const override { return "image/ui/chart/ShinryakuListDialog.xml"; }
    void createButton() override;
    void resetUi() override {}

private:
    HeldSheet chartSheet_{"image/ui/chart.plist"};
};
