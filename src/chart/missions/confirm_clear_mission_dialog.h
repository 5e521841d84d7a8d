#pragma once

#include "data/sql_handler.h"
#include "ui/layers/dialog.h"

#include <string>

// Lists what clearing a mission with gems is made of, and what each part costs.
class ConfirmClearMissionDialog : public Dialog {
public:
    // Without a mission: all that are left. A target of -1 is none. Null without a character, and when the
    // points that are missing aren't on sale.
    static ConfirmClearMissionDialog* create(MissionInfo* mission, int missionGems, int loveTarget, int ruvoTarget,
                                             CharacterData* character, int keyGems) {
        return createObject<ConfirmClearMissionDialog>(mission, missionGems, loveTarget, ruvoTarget, character,
                                                       keyGems);
    }
    bool init(MissionInfo* mission, int missionGems, int loveTarget, int ruvoTarget, CharacterData* character,
              int keyGems);
    using Dialog::init;

    // For the missing LOVE and RUVO together.
    virtual int getNeedJemForParam() const { return needJemForParam_; }
    virtual void setNeedJemForParam(int gems) { needJemForParam_ = gems; }

private:
    struct Line {
        std::string text;
        int gems = 0;
    };
    void addLines(const std::vector<Line>& lines);
    void addLine(const Line& line, float y);

    int needJemForParam_ = 0;
};
