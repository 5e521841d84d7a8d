/*
 * Fills the dialogs that tell what keeps a story locked and offer the ways to open it. Those for
 * one story share a base that keeps the current lock, picks between the item and the gem button,
 * and words the goal by the lock's kind. Further classes handle a key tied to a mission, a list of
 * locked stories, and the notice that all missions are cleared. Each class adds its buttons in
 * createButton and its texts in resetUi, both of which read the current state, so a rebuild shows
 * what has changed since.
 */
#include "map/locks/lock_dialogs.h"

#include "chart/missions/mission_price.h"
#include "manager/chart_manager.h"
#include "manager/condition_manager.h"
#include "manager/item_manager.h"
#include "map/map_drawing.h"
#include "map/map_lessons.h"

#include <algorithm>

using StoryLock::Kind;

namespace {

constexpr const char* kIntroduction = "ストーリーを読むには以下のものが必要です。";
constexpr const char* kCaravanButton = "b_tocvn_set";
constexpr const char* kItemButton = "b_nowclear_set";
constexpr const char* kGemButton = "b_jclear2_set";
constexpr const char* kCloseButton = "b_tojiru_l_set";

// A lock names its character by the id of his plain look.
std::string nicknameOf(int charaId) {
    const CharaViewInfo* view = ChartManager::getInstance()->getCharaViewInfo(charaId);
    return view ? view->getNickname() : "";
}

// Some conditions have no caption.
std::string describe(const ScenarioProceedInfo* lock, const std::string& introduction) {
    const std::string caption = ConditionManager::getInstance()->getCondtionStr(
        lock->getCondType(), lock->getCondVal1(), lock->getCondVal2(), lock->getCondVal3());
    // The introduction only leads up to the caption, so it is dropped along with it.
    return caption.empty() ? "この話はまだ読めません" : introduction + caption;
}

} // namespace

// ---- one story ----------------------------------------------------------------------------------

// What it asked for may be there by now, and another condition left.
void SingleLockDialogLayer::refresh() {
    const int storyId = story_->getStoryId();
    // When the story's conditions are met, the last lock is kept, so that the rebuilt dialog still
    // has one to describe.
    if (!StoryLock::isMet(storyId)) lock_ = StoryLock::getCondition(storyId);
    rebuildUi();
}

void SingleLockDialogLayer::createButton() {
    createMenu();
    addButton(kCaravanButton, BUTTON_TO_CARAVAN, [this] { onGoCaravanBtnClicked(); });
    addButton(kItemButton, BUTTON_UNLOCK, [this] { onChangeJemBtnLockClicked(); });
    addButton(kGemButton, BUTTON_UNLOCK, [this] {
        // The kind is looked up at the click and not when the button is made, because refresh may
        // have put another lock in place.
        getLockKind() == Kind::KEY ? onChangeJemBtnLockClicked() : onChangeJemBtnLoveRuvoLockClicked();
    });
    addButton(kCloseButton, BUTTON_CLOSE, [this] { onCloseBtnClicked(); });
}

// Exactly one of the two buttons is shown: the item button if the player owns an item that changes
// the value in question, else the gem button. KEY and OTHER locks have no such item and so get the
// gem button.
void SingleLockDialogLayer::chooseOpenButton() {
    const Kind kind = getLockKind();
    const auto* items = ItemManager::getInstance();
    const bool hasChangeItem = (kind == Kind::LOVE && items->haveChangeParamItem(CHANGE_LOVE)) ||
                               (kind == Kind::RUVO && items->haveChangeParamItem(CHANGE_RUVO));
    mainNode_->setVisible(kItemButton, hasChangeItem);
    mainNode_->setVisible(kGemButton, !hasChangeItem);
}

// belowTop is the distance from the panel's upper edge. With 130, the goal for LOVE or RUVO stands
// at 130 and the current value at 168, while the single line for a key stands at 138.
void SingleLockDialogLayer::addGoal(const std::string& panel, float belowTop) {
    static constexpr float kOnlyLine = 8, kSecondLine = 38;
    static constexpr float kTextWidth = 516, kLineHeight = 36;
    const auto addAffection = [&](const char* goal) {
        addText(panel, formatText(goal, nicknameOf(lock_->getCondVal1()).c_str(), lock_->getCondVal2()), belowTop, 24);
        addText(panel, formatText("現在：%d", StoryLock::getCurrentValue(lock_)), belowTop + kSecondLine, 20);
    };
    switch (getLockKind()) {
    case Kind::KEY:
        addText(panel, "<color=F73170>カギ</color>を手に入れて<color=F73170>ロックを解除</color>しよう！",
                belowTop + kOnlyLine, 24);
        break;
    case Kind::LOVE:
        addAffection("<color=F73170>%s</color>の<color=F73170>LOVE度</color>を<color=F73170>%d</color>にしよう！");
        break;
    case Kind::RUVO:
        addAffection("<color=F73170>%s</color>の<color=8552BA>RUVO度</color>を<color=8552BA>%d</color>にしよう！");
        break;
    case Kind::OTHER:
        Label* text = addText(panel, describe(lock_, kIntroduction + std::string("\n")), belowTop, 24);
        // Captions vary in length, so this text gets a fixed width to wrap in.
        text->setWidth(kTextWidth);
        text->setLineHeight(kLineHeight);
        break;
    }
}

