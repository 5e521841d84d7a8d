#pragma once

#include "chart/pages/chara_page.h"
#include "game_ui/visitor_icon.h"

// A character's birthday, food and story, over the scene's shade. Closed, it takes the shade along.
class ChartProfileLayer : public CharaPage {
public:
    // Null without the character's master record or view.
    static ChartProfileLayer* create(CharaInfo* chara, CharaViewInfo* view, bool withFadeIn) {
        return createObject<ChartProfileLayer>(chara, view, withFadeIn);
    }
    bool init(CharaInfo* chara, CharaViewInfo* view, bool withFadeIn);
    using CharaPage::init;

protected:
    void createButton() override;
    void resetUi() override;

private:
    void close();

    RefPtr<VisitorIcon> figure_;
};
