#pragma once

#include "data/records/chara.h"
#include "engine/node/label.h"
#include "engine/node/shapes.h"
#include "manager/chart_manager.h"
#include "resource/sprite_frame_cache_manager.h"
#include "ui/layers/base_layer.h"

// The gauge of a character's LOVE, a heart that fills, or of his RUVO, which empties. It runs to its
// value by itself; after its updates were stopped, `scheduleUpdate` lets it go on.
class ChartParamDetail : public BaseLayer {
public:
    // A character being conquered shows the chapter's limit; during an ending the change button is locked.
    // From the opening position: LOVE starts empty and RUVO full. Null without a character.
    static ChartParamDetail* create(CHANGE_PARAM param, CharacterData* character,
                                    ChartManager::ChartConquestState state, bool withButtons,
                                    bool fromOpeningPosition) {
        return createObject<ChartParamDetail>(param, character, state, withButtons, fromOpeningPosition);
    }
    bool init(CHANGE_PARAM param, CharacterData* character, ChartManager::ChartConquestState state, bool withButtons,
              bool fromOpeningPosition);
    using BaseLayer::init;
    void update(float dt) override;

    // How much of the picture a value fills: its tip and its top hold next to nothing.
    static float getIconPercent(bool love, int value);

    void updateParam(int value);
    void updateParam(CharacterData* character);
    void setButtonEnable(bool enabled); // the change button

protected:
    virtual void createButton();
    virtual void resetUi();

private:
    bool isLove() const { return param_ == CHANGE_LOVE; }
    int getValue() const;
    NodeHandle getPanel() const;
    void addLimitLine(Node* shape, Size size);
    void onBtnClicked();
    void onHelpBtnClicked();

    HeldSheet sheet_{"image/ui/chart.plist"};
    CHANGE_PARAM param_ = CHANGE_LOVE;
    RefPtr<CharacterData> character_;
    ChartManager::ChartConquestState state_ = ChartManager::NOT_CONQUERED;
    bool withButtons_ = false;
    bool fromOpeningPosition_ = false;
    int targetPercent_ = 0;
    RefPtr<Label> valueLabel_;
    RefPtr<ProgressTimer> bar_;
};
