/*
 * Holds what the pages about one character share: the two records, the name lookups and the
 * turning to a neighbour. initPage() has to succeed first, because the getters and the turning
 * rest on what it stores. An arrow or a long enough swipe ends in turn(), which asks the scene by
 * an event and doesn't exchange the page itself.
 */
#include "chart/pages/chara_page.h"

#include "engine/event/touch.h"
#include "manager/chart_manager.h"
#include "resource/audio_manager.h"
#include "resource/event_names.h"

#include <cmath>

namespace {

struct Names {
    const char* fileCode;
    const char* fullName;
};
const std::map<int, Names> kNames{
    {1, {"b1", "アシェル・ヴァイスハルト"}},
    {2, {"b2", "フィン・ツァーンラート"}},
    {3, {"c1", "ユアン・マレーナ"}},
    {4, {"c2", "セオ・アルサフラン"}},
    {5, {"a1", "エミル・フロレンス"}},
    {6, {"b3", "オスカー・ブーフマン"}},
    {7, {"c3", "カイ・バルカ"}},
};

constexpr const char* kLeftArrow = "b_left_p_set";
constexpr const char* kRightArrow = "b_right_p_set";
constexpr float kSwipeLength = 96;

} // namespace

bool CharaPage::initPage(CHART_UI_TYPE type, CharaInfo* chara, CharaViewInfo* view, bool withFadeIn) {
    // An id missing from kNames is refused here, so that at() in the two name getters can't throw
    // later.
    if (!chara || !view || !kNames.contains(chara->getCharaId())) return false;
    chara_ = chara;
    view_ = view;
    canTurn_ = ChartManager::getInstance()->canChangeCharaInDetail();
    if (!ChartUILayer::init(type, withFadeIn)) return false;
    setTouchEnabled(canTurn_);
    return true;
}

const char* CharaPage::getFileCode() const { return kNames.at(getCharaId()).fileCode; }
const char* CharaPage::getFullName() const { return kNames.at(getCharaId()).fullName; }

void CharaPage::showName(NodeHandle parent) const {
    parent->getNode("name_set")->setVisibleLayerOnly(std::string("name_shin_") + getFileCode(), true);
}

// ---- turning ------------------------------------------------------------------------------------------

void CharaPage::showArrows(NodeHandle parent) const {
    parent->setVisible(kLeftArrow, canTurn_);
    parent->setVisible(kRightArrow, canTurn_);
}

void CharaPage::createArrowButtons(NodeHandle parent) {
    if (!canTurn_) return;
    // An existing menu is used again, so the arrows join the buttons already in it.
    Menu* menu = menu_ ? menu_.get() : createMenu();
    parent->makeButton(kLeftArrow, menu,
                       createMenuCallBack(
                           BUTTON_LEFT, [this](Ref*) { turn(kPrevious); }, true));
    parent->makeButton(kRightArrow, menu,
                       createMenuCallBack(
                           BUTTON_RIGHT, [this](Ref*) { turn(kNext); }, true));
    playLRArrowMotion(parent);
}

bool CharaPage::onTouchBegan(Touch* touch, Event*) {
    swipeStartX_ = touch->getLocation().x;
    // Claiming the touch is what makes its moves arrive in onTouchMoved().
    return true;
}

void CharaPage::onTouchMoved(Touch* touch, Event*) {
    const float way = touch->getLocation().x - swipeStartX_;
    // The sign of the way gives the direction: a touch begun at x 300 turns back at 396 and
    // forward at 204. A page without a menu doesn't turn by swiping.
    if (!isVisible() || !menu_ || !menu_->isEnabled() || std::abs(way) < kSwipeLength) return;
    // Measuring anew from here makes a further turn in the same drag need another full length.
    swipeStartX_ = touch->getLocation().x;
    AudioManager::getInstance()->playSe(SE_TURN_PAGE);
    turn(way > 0 ? kPrevious : kNext);
}

void CharaPage::turn(Direction direction) {
    // Locked before the scene is told, so that no second request follows while it answers the
    // first.
    setEnabled(false);
    const int charaId = ChartManager::getInstance()->getChangedCharaId(getCharaId(), direction);
    Stage::dispatch(Events::kChartChangeCharaDetail, {charaId, direction});
}
