#pragma once

#include "app/base_scene.h"
#include "data/records.h"
#include "resource/sprite_frame_cache_manager.h"
#include "rules/tutorial_step.h"
#include "ui/layers/spotlight.h"

#include <functional>
#include <list>
#include <vector>

class CaravanCharaLayer;
class CaravanMenuLayer;
class CaravanTopUILayer;
class CaravanVisitor;
class Dialog;
class LoveRuvoChanceSequencer;
class MagicLayer;
class TutorialLayer;
class WebApi;

// The daily game. The caravan either runs or is paused: whatever opens over it pauses it, and whatever closes
// resumes it, directly or by "caravan_pause" and "caravan_resume". A resume first shows the next thing that waits.
//
// Entered through `CaravanManager::transitCaravanScene`. Its parts lie beside what they show:
// visitors/, magic/, panels/ and chance/ each have a caravan_scene_*.cpp; the lessons are in
// caravan_scene_tutorial.cpp.
class CaravanScene : public BaseScene {
public:
    enum Tag {
        kCardTag = 0,
        kQuestionTag = 2, // about a letter, or an extension
        kCutInTag = 3,
        kDialogTag = 4, // one at a time; a resume removes it
        kPieceDialogTag = 6,
        kTutorialTag = 7,
        kSpotlightTag = 9,
        kFingerTag = 10,
    };

    static Scene* createScene();
    static CaravanScene* of(const Node* child) { return dynamic_cast<CaravanScene*>(child->getParent()); }
    CaravanScene();
    ~CaravanScene() override;

    SCENE_TYPE getSceneType() const override { return SCENE_CARAVAN; }
    void onEnterTransitionDidFinish() override;

    void pauseCaravan(bool modal); // modal: nothing can be touched
    void resumeCaravan();
    void pauseIconAll();
    void resumeIconAll();
    void setCaravanLevelText(int level);

    // ---- asked for by its layers -----------------------------------------------------------------
    void zoomOutCaravan(bool instant);
    void showCaravanDataLayer();
    int getShowBalloonSelectDialog(bool includeLoveRuvo) const; // the balloon to offer, or 0
    void showBalloonSelectDialog(int balloonId);
    void showMagicAppearEffect(const std::vector<int>& places); // 1: the magic that charges
    void timeOutBalloon(int balloonId);
    void createBalloonGetLayer();
    void tutorialStepC01(Dialog* levelUpDialog);
    void tutorialStepC06();

    // ---- the LOVE x RUVO chance ------------------------------------------------------------------
    // Actions to run on this scene. The first plays one character's chance: `responseOkFunc`, which may be empty,
    // learns that the server has taken his pieces, and `endFunc` comes however it ends. The second brings the
    // street back.
    CallFunc* createMiniGameFunc(int charaId, std::function<void()> endFunc, std::function<void(int)> responseOkFunc);
    CallFunc* createMiniGameEndFunc(std::function<void()> endFunc);

private:
    enum Z { kWorldZ = 3, kControlsZ = 4, kIconZ = 5 };
    enum class HeaderShop { NONE, CHARIN, JEM };

    bool initMasterData() override;
    void initializeOnEnter() override;
    void startMusic() const override;
    void createWorld();
    void createCustomEventListeners() override;
    void openForBusiness();
    void showMessagePopup(const std::string& message) override;
    void enterForeground() override;

    bool showNextPending();
    void runCaravan();
    bool resumeMagic();
    void setControlsVisible(bool visible);               // top layer, magic, menu and the footer's buttons
    void showDialog(Node* dialog, int tag = kDialogTag); // resumes when there is none

    // ---- visitors --------------------------------------------------------------------------------
    void collectCharin(CaravanVisitor* visitor);
    void growHeart(CaravanVisitor* visitor);
    void showNewVisitorWindow(int visitorId);
    void showUniqueCharaCutIn(CaravanVisitor* visitor);
    virtual void showVisitorItemDrop();
    virtual void dropVisitorItem(CaravanVisitor* visitor);
    void showDroppedCard(int cardId);
    void onDroppedCardEnd();
    void showDroppedPiece(CaravanVisitor* visitor);
    void showVisitorLevelUpDialog();
    void proposeLetter(const VisitorInfo* visitor);

    // ---- magic -----------------------------------------------------------------------------------
    void chargeHeart(bool isFull);
    void announceBalloon(std::function<void()> then);
    void shadeForBalloonDialog(int shadePercent);
    void openBalloonDialog(int balloonId, int shadePercent);
    void showLoveRuvoBalloonSelectDialog(CaravanVisitor* visitor);
    void onMagicTapped(int balloonId);
    void showBalloonDetailDialog(int balloonId);
    void changeMagic(int balloonId);
    void changeMainBalloon(int balloonId);
    void showTimeOutBalloonDialog(int balloonId);
    void castMagic();

