/*
 * Builds the list page of the visitor book and keeps its figures in step with the scrolling.
 * createListItems makes a cell for each visitor from the masters and the database, but gives it
 * only an empty holder for the figure; update then fills the holders near the view and empties the
 * rest. A tap opens nothing here: it sends an event to the scene after a short wait. Layer and
 * list both point to the scene's masters, which must outlive them and have their collected
 * visitors filled in beforehand.
 */
#include "collection/visitors/collection_visitor_layer.h"

#include "animation/game/flash_effect.h"
#include "collection/page_parts.h"
#include "data/sql_handler.h"
#include "engine/app/director.h"
#include "game_ui/visitor_icon.h"
#include "manager/caravan/caravan_manager.h"
#include "manager/chart_manager.h"
#include "manager/stage.h"
#include "resource/audio_manager.h"
#include "resource/event_names.h"
#include "rules/item.h"
#include "tutorial/lesson_given.h"
#include "ui/draw_manager.h"
#include "ui/run_after.h"
#include "ui/screens.h"

using namespace PageParts;

namespace {

constexpr int kBookListHeight = 820;
constexpr float kListBottom = 110;

// The top level wins over the cap. With 50 levels in all, a fan at 50 gets the max frame, one at
// 20 with a cap of 20 the rock frame, and one at 7 with a cap of 20 the number 7. Without a fan
// the mark shows a dash.
void addLevelMark(Node* cell, const VisitorData* fan, bool isAtTop) {
    const bool isCapped = fan && fan->getLevel() == fan->getMaxLevel();
    const char* frame = isAtTop ? "icon_zukan_max.png" : isCapped ? "icon_zukan_rock.png" : "icon_zukan_lv.png";
    Sprite* mark = placeFrame(cell, frame, Vec2(129, 205.7f));
    if (!mark) return;
    // isCapped implies a fan, so the pointer can be used here without another check.
    if (isCapped) mark->setName(formatText("capped_%d", fan->getVisitorId()));
    mark->setLocalZOrder(1);
    if (isAtTop || isCapped) return;
    placeTaggedLabel(mark, fan ? std::to_string(fan->getLevel()) : "-", 22, kWhite, Anchor::kBottomRight,
                     Vec2(66, -18));
}

// Zero pieces share one frame, while other counts have one for each character: character 12 with 3
// pieces shows piece12_3.png. A count outside 0 to kPiecesForChance gets no mark.
void addPieceMark(Node* cell, const CharacterData& chara) {
    const int count = chara.getPieceCount();
    if (count < 0 || count > rules::kPiecesForChance) return;
    const std::string frame = count == 0 ? "piece_zero.png" : formatText("piece%d_%d.png", chara.getCharaId(), count);
    if (Sprite* mark = placeFrame(cell, frame, Vec2(cell->getContentSize().width - 10, 15), Anchor::kBottomRight))
        mark->setScale(0.25f);
}

bool collectsPiecesOf(int charaId) {
    return isLessonGiven(STEP_CHANCE) &&
           ChartManager::getInstance()->getConquestState(charaId) == ChartManager::BEING_CONQUERED;
}

} // namespace

// ---- the list -----------------------------------------------------------------------------------------------------

bool CollectionVisitorListView::init(const VisitorMasters* masters) {
    // Must be set before rows are counted or built, as getListItemCnt and createListItems both
    // read it.
    masters_ = masters;
    scrollBarX_ = 580;
    return BaseListView::init(kBookListHeight, kCellHeight);
}

void CollectionVisitorListView::createListItems() {
    // These maps live only as long as this call. Cells may read the records while they are built
    // but must not keep pointers to them.
    RecordMap<VisitorData> fans;
    RecordMap<CharacterData> charas;
    // Read anew for each build, so that a refreshed list shows a level or cap that a letter has
    // changed.
    SQLHandler::getVisitorData(&fans);
    SQLHandler::getCharacterData(&charas);

    // The RefPtrs would keep holders of the former cells alive, and showFiguresInSight would ask
    // them for a parent they no longer have.
    figures_.clear();
    int index = 0;
    for (const auto& [visitorId, visitor] : masters_->visitors) {
        const VisitorData* fan = findRecord(fans, visitorId);
        const auto* levels = findGroup(masters_->levels, visitor->getLevelUpId());
        // The top is the number of rows in the visitor's level group, whatever the present cap is:
        // with 50 rows, it is level 50.
        const bool isAtTop = fan && levels && fan->getLevel() == static_cast<int>(levels->size());
        const CharacterData* chara = findRecord(charas, visitor->getCharaId());
        if (chara && !collectsPiecesOf(visitor->getCharaId())) chara = nullptr;

        // Counted up even if the cell then fails, so the later cells keep their places.
        const Vec2 position = getCellPosition(index++);
        Node* cell = createVisitorListIcon(visitor, fan, chara, isAtTop);
        if (!cell) continue;
        cell->setPosition(position);
        // The tag lets removeNewIcon find the cell by its visitor.
        container_->addChild(cell, 0, visitorId);

        // Visitors who have never come keep their cell but get no item to tap.
        if (!masters_->collected.contains(visitorId)) continue;
        Sprite* touchArea = DrawManager::getInstance()->createSprite(170, 230, kWhite, 0, 0, nullptr);
        MenuItem* item = addItem(touchArea, touchArea, position, [this, id = visitorId](Ref*) { onCellTapped(id); });
        item->setTag(visitorId);
        item->setName(formatText("visitor_%d", visitorId));
    }
}

