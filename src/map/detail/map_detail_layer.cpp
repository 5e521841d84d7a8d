/*
 * Shows one story's details over the zoomed map: title, mission, alert, conditions and buttons.
 * `init` stores what the map found out about the story, loads the layout with everything visible,
 * and then lets each step hide or fill its own part. The state is fixed at that point: `open_`
 * decides on name and go button, `read_` on replay, and `unmet_` on the locks. The buttons carry
 * out nothing themselves; after the press they send an event for the map to act on.
 */
#include "map/detail/map_detail_layer.h"

#include "data/sql_handler.h"
#include "manager/item_manager.h"
#include "manager/scenario_manager.h"
#include "manager/stage.h"
#include "map/dialogs/condition_dialog.h"
#include "map/locks/story_lock.h"
#include "map/map_drawing.h"
#include "map/map_lessons.h"
#include "resource/event_names.h"
#include "ui/draw_manager.h"
#include "ui/run_after.h"

#include <algorithm>

namespace {

// Left edges of the three places for conditions, 100 apart; icons and buttons are placed relative
// to them.
constexpr float kSlotsX[] = {184, 284, 384};

// For a LOVE condition of 50 with kAtLeast the first line ends in "50以上", and the second gives the
// player's present value.
std::string describeAffection(const ScenarioProceedInfo* condition) {
    static const std::map<int, const char*> kComparisons = {
        {rules::kLess, "未満"}, {rules::kAtMost, "以下"}, {rules::kAtLeast, "以上"}, {rules::kMore, "超過"}};
    const bool isLove = StoryLock::getKind(condition) == StoryLock::Kind::LOVE;
    const RefPtr<CharaViewInfo> view = CharaViewInfo::create();
    SQLHandler::getCharaViewInfo(condition->getCondVal1(), view);
    std::string text =
        formatText(isLove ? "%sの<color=F73170>LOVE度</color> %d" : "%sの<color=8552BA>RUVO度</color> %d",
                   view->getNickname().c_str(), condition->getCondVal2());
    // With an unknown comparison the number stands without a word after it.
    if (kComparisons.contains(condition->getCondVal3())) text += kComparisons.at(condition->getCondVal3());
    return text + formatText("\n現在 : %d", StoryLock::getCurrentValue(condition));
}

std::string describe(const ScenarioProceedInfo* condition) {
    // All kinds but KEY land here; OTHER has no icon and thus no button, so its text isn't asked
    // for.
    if (StoryLock::getKind(condition) != StoryLock::Kind::KEY) return describeAffection(condition);
    const ItemInfo* item = ItemManager::getInstance()->getItemInfo(condition->getCondVal1());
    return formatText("「%s」を獲得する", nameOf(item).c_str());
}

// Null for a condition that has no picture.
Sprite* makeConditionIcon(const ScenarioProceedInfo* condition, Vec2 position, std::set<int>* itemsShown) {
    switch (StoryLock::getKind(condition)) {
    case StoryLock::Kind::LOVE: return makeSprite("parts_love_full.png", position, Anchor::kMiddle, 0.6f);
    case StoryLock::Kind::RUVO: return makeSprite("parts_ruvo_full.png", position, Anchor::kMiddle, 0.6f);
    case StoryLock::Kind::KEY: break;
    case StoryLock::Kind::OTHER: return nullptr;
    }
    const ItemInfo* item = ItemManager::getInstance()->getItemInfo(condition->getCondVal1());
    // `insert` reports false for an item already drawn, so two conditions on the same item show
    // one icon, and the second one's slot stays empty.
    if (!item || !itemsShown->insert(item->getItemId()).second) return nullptr;
    if (item->getItemType() == rules::kKeyItem) return makeSprite("parts_key.png", position, Anchor::kMiddle, 0.5f);
    return makeSprite(item->getIconImgFile(), position, Anchor::kMiddle, 0.28f);
}

} // namespace

// `unmet` runs parallel to the exposed conditions of the story: entry 0 belongs to the first of
// them, and so on.
bool MapDetailLayer::init(int storyId, MapInfo* place, bool open, bool closed, const std::vector<bool>& unmet) {
    if (!MapUILayer::init(LAYER_NONE)) return false;
    storyId_ = storyId;
    place_ = place;
    open_ = open;
    closed_ = closed;
    unmet_ = unmet;
    read_ = ScenarioManager::getInstance()->checkAlreadyRead(storyId);

    actor_ = createActor("image/ui/Map/StoryZoom.xml");
    actor_->play("Zoom");
    mainNode_ = actor_->getFLNode();
    // Has to come before the steps below, which hide what this story doesn't need; afterwards it
    // would undo them.
    mainNode_->setVisibleLayerAll(true);

    showMapDetailInfo();
    showMissionInfo();
    showAlert();
    showConditionInfo();
    createMenuItems();
    return true;
}

