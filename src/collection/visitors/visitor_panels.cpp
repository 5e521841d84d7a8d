/*
 * Draws two panels of a visitor's page from animated layouts. The base class loads the layout,
 * plays it and shows the arriving copy of the panel, then switches to the staying copy when the
 * animation ends. Each copy has its own nodes, so resetUi of the subclass fills them separately.
 * The first of these calls comes from within initWithLayout, so a subclass must store its data
 * before calling it.
 */
#include "collection/visitors/visitor_panels.h"

#include "collection/page_parts.h"
#include "engine/engine.h"
#include "ui/draw_manager.h"
#include "ui/enviroment_utils.h"

#include <algorithm>
#include <span>

using namespace PageParts;

namespace {

// By belong type and by sex; the first stands for all other values.
constexpr const char* kLandIcons[] = {"icon_zukan_x", "icon_zukan_a", "icon_zukan_b", "icon_zukan_c"};
constexpr const char* kSexIcons[] = {"icon_etc", "icon_male", "icon_female"};

// Shows one icon and hides the others. Of the three sex icons, value 2 shows "icon_female" and
// value 7 falls back to "icon_etc". A negative number becomes huge as a size_t and falls back too.
void showOneOf(NodeHandle panel, std::span<const char* const> icons, size_t value) {
    const size_t shown = value < icons.size() ? value : 0;
    for (size_t i = 0; i < icons.size(); ++i) panel->setVisible(icons[i], i == shown);
}

} // namespace

bool CollectionVisitorPanelSprite::initWithLayout(const std::string& layout, Size size, const char* arriving,
                                                  const char* staying) {
    if (!Sprite::init()) return false;
    Sprite* stage = EnviromentUtils::createBlankSpriteWithSize(size);
    stage->setOpacity(0);
    stage->setPosition(size.width / 2, size.height / 2);
    addChild(stage);

    auto* actors = FlashMotion::getActorManager();
    actors->loadFile(layout);
    // This changes the shared actor manager, so it is set back right after the actor is made, and
    // before the check for null, to leave other layouts unaffected.
    actors->changeOrigin(false);
    actor_ = actors->createActor(layout, stage, true);
    actors->changeOrigin(true);
    // Without an actor the panel stays empty but still counts as created. It has to stop here,
    // since showPanel uses actor_ unchecked.
    if (!actor_) return true;
    actor_->setIsAutoCacheDelete(true);
    actor_->play("main");
    showPanel(arriving);
    // The callback keeps the bare pointer until the animation ends, so the name must be a string
    // literal or live as long.
    actor_->setEndCallback([this, staying](Ref*) { showPanel(staying); });
    return true;
}

void CollectionVisitorPanelSprite::showPanel(const char* name) {
    actor_->getFLNode()->setVisibleLayerOnly(name, true);
    resetUi(actor_->getNode(name));
}

// ---- land and sex -------------------------------------------------------------------------------------------------

bool CollectionVisitorAttributeSprite::init(VisitorInfo* visitor) {
    visitor_ = visitor;
    return initWithLayout("image/ui/Collection/ZukanDetailAttribute.xml", Size(250, 250), "panel_fun2_set1",
                          "panel_fun2_set2");
}

void CollectionVisitorAttributeSprite::resetUi(NodeHandle panel) {
    showOneOf(panel, kLandIcons, visitor_->getBelongType());
    showOneOf(panel, kSexIcons, visitor_->getSex());
}

// ---- fan level ----------------------------------------------------------------------------------------------------

bool CollectionVisitorLevelSprite::init(VisitorData* fan, int topLevel, int levelVisits, int nextVisits) {
    fan_ = fan;
    topLevel_ = topLevel;
    levelVisits_ = levelVisits;
    nextVisits_ = nextVisits;
    return initWithLayout("image/ui/Collection/ZukanDetaiLevel.xml", Size(300, 400), "panel_funlevel_set1",
                          "panel_funlevel_set2");
}

void CollectionVisitorLevelSprite::resetUi(NodeHandle panel) {
    const bool isAtTop = fan_->getLevel() >= topLevel_;
    // The top wins over the cap. With a top of 30, level 10 under a cap of 10 is capped, under a
    // cap of 15 it is growing, and level 30 is at the top whatever the cap.
    const bool isCapped = !isAtTop && fan_->getLevel() == fan_->getMaxLevel();
    panel->setVisible("fun_max", isAtTop);
    panel->setVisible("fun_zero", !isAtTop);
    for (const char* name : {"fun_full", "fun_lock", "txt_funlevel"}) panel->setVisible(name, isCapped);

    if (Node* ground = panel->getCCNode("panel_funlevel")) showLevel(ground);
    // At the top the empty bar is hidden, and nextVisits_ holds no real goal to measure against.
    if (Node* emptyBar = panel->getCCNode("fun_zero"); emptyBar && !isAtTop) showProgress(emptyBar);
    if (Node* ground = panel->getCCNode("panel_fun1")) showVisits(ground, !isAtTop && !isCapped);
}

void CollectionVisitorLevelSprite::showLevel(Node* ground) const {
    Label* level = DrawManager::getInstance()->createBMLabel(std::to_string(fan_->getLevel()), "fonts/dpfont_01.fnt");
    if (!level) return;
    level->setAnchorPoint(Anchor::kBottom);
    level->setPosition(162, 63);
    level->setScale(0.85f);
    ground->addChild(level);
}

void CollectionVisitorLevelSprite::showProgress(Node* emptyBar) const {
    ProgressTimer* bar = ProgressTimer::create(Sprite::createWithSpriteFrameName("fun_full.png"));
    if (!bar) return;
    bar->setMidpoint(Anchor::kLeft);
    bar->setBarChangeRate(Vec2(1, 0));
    bar->setAnchorPoint(Anchor::kBottomLeft);
    const int needed = nextVisits_ - levelVisits_;
    // The share of the present level that is done: with levels beginning at 10 and 30 visits, 15
    // visits give 100 * 5 / 20 = 25. If there is no distance to cover, the bar is full, which also
    // avoids a division by zero.
    bar->setPercentage(needed > 0 ? 100.f * (fan_->getExp() - levelVisits_) / needed : 100);
    emptyBar->addChild(bar);
}

// The visits made at a cap are counted, but don't lead to the next level.
void CollectionVisitorLevelSprite::showVisits(Node* ground, bool isGrowing) const {
    const auto [width, height] = ground->getContentSize();
    // A count of 0 is still shown as 1.
    Label* visits = placeTaggedLabel(ground, formatText("%d回", std::max(1, fan_->getCollectCnt())), 18, kTextColor,
                                     Anchor::kTop, Vec2(width / 2, height / 2 + 32));
    // With no next level to count towards, the number is the panel's only text, so it moves nearer
    // to the middle and grows.
    if (!isGrowing) {
        visits->setPositionY(height / 2 + visits->getLineHeight() / 2);
        visits->setScale(1.3f);
        return;
    }
    // With the next level at 30 visits and 15 made, 15 are missing; a fan already past the mark
    // gets 0, not a negative number.
    const int missing = std::max(0, nextVisits_ - fan_->getExp());
    placeTaggedLabel(ground, "次のレベルまで", 16, kViolet, Anchor::kTopLeft, Vec2(19, 68));
    placeTaggedLabel(ground, formatText("あと<color=F73170>%d</color>回", missing), 16, kViolet, Anchor::kTopRight,
                     Vec2(width - 13, 46));
}
