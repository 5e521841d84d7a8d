#pragma once

#include "data/sql_handler.h"
#include "rules/mission_price.h"
#include "ui/layers/dialog.h"

#include <string>

// Lists what clearing a mission with gems is made of, and what each part costs.
class ConfirmClearMissionDialog : public Dialog {
public:
    // Without a mission: all that are left.
    static ConfirmClearMissionDialog* create(MissionInfo* mission, const rules::MissionPrice& price, int charaId) {
        return createObject<ConfirmClearMissionDialog>(mission, price, charaId);
    }
    bool init(MissionInfo* mission, const rules::MissionPrice& price, int charaId);
    using Dialog::init;

private:
    struct Line {
        std::string text;
        int gems = 0;
    };
    void addLines(const std::vector<Line>& lines);
    void addLine(const Line& line, float y);
};
