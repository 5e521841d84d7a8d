/*
 * Builds the header with its money counters and plus buttons, the footer with the main buttons,
 * route ribbon, caption and running notices, and the home screen's animated background. Both bars
 * play a layout, find its panels by name and put labels and menu items into them; their other
 * methods rely on what init() made. Home, shop and story are reached through leaveFor(), which
 * first hands in collected caravan data. Tutorial steps are compared as ordered numbers and lock
 * buttons through lock().
 */
#include "app/base_bars.h"

#include "app/base_scene.h"
#include "data/sql_handler.h"
#include "manager/caravan/balloon_manager.h"
#include "manager/caravan/caravan_manager.h"
#include "manager/item_manager.h"
#include "manager/scenario_manager.h"
#include "resource/cpk_manager.h"
#include "resource/event_names.h"
#include "rules/chapter.h"
#include "ui/draw_manager.h"
#include "ui/enviroment_utils.h"
#include "ui/layers/dialog.h"
#include "ui/look.h"
#include "ui/screens.h"

#include <algorithm>

namespace {

constexpr const char* kJemButton = "b_plusjem_set";
constexpr const char* kCharinButton = "b_pluscharin_set";

// Shows one layer of the button and hides its others.
void showLook(NodeHandle button, const char* look) { button->setVisibleLayerOnly(look, true); }

// What lies behind the bar isn't touched through it, the place of the present screen's button included.
void holdBackTouches(Node* panel) {
    constexpr float kBarHeight = 110;
    // Far below the buttons in the same panel, so that they get a touch first and the ground takes
    // only what misses them.
    constexpr int kBehindTheButtons = -1000;
    if (!panel) return;
    auto* ground = createObject<Widget>();
    ground->setAnchorPoint(Anchor::kBottomLeft);
    ground->setContentSize(Size(640, kBarHeight));
    ground->setPosition(0, -1136);
    ground->setTouchEnabled(true);
    panel->addChild(ground, kBehindTheButtons);
}

// True from the start up to the read prologue and again at two single steps; other steps lock
// nothing by this rule.
bool locksAllButOne(int step) {
    return step <= STEP_PROLOGUE_READ || step == STEP_CHARIN_NEEDED || step == STEP_FIRST_VISITORS;
}

} // namespace

bool BaseUIBaseLayer::init(SCENE_TYPE sceneType) {
    if (!BaseLayer::init()) return false;
    sceneType_ = sceneType;
    return true;
}

// The look is set last, so that the locked layer is the only one left showing.
void BaseUIBaseLayer::lock(NodeHandle panel, const std::string& name) {
    setButtonEnabled(panel, name, menu_, false);
    showLook(panel->getNode(name), ButtonLook::kLocked);
}

// ---- header -------------------------------------------------------------------------------------------------------

bool BaseTopUILayer::init(SCENE_TYPE sceneType) {
    if (!BaseUIBaseLayer::init(sceneType)) return false;
    playLayout("image/ui/Base/BaseTop.xml");
    createMenu();
    addPlusButton(kJemButton, [this](Ref* sender) { onPlusJemBtnClicked(sender); });
    addPlusButton(kCharinButton, [this](Ref* sender) { onPlusCharinBtnClicked(sender); });
    // Both counters must exist before refresh(), which writes to them without a test.
    charin_ = addCounter(210);
    jem_ = addCounter(470);
    refresh();
    return true;
}

NodeHandle BaseTopUILayer::buttonPanel() const { return actor_->getNode("panel_top_set2"); }

void BaseTopUILayer::addPlusButton(const char* name, Handler clicked) {
    makeButton(buttonPanel(), name, menu_, createMenuCallBack(BUTTON_ADD_MONEY, std::move(clicked), false), true, true);
}

Label* BaseTopUILayer::addCounter(float x) {
    Label* counter = DrawManager::getInstance()->createLabel("", 20, kTextColor, TextHAlignment::LEFT, kFontFile);
    counter->setAnchorPoint(Anchor::kBottomLeft);
    counter->setPosition(x, 1075);
    addChild(counter);
    return counter;
}