    // ---- panels ----------------------------------------------------------------------------------
    void showFeverDialog();
    void dispatchCommonMenuRefresh() override;
    void showFever();
    void onShopOpened(HeaderShop shop);
    void onShopClosed(HeaderShop shop);
    void showTenantDetail(int tenantId) override;
    void showDecoDetail(int index) override;
    void closeTenantDetail() override { resumeCaravan(); }

    // ---- chance ----------------------------------------------------------------------------------
    struct RunningChance;
    void playPendingChances(std::function<void()> done);
    void showChancePieces(const RunningChance& chance);
    void showChanceChoice(const RunningChance& chance);
    void showChanceStart(const RunningChance& chance);
    void playChanceGame(const RunningChance& chance);
    void showChanceTimeUp(const RunningChance& chance, int change, int chancePt);
    void reportChanceResult(const RunningChance& chance, int change, int chancePt);
    void showChanceResult(const RunningChance& chance, int change, int newValue, bool atLimit);
    void giveUpChance(const RunningChance& chance);
    void sendChance(const RunningChance& chance, WebApi* request, std::function<void()> then);
    bool addChanceLayer(const RunningChance& chance, Node* layer); // leaves the chance when there is none
    void leaveChance(const RunningChance& chance);

    // ---- lessons ---------------------------------------------------------------------------------
    enum PieceLesson { kPlaceGiver = 1, kSpotlightGiver = 2, kGiverPage = 3, kAwaitSwipe = 4, kPiecePage = 5 };
    enum ChanceLesson { kOverPieces = 1, kOverChoice = 2 };
    void prepareLessons();
    void beginLessons();
    bool isPieceGiverBeingIntroduced() const;
    void proceedTutorial(int step) override;
    void tutorialStep08();
    void tutorialStep09();
    void showFeverPage(int page);
    void pointTowardsFever(int subStep);
    void continueFeverLessonSoon();
    void finishFeverLesson();
    void tutorialStep11();
    void tutorialStep12();
    void tutorialStep13();
    void tutorialStepC02();
    void tutorialStepC03();
    void spotlightNewFan(CaravanVisitor* visitor);
    void tutorialStepC04();
    void tutorialStepC05();
    void tutorialStepC09(int type);
    void placePieceGiver();
    CaravanVisitor* findPieceGiver() const;
    void letPieceGiverBeSwiped();
    void tutorialStepC10(int type, float delay);
    void tutorialStepC11(int page);
    void spotlightVisitor(const CaravanVisitor* visitor, float below, float endScale, std::function<void()> then);
    // `onEnd` runs when the last page has been read and the layer has gone.
    TutorialLayer* createTutorialLayer(TUTORIAL_STEP step, int subStep, Node* background, std::function<void()> onEnd);
    void setPokkelAway(bool away);
    void showAfter(float seconds, TutorialLayer* page);
    void addClippingNode(const std::vector<Spotlight::Hole>& holes, bool swallow, std::function<void()> onSettled);
    void unlockQuestion();

    std::list<HeldSheet> sheets_;
    RecordMap<CaravanTenantInfo> tenantMap_;
    RecordMap<CaravanDecoInfo> decoMap_;
    RecordGroups<CharaViewInfo> charaViewMap_;      // each character's present look
    RecordList<LoveRuvoChanceInfo> chanceInfoList_; // what the taps of the running game are worth
    RefPtr<LoveRuvoChanceSequencer> chanceSequencer_;

    // The tree holds these.
    Layer* worldLayer_ = nullptr;
    Layer* iconLayer_ = nullptr; // coins and hearts
    CaravanCharaLayer* charaLayer_ = nullptr;
    CaravanTopUILayer* topUILayer_ = nullptr;
    CaravanMenuLayer* menuLayer_ = nullptr;
    MagicLayer* magicLayer_ = nullptr;
    Node* chanceTimeUp_ = nullptr; // until the result is there

    int changeMagicBalloonId_ = 0; // not 0: the player is choosing a magic from the list
    int tutorialBalloonId_ = 0;
    bool isPaused_ = false;
    bool isChanceOpen_ = false;              // nothing resumes the caravan under it
    HeaderShop openShop_ = HeaderShop::NONE; // nor under this one
    Lifeline alive_;
};