// ---- what it tells ------------------------------------------------------------------------------

void MapDetailLayer::showMapDetailInfo() {
    static constexpr float kIconWidth = 48;
    const NodeHandle bar = mainNode_->getNode("zoom_title");
    // The layout's own icons are hidden because the needed ones are added anew, side by side
    // without a gap.
    bar->setVisible("icon_speak_w", false);
    bar->setVisible("icon_camera_w", false);
    const auto* scenarios = ScenarioManager::getInstance();
    const StoryInfo* story = scenarios->getCurrentStoryInfo(storyId_);
    // A story outside the loaded chapter keeps an empty title bar.
    if (!story || !scenarios->getCurrentScenarioInfo(storyId_)) return;

    float iconsWidth = 0;
    const auto addIcon = [&](const char* frame) {
        // The first icon stands at x -244, a second one at -196; a lone camera icon takes the
        // first place.
        putOn(bar->getCCNode(), makeSprite(frame, Vec2(iconsWidth - 244, 22)));
        iconsWidth += kIconWidth;
    };
    if (story->getIsVoice()) addIcon("icon_speak_w.png");
    if (story->getIsStill()) addIcon("icon_camera_w.png");

    // The place's name is kept back until the story is open; its number is shown anyway.
    const std::string name = open_ ? nameOf(place_.get()) : "？？？";
    // Centres the title in what the icons leave free: on a bar 500 wide with one icon x is 274
    // instead of 250.
    const Vec2 position((iconsWidth + sizeOf(bar->getCCNode()).width) / 2, 10);
    putOn(bar->getCCNode(),
          makeTaggedLabel(formatText("%d話 %s", storyId_ % 100, name.c_str()), 22, kWhite, Anchor::kMiddle, position));
}

void MapDetailLayer::showMissionInfo() {
    static const std::map<int, std::string> kStars = {
        {1, "icon_star_b1"}, {2, "icon_star_b2"}, {3, "icon_star_c1"}, {4, "icon_star_c2"}};
    const MissionInfo* mission = ScenarioManager::getInstance()->getCurrentMissionInfo(storyId_);
    const NodeHandle band = mainNode_->getNode("chart_mission");
    band->setVisible(mission != nullptr);
    if (!mission) return;

    putOn(band->getCCNode(), makeTaggedLabel(mission->getName(), 26, kWhite, Anchor::kBottomLeft, Vec2(130, 16)));
    // A mission of a character outside 1 to 4 gets the star of character 1, so that one star is
    // visible in any case.
    const int charaId = kStars.contains(mission->getCharaId()) ? mission->getCharaId() : kStars.begin()->first;
    for (const auto& [whose, star] : kStars) band->setVisible(star, whose == charaId);
}

void MapDetailLayer::showAlert() {
    mainNode_->setVisible("parts_alert", !open_);
    if (open_) return;
    // A closed story can't be read, while one that is merely not open can't be read yet.
    const char* text = closed_ ? "この話は読めません" : "この話はまだ読めません";
    putOn(mainNode_->getCCNode("parts_alert"), makeTaggedLabel(text, 26, kWhite, Anchor::kMiddle, Vec2(340, 24)));
}

void MapDetailLayer::showConditionInfo() {
    const std::vector<ScenarioProceedInfo*> conditions = StoryLock::getExposedConditions(storyId_);
    mainNode_->setVisible("puw_jouken", !conditions.empty());
    // These pictures in the layout are only placeholders; the real icons are drawn per condition
    // below.
    for (const char* sample : {"parts_panel_xcard", "parts_panel_ruvo", "parts_panel_heart"})
        mainNode_->setVisible(sample, false);
    mainNode_->getNode("icon_jouken_blank")->setVisibleLayerAll(false);

    Menu* menu = Menu::create();
    menu->setAnchorPoint(Anchor::kBottomLeft);
    menu->setPosition(0, 0);
    // Shared by all slots, so that an item asked for twice is drawn once.
    std::set<int> itemsShown;
    // The shortest of the three sets the limit: five conditions with five flags draw three, and a
    // flag list that is too short is never read past its end.
    for (size_t slot = 0; slot < std::min({conditions.size(), unmet_.size(), std::size(kSlotsX)}); ++slot) {
        if (MenuItem* item = showCondition(conditions[slot], kSlotsX[slot], unmet_[slot], &itemsShown))
            menu->addChild(item);
    }
    putOn(mainNode_->getCCNode("puw_jouken"), menu);
}

