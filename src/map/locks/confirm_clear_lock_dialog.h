#pragma once

#include "data/records/chara.h"
#include "ui/layers/dialog.h"

// Asks before gems are spent on a lock, and tells what they will do.
class ConfirmClearLockDialog : public Dialog {
public:
    static constexpr int kUnchanged = -1;

    // With a character, his value is shown beside its target.
    static ConfirmClearLockDialog* create(int gems, int loveTarget, int ruvoTarget, CharacterData* character,
                                          bool lockOnly, bool withMission) {
        return createObject<ConfirmClearLockDialog>(gems, loveTarget, ruvoTarget, character, lockOnly, withMission);
    }
    bool init(int gems, int loveTarget, int ruvoTarget, CharacterData* character, bool lockOnly, bool withMission);
    using Dialog::init;

private:
    void addQuestion(const std::string& question, float lift);
    void addChange(const CharacterData* character, int loveTarget, int ruvoTarget);
};