// The counters don't follow the wallet by themselves; after a purchase somebody has to call this,
// as the jem shop's callback does.
void BaseTopUILayer::refresh() {
    const auto* wallet = ItemManager::getInstance();
    charin_->setString(EnviromentUtils::convertCommaSeparatedNumber(wallet->getCharin()));
    jem_->setString(EnviromentUtils::convertCommaSeparatedNumber(wallet->getAllJem()));
}

void BaseTopUILayer::onPlusJemBtnClicked(Ref*) {
    // The shop hangs in the running scene and not in this bar, so its callback holds the bar until
    // the shop lets go of it.
    const RefPtr<BaseTopUILayer> self = this;
    Node* shop = screens().jemShop([self] { self->refresh(); });
    Director::getInstance()->getRunningScene()->addChild(shop, BaseScene::kPopupZ);
    Stage::dispatch(Events::kShowJemShop);
}

// Inside the screen, so that the purchase dialog and the screen's messages come to lie over the page.
void BaseTopUILayer::onPlusCharinBtnClicked(Ref*) {
    getParent()->addChild(screens().charinShop(), BaseScene::kPopupZ);
    Stage::dispatch(Events::kShowCharinShop);
}

void BaseTopUILayer::setTutorialStep(int step) {
    // Other steps leave the buttons as they are, so a lock set earlier isn't lifted here.
    if (!locksAllButOne(step)) return;
    lock(buttonPanel(), kJemButton);
    lock(buttonPanel(), kCharinButton);
}

// ---- footer -------------------------------------------------------------------------------------------------------

NodeHandle BaseUnderUILayer::buttonPanel() const { return actor_->getNode("panel_under_set"); }

bool BaseUnderUILayer::init(SCENE_TYPE sceneType) {
    if (!BaseUIBaseLayer::init(sceneType)) return false;
    playLayout("image/ui/Base/BaseUnder.xml");
    createMenu();

    const auto makeLabel = [](Node* parent, float x, float y) {
        Label* label = DrawManager::getInstance()->createLabel("", 24, kWhite, TextHAlignment::CENTER, kFontFile);
        label->setAnchorPoint(Anchor::kBottom);
        label->setPosition(x, y);
        if (parent) parent->addChild(label);
        return label;
    };
    const NodeHandle header = actor_->getNode("panel_top_set");
    Node* captionPanel = header->getCCNode("panel_toptxt2");
    route_ = makeLabel(this, 80, 1032);
    caption_ = makeLabel(captionPanel, 245, -16);
    // Both start hidden: setHeaderText() shows the caption's panel, setHeaderNotice() that of the
    // notices.
    header->setVisible("panel_toptxt2", false);
    header->setVisible("panel_toptxt", false);
    // The saved route goes in first. On the map, refresh() below replaces it with the one being
    // read, or leaves it when that is 0.
    setRouteVisible(UserData::getInstance()->getRouteId(), UserData::getInstance()->getChapterNo());
    setBottomPanelVisible(true);
    makeMainButtons();
    refresh();
    // The gauge sits in the caption's panel, so it appears and disappears with the caption.
    if (sceneType == SCENE_CARAVAN && captionPanel) {
        Node* gauge = screens().caravanExpGauge();
        gauge->setPosition(370, 19);
        captionPanel->addChild(gauge);
    }
    return true;
}

