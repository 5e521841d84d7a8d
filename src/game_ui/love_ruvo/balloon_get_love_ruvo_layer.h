#pragma once

#include "data/records/chara.h"
#include "game_ui/balloon/balloon_get_layer.h"

// The look in which a character was last seen; the earliest for one who hasn't appeared. Null for a character
// without any.
CharaViewInfo* findLatestCharaView(int charaId);

// A character's LOVE has risen or his RUVO has fallen. The item id is the character.
class BalloonGetLoveRuvoLayer : public BalloonGetLayer {
public:
    bool initWithBalloonItemData(BalloonItemData* reward) override;

    virtual void setCloseBtnEnabled(bool enabled);

protected:
    std::string getXMLFileName() override;
    void createMenuItems() override;
    virtual const CharaViewInfo* getFigureView() const { return findLatestCharaView(itemId_); }
    void createDialog() override;
    void createDialog(const std::string& text) override;
    using BalloonGetLayer::createDialog;
    void createMissionClearEffect() override;
    virtual void initVoiceFile();
    virtual void createRemarkAndAnimation();

    bool isLove() const;
    int getMissionCondType() const;

private:
    void showCharaIcons();
    void showFigure();

    std::string voiceFile_;
};