// Gives the button that explains it; null when nothing is drawn.
MenuItem* MapDetailLayer::showCondition(ScenarioProceedInfo* condition, float x, bool unmet,
                                        std::set<int>* itemsShown) {
    Sprite* icon = makeConditionIcon(condition, Vec2(x + 26, 156), itemsShown);
    // Checked before anything is drawn, so a condition without picture leaves no empty frame
    // behind.
    if (!icon) return nullptr;
    Node* panel = mainNode_->getCCNode("puw_jouken");
    putOn(panel, makeSprite("icon_jouken_blank.png", Vec2(x + 26, 159)));
    putOn(panel, icon);
    // Love and ruvo show the value asked for on their icon; for a key item the picture says
    // enough.
    if (StoryLock::getKind(condition) != StoryLock::Kind::KEY) {
        const std::string value = std::to_string(condition->getCondVal2());
        putOn(panel, makeTaggedLabel(value, 28, kWhite, Anchor::kMiddle, Vec2(x + 26, 144)));
    }
    if (unmet) putOn(panel, makeSprite("icon_rock.png", Vec2(x - 25, 154), Anchor::kBottomLeft, 0.7f));

    // One square serves as both normal and pressed look, since the visible icon lies on the panel
    // and not in the button.
    Sprite* area = DrawManager::getInstance()->createSprite(80, 80, kWhite, 0, 0, nullptr);
    // The RefPtr keeps the condition alive as long as the button, because its text is composed
    // only at the tap.
    auto* button = MenuItemSprite::create(
        area, area, [condition = RefPtr(condition)](Ref*) { showConditionDialog(describe(condition)); });
    button->setName("condition");
    button->setAnchorPoint(Anchor::kBottomLeft);
    button->setPosition(x, 104);
    return button;
}

// ---- buttons ------------------------------------------------------------------------------------

void MapDetailLayer::createMenuItems() {
    createMenu();
    mainNode_->setVisible("b_susumu_set", false);
    // The layout holds two pairs of buttons: replay and back for a story that has been read, go
    // and back for the others.
    for (const char* name : {"b_replay_set", "b_modoru_m_set"}) mainNode_->setVisible(name, read_);
    for (const char* name : {"b_susumu2_set", "b_modoru_set"}) mainNode_->setVisible(name, !read_);
    // A read story shows no lock, even if a condition is unmet now.
    mainNode_->setVisible("icon_rock2", !read_ && std::ranges::count(unmet_, true) > 0);

    if (read_) {
        addDetailButton("b_replay_set", BUTTON_REPLAY, &MapDetailLayer::onReplayBtnClicked);
        addDetailButton("b_modoru_m_set", BUTTON_CLOSE, &MapDetailLayer::onBackBtnClicked);
        return;
    }
    createGoButton();
    // The lessons can forbid going back from this story; the button then stays in sight with its
    // locked look and gets no callback.
    if (MapLessons::isBackBtnEnable(storyId_))
        addDetailButton("b_modoru_set", BUTTON_CLOSE, &MapDetailLayer::onBackBtnClicked);
    else mainNode_->getNode("b_modoru_set")->setVisibleLayerOnly(ButtonLook::kLocked, true);
}

void MapDetailLayer::createGoButton() {
    const NodeHandle button = mainNode_->getNode("b_susumu2_set");
    if (const ScenarioInfo* scenario = ScenarioManager::getInstance()->getCurrentScenarioInfo(storyId_)) {
        // An open story's price goes on the tap layer, since the idle one is hidden below; on a
        // locked button it goes on the button itself, outside its looks.
        putOn(open_ ? button->getCCNode(ButtonLook::kTap) : button->getCCNode(),
              makeTaggedLabel(std::to_string(scenario->getSubscriptionVal()), 22, kWhite, Anchor::kBottomLeft,
                              Vec2(90, 0)));
    }
    // The locked look is all it gets: no callback is attached, so a tap can't start the story.
    if (!open_) return button->setVisibleLayerOnly(ButtonLook::kLocked, true);
    addDetailButton("b_susumu2_set", BUTTON_GO_ON, &MapDetailLayer::onGoBtnClicked);
    button->setVisible(ButtonLook::kIdle, false); // it would hide the price
}

void MapDetailLayer::addDetailButton(const std::string& name, BUTTON_TYPE type, void (MapDetailLayer::*clicked)(Ref*)) {
    // Binds the handler to this layer, so the button must not outlive it.
    mainNode_->makeButton(name, menu_, createMenuCallBack(type, std::bind_front(clicked, this), false));
}

void MapDetailLayer::onReplayBtnClicked(Ref*) {
    // Waits for the press to be seen. Replay and go send the same event, so the receiver can't
    // tell from it which of the two was tapped.
    runAfter(this, kPressTime, [] { Stage::dispatch(Events::kMapGoAdventureCheck); });
}

void MapDetailLayer::onGoBtnClicked(Ref*) {
    runAfter(this, kPressTime, [] { Stage::dispatch(Events::kMapGoAdventureCheck); });
}

void MapDetailLayer::onBackBtnClicked(Ref*) {
    // Leaves this layer in place; taking it away is up to whoever receives the event.
    runAfter(this, kPressTime, [] { Stage::dispatch(Events::kMapShowTop); });
}
