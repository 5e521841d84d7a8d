#pragma once

#include "caravan/magic/magic_icon.h"
#include "manager/caravan/balloon_manager.h"
#include "ui/layers/base_layer.h"

#include <set>
#include <string>
#include <vector>

// The upper left corner while the player holds a magic: the one being charged, the mascot who charges it and
// says what it likes, and the list of the others, which drops down.
class MagicLayer : public BaseLayer {
public:
    static MagicLayer* create() { return createObject<MagicLayer>(); }
    bool init() override;
    void update(float dt) override;

    // Brings the icons in line with the balloons. True when it has had the scene play the arrival of new ones, at
    // whose end the caravan resumes.
    bool showMagicLayer(const MagicChange& change);

    // ---- the magic that charges ------------------------------------------------------------------
    // Delayed: it shows when its arrival has played.
    void createMagicIcon(int balloonId, BalloonData::BalloonStatus status, bool delayed);
    float updateChargeGauge(); // gives percent
    void chargeHeartAction();
    void castMagic();
    void timeOutMagic(int balloonId);
    void changeMagic(int, int) {}

    // ---- the mascot ------------------------------------------------------------------------------
    void changeChargeEffect(BalloonInfo* balloon);
    void createMagicTypeComments(BalloonInfo* balloon);
    void setChatString(const std::string& text, float seconds); // 0: until it is hidden
    void setChatVisible(bool visible);
    void setPokkLayerMove(bool moves);
    void setPokkelAway(bool away); // with his bubble; the magic stays

    // ---- the list --------------------------------------------------------------------------------
    void showMagicIconList(float seconds);
    void closeMagicIconList(float seconds);
    void showMagicIconListForChange(); // it stays open until the caravan resumes
    void onListShowButtonClicked(Ref* sender);
    void onListCloseButtonClicked(Ref* sender);
    bool onTouchBegan(Touch* touch, Event* event) override;

private:
    void createMascot();
    void createBubble();
    MenuItem* createArrow(bool closes, Handler clicked);
    void rebuildIcons(float listSeconds);
    bool showNewMagic(const std::set<int>& newIds);
    void removeMainIcon();
    void setMagicVisible(bool visible);
    void stopUntilResumed();

    void updateMascot();
    bool reportExpiredBalloon();
    void showChargeStage(float percent);
    void rotateComments(float dt);

    void listButtonEndFunc(bool opened);
    void showClosedList();
    void showArrow(MenuItem* arrow); // null: neither
    Vec2 arrowPosition() const;

    RefPtr<Node> mascotHolder_; // bobs; carries mascot, charge effect and main icon
    ActorPtr mascot_, chargeEffect_;
    std::string chargeEffectFile_;
    RefPtr<MagicIcon> mainIcon_;
    std::vector<RefPtr<MagicIcon>> listIcons_;
    RefPtr<MenuItem> openArrow_, closeArrow_;
    RefPtr<Node> bubbleHolder_;
    RefPtr<Sprite> bubble_;
    RefPtr<Label> chatLabel_, commentLabel_;
    std::vector<std::string> comments_;
    float commentTimer_ = 0;
    bool shaking_ = false;
    bool listOpen_ = false;
    bool feverShown_ = false;
};
