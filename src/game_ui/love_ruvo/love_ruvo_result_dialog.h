#pragma once

#include "data/records/chara.h"
#include "manager/types.h"
#include "resource/sprite_frame_cache_manager.h"
#include "ui/layers/dialog.h"

// A change of LOVE or RUVO that has been made.
struct LoveRuvoChange {
    CHANGE_PARAM param = CHANGE_LOVE;
    int amount = 0; // positive, for RUVO too
    int newValue = 0;
    bool atLimit = false;     // of the chapter
    int lockValue = -1;       // what a story's lock asks for; below 1: there is no lock
    bool canContinue = false; // items for another change remain

    bool opensLock() const { return lockValue > 0 && !leavesLockClosed(); }
    bool leavesLockClosed() const {
        return lockValue > 0 && (param == CHANGE_LOVE ? newValue < lockValue : newValue > lockValue);
    }
};

// Tells the change: the value before and after, the gauge, and what a lock still asks for.
class LoveRuvoResultDialog : public Dialog {
public:
    // `character` holds the value after the change.
    static LoveRuvoResultDialog* create(CHANGE_PARAM param, int amount, CharacterData* character, CharaViewInfo* view,
                                        bool atLimit, int lockValue, bool canContinue) {
        return createObject<LoveRuvoResultDialog>(param, amount, character, view, atLimit, lockValue, canContinue);
    }
    bool init(CHANGE_PARAM param, int amount, CharacterData* character, CharaViewInfo* view, bool atLimit,
              int lockValue, bool canContinue);
    using Dialog::init;

    bool asksToContinue() const { return change_.leavesLockClosed() && change_.canContinue; } // has two buttons

private:
    std::string composeMessage(const std::string& nickname) const;
    void addValues(Vec2 arrowPlace);
    void addGauge(CharacterData* character, Vec2 place);

    HeldSheet sheet_{"image/ui/chart.plist"};
    LoveRuvoChange change_;
};