void BaseUnderUILayer::makeMainButtons() {
    struct MainButton {
        const char* name;
        bool isHere;
        BUTTON_TYPE clickType;
        void (BaseUnderUILayer::*clicked)(Ref*);
    };
    const MainButton buttons[] = {
        {"b_home_set", sceneType_ == SCENE_HOME, BUTTON_HOME, &BaseUnderUILayer::onHomeBtnClicked},
        {"b_story_set", sceneType_ == SCENE_MAP, BUTTON_STORY, &BaseUnderUILayer::onStoryBtnClicked},
        {"b_caravan_set", sceneType_ == SCENE_CARAVAN || sceneType_ == SCENE_CARAVAN_LAYOUT, BUTTON_CARAVAN_OR_SHOP,
         &BaseUnderUILayer::onCaravanBtnClicked},
        {"b_shop_set", isShop(sceneType_), BUTTON_CARAVAN_OR_SHOP, &BaseUnderUILayer::onShopBtnClicked},
    };
    const NodeHandle panel = buttonPanel();
    holdBackTouches(panel->getCCNode());
    for (const MainButton& button : buttons) {
        // The present screen's button gets a look but no click, and stays out of buttons_, so that
        // neither the tutorial nor setButtonEnabled() touches it.
        if (button.isHere) {
            showLook(panel->getNode(button.name), ButtonLook::kIdle);
            continue;
        }
        // The handler is copied into the lambda, because the table is gone when this method
        // returns.
        const auto clicked = [this, handler = button.clicked](Ref* sender) { (this->*handler)(sender); };
        makeButton(panel, button.name, menu_, createMenuCallBack(button.clickType, clicked, false), true, true);
        buttons_.emplace_back(button.name);
    }
}

void BaseUnderUILayer::refresh() {
    // The map shows the route and chapter being read, the other screens those saved for the user.
    if (sceneType_ == SCENE_MAP) {
        const auto* scenarios = ScenarioManager::getInstance();
        return setRouteVisible(scenarios->getCurrentRouteId(), scenarios->getCurrentChapterNo());
    }
    setRouteVisible(UserData::getInstance()->getRouteId(), UserData::getInstance()->getChapterNo());
}

void BaseUnderUILayer::setBackgroundVisible(bool visible) { actor_->getNode("bg_main")->setVisible(visible); }
void BaseUnderUILayer::setBottomPanelVisible(bool visible) { buttonPanel()->setVisible(visible); }
void BaseUnderUILayer::setHeaderNotice() { actor_->getNode("panel_top_set")->setVisible("panel_toptxt", true); }
// An empty text hides the whole panel and not just the words.
void BaseUnderUILayer::setHeaderText(const std::string& text) {
    caption_->setString(text);
    actor_->getNode("panel_top_set")->setVisible("panel_toptxt2", !text.empty());
}

// ---- ribbon -------------------------------------------------------------------------------------------------------

void BaseUnderUILayer::setRouteVisible(int routeId, int chapterNo) {
    // Route 0 leaves ribbon and text untouched.
    if (routeId == 0) return;
    static constexpr const char* kRibbons[] = {"a0", "a0", "a", "b", "c", "b1", "b2", "c1", "c2"};
    // Route 5 gives b1; a negative number or one past the table falls back on a0 instead of
    // reading outside it.
    const char* kind = routeId > 0 && routeId < int(std::size(kRibbons)) ? kRibbons[routeId] : kRibbons[0];
    // The old ribbon has to go first, or each refresh would lay another over it.
    if (ribbon_) ribbon_->removeFromParent();
    ribbon_ = Sprite::createWithSpriteFrameName(formatText("panel_ribon_%s.png", kind));
    Node* panel = actor_->getFLNode()->getCCNode("panel_top_set");
    if (ribbon_ && panel) {
        ribbon_->setAnchorPoint(Anchor::kBottomLeft);
        panel->addChild(ribbon_);
    }
    // Any one of three is enough: the ending chapter, a user who has finished, or the last
    // character chapter once the ending is due.
    const bool atTheEnd =
        chapterNo == rules::kEndingChapter || UserData::getInstance()->getIsEnded() >= 1 ||
        (chapterNo == rules::kLastCharacterChapter && ScenarioManager::getInstance()->isEndingState());
    // Chapter 0 is tested first, so the prologue is named as such even for a user who has
    // finished. Chapter 3 gives 第 3 章.
    route_->setString(chapterNo == 0 ? "プロローグ" : atTheEnd ? "E N D" : formatText("第 %d 章", chapterNo));
}