Node* CollectionVisitorListView::createVisitorListIcon(const VisitorInfo* visitor, const VisitorData* fan,
                                                       const CharacterData* chara, bool isAtTop) {
    Sprite* cell = Sprite::createWithSpriteFrameName(fan ? "panel_zukan2.png" : "panel_zukan1.png");
    if (!cell) return nullptr;
    addLevelMark(cell, fan, isAtTop);
    if (!fan) return cell;

    // A group that exists has a front: dropUnknownViews leaves at least one look in each.
    const auto* views = findGroup(masters_->charaViews, visitor->getCharaId());
    const std::string file =
        views ? views->front()->getDeformImgFile() : VisitorIcon::getVisitorFile(visitor->getVisitorId());
    Node* holder = Node::create();
    holder->setScale(0.75f);
    holder->setPosition(85, 122);
    cell->addChild(holder);
    figures_.push_back({holder, file, visitor->getVisitorType() == VISITOR_UNIQUE});

    if (fan->getIsNew()) addNewBadge(cell, Vec2(-20, 175));
    if (chara) addPieceMark(cell, *chara);
    return cell;
}

void CollectionVisitorListView::update(float dt) {
    CollectionListView::update(dt);
    showFiguresInSight();
}

void CollectionVisitorListView::showFiguresInSight() {
    for (const auto& [holder, file, unique] : figures_) {
        // The cell's place in the container plus the scroll gives its place in the view. One cell
        // height of margin on both sides has figures ready before they show: with cells of 200 and
        // a view of 820, a cell at 1000 keeps its figure and one at 1020 loses it.
        const float y = getScrollPosY() + holder->getParent()->getPositionY();
        const bool isInSight = y > -kCellHeight && y < viewHeight_ + kCellHeight;
        if (!isInSight) holder->removeAllChildren();
        else if (holder->getChildren().empty()) holder->addChild(VisitorIcon::create(file, unique, true));
    }
}

void CollectionVisitorListView::onCellTapped(int visitorId) {
    // Comes before the wait, so that a second tap can't ask for another page during it.
    Stage::dispatch(Events::kTouchDisable);
    AudioManager::getInstance()->playSe(SE_OPEN_PAGE);
    // The list may be made anew meanwhile.
    dispatchAfter(Director::getInstance()->getRunningScene(), 0.2f, Events::kCollectionShowVisitorDetail, visitorId);
}

void CollectionVisitorListView::removeNewIcon(int visitorId) {
    if (const Node* cell = container_->getChildByTag(visitorId)) Stage::remove(cell->getChildByType<FlashEffect>());
}

// ---- the page -----------------------------------------------------------------------------------------------------

bool CollectionVisitorLayer::init(const VisitorMasters* masters) {
    if (!CollectionBaseLayer::init(VISITOR)) return false;
    // createListView hands this on to the list, so it has to be set before showList.
    masters_ = masters;
    Node* strip = mainNode_->getCCNode("panel_side");
    placeTaggedLabel(strip, "お客さん図鑑", 26, kWhite, Anchor::kBottomLeft, Vec2(40, 0));
    // Counts the visitors who have come, not how often they came.
    placeTaggedLabel(strip, formatText("%zu人", masters->collected.size()), 26, kWhite, Anchor::kBottomRight,
                     Vec2(350, 0));
    addBlockingButton(kBackButton, BUTTON_CLOSE, [this] { onBackBtnClicked(); });
    showList(kListBottom);
    return true;
}

void CollectionVisitorLayer::refresh() {
    // Read before showList replaces the list that knows it.
    const float scroll = getListScroll();
    showList(kListBottom);
    setListScroll(scroll);
}

void CollectionVisitorLayer::removeNewIcon(int visitorId) {
    // The cast holds because createListView makes no other kind of list; init has already shown
    // one.
    static_cast<CollectionVisitorListView*>(listView_.get())->removeNewIcon(visitorId);
}

void CollectionVisitorLayer::onBackBtnClicked() {
    // Keeps cells from being tapped during the wait; returnToCaravan's callback gives the list
    // back.
    setListEnabled(false);
    runAfter(this, 0.3f, [this] {
        if (CaravanManager::getInstance()->getBackCaravanFlg()) returnToCaravan();
        else Stage::open(screens().collection);
    });
}

// The flag stays until the scene leaves, so that a second try leads to the caravan too.
void CollectionVisitorLayer::returnToCaravan() {
    CaravanManager::getInstance()->transitCaravanScene([this, alive = alive_.watch()] {
        if (alive) setListEnabled(true);
    });
}
