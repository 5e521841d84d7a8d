#pragma once

#include "chart/picker/change_param_item_list_view.h"
#include "game_ui/love_ruvo/chart_param_detail.h"

// The picker of items that raise a character's LOVE or lower his RUVO, over a shade of its own. Cancelled,
// it removes itself; on the map it sends "map_close_change_loveruvo_layer" first. After a change the scene
// is asked by its events to replace or close it.
class ChangeLoveRuvoLayer : public ChartUILayer {
public:
    // `lockValue`: what a story's lock asks for, or -1. Null without a character or a view.
    static ChangeLoveRuvoLayer* create(CHANGE_PARAM param, CharacterData* character, CharaViewInfo* view,
                                       bool withFadeIn, int lockValue) {
        return createObject<ChangeLoveRuvoLayer>(param, character, view, withFadeIn, lockValue);
    }
    bool init(CHANGE_PARAM param, CharacterData* character, CharaViewInfo* view, bool withFadeIn, int lockValue);
    using ChartUILayer::init;

    void refresh();   // on "chart_refresh_love_ruvo_change" and "map_refresh_love_ruvo_change"
    void updateJem(); // on "common_menu_refresh"
    void releaseScroll();
    void update(float dt) override;

    void fadeOut(std::function<void()> done) override;

protected:
    void createButton() override;
    void resetUi() override;

private:
    Node* getPanel() const { return mainNode_->getCCNode("puw_l"); }
    std::string getValueText(int value) const;
    void createItemList();
    void showUseButton(bool enabled);
    void onCancelBtnClicked();
    void onUseBtnClicked();

    CHANGE_PARAM param_ = CHANGE_LOVE;
    RefPtr<CharacterData> character_;
    RefPtr<CharaViewInfo> view_;
    int openingValue_ = 0;
    int limit_ = 0; // of the chapter
    int lockValue_ = -1;
    struct {
        float start = 0, current = 0, target = 0;
    } shown_; // the value runs to what the chosen items would make of it
    RefPtr<Label> shownLabel_;
    RefPtr<ChartParamDetail> gauge_;
    RefPtr<ChangeParamItemListView> list_;
    RefPtr<ScrollView> listWindow_;
};