// A lock that has just fallen starts its story's mission: the buttons wait for that banner.
void NormalLockDialogLayer::fadeIn(Callback done) {
    const int missionId = ChartManager::getInstance()->checkStartMissionId(story_->getStoryId());
    // Set before the base fades in, because createButton and resetUi read it: a rebuild while the
    // banner is awaited must leave the buttons off. A mission id of 0 or less means that none
    // starts.
    awaitsMissionStart_ = dialogType_ == DIALOG_LOCK_FELL && missionId > 0;
    if (!awaitsMissionStart_) return MapDialogLayer2::fadeIn(std::move(done));

    MapDialogLayer2::fadeIn([this, missionId, done = std::move(done)] {
        done();
        // The dialog may be gone by the time the effect ends. The watch is therefore asked before
        // any member is touched, as the captured this would no longer be valid.
        ChartManager::getInstance()->playMissionStartEffect(missionId, [this, alive = alive_.watch()] {
            if (!alive) return;
            awaitsMissionStart_ = false;
            setButtonEnabled(true);
        });
    });
}

void NormalLockDialogLayer::createButton() {
    SingleLockDialogLayer::createButton();
    setButtonEnabled(!awaitsMissionStart_);
}

void NormalLockDialogLayer::setButtonEnabled(bool enabled) {
    for (const char* name : {kCaravanButton, kItemButton, kCloseButton}) setButtonEnabled(name, enabled);
    // The very first lock is to be opened in the caravan, and one of kind OTHER by nothing that is sold.
    const bool isOnSale = MapLessons::hasOpenedFirstLock() && getLockKind() != Kind::OTHER;
    // The gem button can stay off even when the others are turned on, for example after the banner
    // if the first lock has not been opened yet.
    setButtonEnabled(kGemButton, enabled && isOnSale);
}

void NormalLockDialogLayer::resetUi() {
    const Kind kind = getLockKind();
    // A lock of kind OTHER shows neither of these two captions and relies on the text from
    // addGoal.
    mainNode_->setVisible("txt2_dialog_lock1", kind == Kind::LOVE || kind == Kind::RUVO);
    mainNode_->setVisible("txt2_dialog_lock3", kind == Kind::KEY);
    chooseOpenButton();
    setButtonEnabled(!awaitsMissionStart_);
    addGoal("puw_m", 130);
}

void AlertLockDialogLayer::resetUi() {
    chooseOpenButton();
    addGoal("puw_l", 210);
    // This is the character whose route the story belongs to, who need not be the one named in the
    // lock's condition.
    const std::string nickname = nicknameOf(StoryLock::getRouteCharaId(story_->getStoryId()));
    addText("puw_l",
            formatText("※このストーリーを読むと<color=F73170>%sとの物語</color>が\n始まります。", nickname.c_str()),
            510, 24, kViolet);
}

// ---- a key and its mission ----------------------------------------------------------------------

void MissionLockDialogLayer::createButton() {
    createMenu();
    addButton("b_rockclear_set", BUTTON_UNLOCK, [this] { onClearLockOnlyClicked(); });
    addButton("b_missionclear_set", BUTTON_UNLOCK, [this] { onClearLockAndMissionClicked(); });
    addButton("b_cancel_l_set", BUTTON_CLOSE, [this] { onCloseBtnClicked(); });
}

void MissionLockDialogLayer::resetUi() {
    addText("puw_l_red", "<color=F73170>ジェム</color>を消費してロックを解除しますか？", 210, 24);
    addText("puw_l_red", "※ロックのみ解除した場合、心略ミッションは\n失敗扱いとなります。", 500, 24, kViolet);
    const ShopItemInfo* key = getKeyOffer();
    // Without an offer for the key neither button gets a price, and without a mission only the
    // first one does.
    if (!key) return;
    addPrice("b_rockclear_set", key->getJemPrice());
    if (MissionInfo* mission = getMission()) addPrice("b_missionclear_set", getMissionPrice({mission}).total());
}

