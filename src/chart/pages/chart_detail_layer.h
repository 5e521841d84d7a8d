#pragma once

#include "chart/missions/chart_status_bar.h"
#include "chart/pages/chara_page.h"
#include "data/records/story.h"
#include "game_ui/love_ruvo/chart_param_detail.h"

// A character's name and silhouette; his LOVE and RUVO when he can be conquered; and his missions when the
// player is on his route.
class ChartDetailLayer : public CharaPage {
public:
    // Null without the character's master record or view.
    static ChartDetailLayer* create(CharacterData* character, CharaInfo* chara, CharaViewInfo* view, RouteInfo* route,
                                    ChartManager::ChartConquestState state, int conquestPer) {
        return createObject<ChartDetailLayer>(character, chara, view, route, state, conquestPer);
    }
    ~ChartDetailLayer() override;
    bool init(CharacterData* character, CharaInfo* chara, CharaViewInfo* view, RouteInfo* route,
              ChartManager::ChartConquestState state, int conquestPer);
    using CharaPage::init;

    void updateParam(CharacterData* character);
    void resetConquestPer(int percent);
    void setVisibleBackBtn(bool visible);

protected:
    void createButton() override;
    void resetUi() override;

private:
    void showSilhouette();
    void addGauges(CharacterData* character, ChartManager::ChartConquestState state);
    void addMissions(int conquestPer);

    RefPtr<ChartParamDetail> loveGauge_, ruvoGauge_;
    RefPtr<ChartStatusBar> statusBar_;
    RefPtr<Texture> silhouette_;
};