// ---- the four main screens ------------------------------------------------------------------------------------------

void BaseUnderUILayer::leaveFor(std::function<void()> goOn, Ref* button, float delay) {
    // With caravan data waiting, goOn is handed to the request and the delay plays no part.
    // Otherwise it runs as an action, even with a delay of 0, so the scene isn't replaced in the
    // middle of the click. The action hangs on the pressed button, or on the bar when the sender
    // isn't a node, and is lost if that is removed first.
    Stage::dispatch(Events::kCaravanPause);
    if (CaravanManager::getInstance()->existCollectData()) {
        BalloonManager::getInstance()->callAddBalloonPtAndCollectvisitorAPI(std::move(goOn), LoadingLayer::show());
        return;
    }
    auto* pressed = dynamic_cast<Node*>(button);
    (pressed ? pressed : this)
        ->runAction(Sequence::create(DelayTime::create(delay), CallFunc::create(std::move(goOn))));
}

void BaseUnderUILayer::onHomeBtnClicked(Ref* sender) {
    leaveFor([] { EnviromentUtils::replaceScene(screens().home()); }, sender, 0);
}

void BaseUnderUILayer::onShopBtnClicked(Ref* sender) {
    leaveFor([] { EnviromentUtils::replaceScene(screens().shop(SCENE_SHOP_TOP, 0, SCENE_SHOP_TOP)); }, sender, 0.4f);
}

// Doesn't pass through leaveFor(): the manager is in charge of this change of scene.
void BaseUnderUILayer::onCaravanBtnClicked(Ref*) { CaravanManager::getInstance()->transitCaravanScene(); }

void BaseUnderUILayer::onStoryBtnClicked(Ref* sender) {
    // A user who has finished gets no map, only the hint on how to begin again.
    if (UserData::getInstance()->getIsEnded() >= 1) return showHowToStartAgain();
    leaveFor(
        [] {
            // Asked when the change takes place and not at the click, since a request may have run
            // in between.
            auto* scenarios = ScenarioManager::getInstance();
            if (scenarios->isEndingState()) scenarios->goToEndingScene();
            else EnviromentUtils::replaceScene(screens().map(true, true));
        },
        sender, 0);
}

void BaseUnderUILayer::showHowToStartAgain() {
    Dialog* dialog = Dialog::createWithTitle("新しくストーリーをはじめるには",
                                             "ホーム画面の「<color=F73170>はじめから</color>」\n"
                                             "を選択してください。\n"
                                             "<color=8552BA>※今まで読んだストーリーは\n"
                                             "コレクションから読むことができます。</color>",
                                             DIALOG_OK, TextHAlignment::CENTER, true, kTextColor, kTextColor);
    if (dialog) Director::getInstance()->getRunningScene()->addChild(dialog, BaseScene::kPopupZ);
}

// ---- tutorial -------------------------------------------------------------------------------------------------------

void BaseUnderUILayer::setTutorialStep(int step) {
    // From this step on everything is opened. Earlier steps only add locks; they never take one
    // away.
    if (step >= STEP_FEVER) return setButtonEnabled(true);
    for (const std::string& name : buttons_) {
        const bool isCaravan = name == "b_caravan_set";
        // The caravan button has a rule of its own: it is free once STEP_HOME has passed, even at
        // the later steps that lock the others.
        if (isCaravan ? step <= STEP_HOME : locksAllButOne(step)) lock(buttonPanel(), name);
    }
}

void BaseUnderUILayer::setButtonEnabled(bool enabled) {
    for (const std::string& name : buttons_) {
        setButtonEnabled(buttonPanel(), name, menu_, enabled);
        // Disabling leaves the look alone; lock() is what shows the locked one.
        if (!enabled) continue;
        const NodeHandle button = buttonPanel()->getNode(name);
        // Undoes lock(), which hid every layer but the locked one, so both tap and idle have to be
        // shown again.
        button->setVisible(ButtonLook::kLocked, false);
        button->setVisible(ButtonLook::kTap, true);
        button->setVisible(ButtonLook::kIdle, true);
    }
}