void MissionLockDialogLayer::addPrice(const std::string& button, int gems) {
    // Puts the number 3 below the middle of the button: on one 60 high it stands 33 below the
    // upper edge.
    addText(button, std::to_string(gems), sizeOf(mainNode_->getCCNode(button)).height / 2 + 3, 24, kWhite);
}

// ---- several stories ----------------------------------------------------------------------------

void DuplicateLockDialogLayer::createButton() {
    createMenu();
    addButton(kCaravanButton, BUTTON_TO_CARAVAN, [this] { onGoCaravanBtnClicked(); });
    addButton("b_tojiru_m_set", BUTTON_CLOSE, [this] { onCloseBtnClicked(); });
}

void DuplicateLockDialogLayer::resetUi() {
    static constexpr float kRowHeight = 70;
    addText("puw_l", kIntroduction, 180, 24);
    // The rows are placed by height above the panel's lower edge, unlike addText, which takes the
    // distance from the top. In a panel 900 high they start at 660, 590 and 520.
    float top = sizeOf(mainNode_->getCCNode("puw_l")).height - 240;
    for (int storyId : lockStoryIds_) {
        addRow(storyId, top);
        // Goes down even if addRow found no condition and drew nothing, so such a story leaves an
        // empty row.
        top -= kRowHeight;
    }
}

void DuplicateLockDialogLayer::addRow(int storyId, float top) {
    static constexpr float kTextWidth = 360;
    const ScenarioProceedInfo* lock = StoryLock::getCondition(storyId);
    if (!lock) return;
    const auto add = [&](const char* frame, float scale, const std::string& need) {
        addNode("puw_l", makeSprite(frame, Vec2(80, top), Anchor::kTop, scale));
        Label* text = makeTaggedLabel(need, 24, kTextColor, Anchor::kTopLeft, Vec2(205, top - 10));
        // Squeezes only texts that are too wide: 480 is scaled by 0.75 to fit 360, and anything up
        // to 360 keeps its width.
        text->setScaleX(std::min(1.f, kTextWidth / text->getContentSize().width));
        addNode("puw_l", text);
    };
    const std::string nickname = nicknameOf(lock->getCondVal1());
    // The value is a minimum for LOVE and a maximum for RUVO, as the wording of the two rows says.
    switch (StoryLock::getKind(lock)) {
    case Kind::LOVE:
        add("parts_love_full.png", 0.3f, formatText("%sのLOVE度を%d以上", nickname.c_str(), lock->getCondVal2()));
        break;
    case Kind::RUVO:
        add("parts_ruvo_full.png", 0.3f, formatText("%sのRUVO度を%d以下", nickname.c_str(), lock->getCondVal2()));
        break;
    case Kind::KEY:
        // For a key the first value is an item's id and not a character's, so the nickname looked
        // up above is not used here.
        add("parts_key.png", 0.36f, nameOf(ItemManager::getInstance()->getItemInfo(lock->getCondVal1())));
        break;
    case Kind::OTHER: add("icon_rock.png", 0.8f, describe(lock, "")); break;
    }
    // A story whose lock has been met stays in the list and gets a mark at the place of its icon.
    if (StoryLock::isMet(storyId))
        addNode("puw_l", makeSprite("mission_clear.png", Vec2(80, top - 10), Anchor::kTop, 0.5f));
    // The last two digits of the id are the number shown: 1010220 gives 20.
    addNode("puw_l", makeTaggedLabel(formatText("%d話：", storyId % 100), 24, kTextColor, Anchor::kTopRight,
                                     Vec2(200, top - 10)));
}

// ---- all missions -------------------------------------------------------------------------------

Node* ClearedAllMissionDialogLayer::createNotice(Callback onClosed) {
    MapDialogLayer2* notice = create(DIALOG_ALL_MISSIONS_CLEARED, static_cast<ScenarioInfo*>(nullptr));
    // A null result also means that onClosed will never be called, so the caller has to carry on
    // by itself.
    if (!notice) return nullptr;
    // The callback is stored in the notice itself, so it holds a plain pointer; a counted
    // reference would keep the notice alive for good.
    notice->setOnNoCallback([notice, onClosed = std::move(onClosed)] {
        if (onClosed) onClosed();
        notice->removeFromParent();
    });
    return notice;
}

void ClearedAllMissionDialogLayer::createButton() {
    createMenu();
    addButton("b_ok_l_set", BUTTON_DECIDE, [this] { onCloseBtnClicked(); });
}