// ---- notices --------------------------------------------------------------------------------------------------------

namespace {

// Notices come and go at the ends of their band, not at those of the screen.
Node* addTickerWindow(Node* panel) {
    constexpr float kLeftEnd = 44, kRightEnd = 24, kHeight = 100;
    // For a panel 600 wide the band is 600 - 44 - 24 = 532, with its middle at 44 + 266 = 310. The
    // window itself stays at the panel's origin, so labels in it use the panel's coordinates.
    const float width = panel->getContentSize().width - kLeftEnd - kRightEnd;
    Sprite* stencil = EnviromentUtils::createBlankSpriteWithSize(Size(width, kHeight));
    stencil->setPosition(kLeftEnd + width / 2, 0);
    Node* window = ClippingNode::create(stencil);
    panel->addChild(window);
    return window;
}

} // namespace

// Adds its window and labels to those already there, so it should run once for each bar.
void BaseUnderUILayer::setNoticeLabels() {
    static constexpr float kLetter = 22, kStart = 500, kShortestWay = 500;
    RecordList<NotificationInfo> notices;
    SQLHandler::getNoticeData(&notices);
    Node* panel = actor_->getNode("panel_top_set")->getCCNode("panel_toptxt");
    // Without notices or panel, update() is never scheduled from here.
    if (notices.empty() || !panel) return;

    int longest = 0;
    for (const auto& notice : notices) {
        longest = std::max(longest, EnviromentUtils::countCharNumber(notice->getDetail().c_str()));
    }
    // The distance between two starts, by the longest notice so that none runs into the next: 20
    // letters would need 440 and get 500, 40 letters get 880.
    const float way = std::max(kShortestWay, kLetter * static_cast<float>(longest));
    Node* window = addTickerWindow(panel);
    for (size_t i = 0; i < notices.size(); ++i) {
        Label* label = DrawManager::getInstance()->createLabel(notices[i]->getDetail(), kLetter, kWhite,
                                                               TextHAlignment::LEFT, kFontFile);
        label->setAnchorPoint(Anchor::kBottomLeft);
        label->setPosition(kStart + way * static_cast<float>(i), -11);
        window->addChild(label);
        notices_.emplace_back(label);
    }
    const float last = static_cast<float>(notices.size() - 1);
    // Three notices of up to 40 letters start at 500, 1380 and 2260; one that has passed -880 goes
    // back to 2260. With one or two it goes back to 880.
    wrapTo_ = notices.size() > 2 ? last * way + kStart : way;
    // By then even the longest notice, at 22 a letter, has left the band on the left.
    leftLimit_ = -kLetter * static_cast<float>(longest);
    scheduleUpdate();
}

// Moves each notice 5 to the left per frame, whatever time has passed, so the speed follows the
// frame rate. Each one goes back on its own.
void BaseUnderUILayer::update(float) {
    for (const auto& notice : notices_) {
        const float x = notice->getPositionX();
        notice->setPositionX(x < leftLimit_ ? wrapTo_ : x - 5);
    }
}

// ---- home background ------------------------------------------------------------------------------------------------

bool BaseBackLayer::init() {
    if (!Layer::init()) return false;
    if (Sprite* sky = XSprite::create(kSky)) {
        sky->setPosition(320, 568);
        addChild(sky);
    }
    // The animation hangs on a node in the middle of the 640 by 1136 layout, which becomes its
    // origin.
    Node* middle = Node::create();
    middle->setPosition(320, 568);
    addChild(middle);
    static constexpr const char* kAnimation = "image/ui/home_haikeiF.xml";
    auto* actors = FlashMotion::getActorManager();
    actors->loadFile(kAnimation);
    actor_ = actors->createActor(kAnimation, middle, true);
    // A missing animation doesn't make the layer fail; the sky alone remains.
    if (!actor_) return true;
    actor_->setIsAutoCacheDelete(true);
    actor_->play("main");
    return true;
}
