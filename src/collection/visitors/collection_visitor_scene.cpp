/*
 * Runs the visitor book: it gathers the masters, shows the list or one visitor, turns pages and
 * frames the sending of a letter. The list and the pages reach it through events, and every page
 * goes through openVisitorDetail, which first has a new visitor's mark cleared by a request.
 * initMasterData must come before initVisitorData, which walks the visitors it has loaded, and
 * both before the first page. slideDirection_ carries a turn from changeVisitorDetail across that
 * request to slideIn, and returns to 0 when the page is shown or refused.
 */
#include "collection/visitors/collection_visitor_scene.h"

#include "collection/page_parts.h"
#include "collection/visitors/collection_visitor_detail_layer.h"
#include "collection/visitors/collection_visitor_layer.h"
#include "collection/visitors/send_letter_layer.h"
#include "data/database_manager.h"
#include "data/sql_handler.h"
#include "game_ui/screen_request.h"
#include "manager/caravan/caravan_manager.h"
#include "manager/scenario_manager.h"
#include "manager/stage.h"
#include "net/requests.h"
#include "resource/cpk_manager.h"
#include "resource/event_names.h"

#include <algorithm>

using json11::Json;
using namespace PageParts;

namespace {

constexpr int kShadePercent = 70;
constexpr float kSlideTime = 0.5f;

// A character may be met in the caravan before any of its stories: then it has its earliest look.
void dropUnknownViews(RecordList<CharaViewInfo>& views) {
    // Held by a RefPtr because the erasing below may drop the list's own reference. The list must
    // not be empty here, as the result is dereferenced at once.
    const RefPtr<CharaViewInfo> earliest = *std::ranges::min_element(views, {}, &CharaViewInfo::getFirstStoryId);
    std::erase_if(views, [](const auto& view) {
        // A look with story 0 is known from the start. Of looks with stories 0, 5 and 9, where
        // only 5 has been read, 0 and 5 stay; of 5 and 9 with neither read, both go and 5 is put
        // back.
        const int storyId = view->getFirstStoryId();
        return storyId != 0 && !ScenarioManager::getInstance()->checkAlreadyTotalRead(storyId);
    });
    if (views.empty()) views.push_back(earliest);
}

ActionInterval* slideTo(float x) { return EaseInOut::create(MoveTo::create(kSlideTime, Vec2(x, 0)), 2); }

} // namespace

Scene* CollectionVisitorScene::createSceneWithVisitorId(int visitorId) {
    // Has to precede the constructor, since the member figureSheet_ names a sheet from this
    // archive.
    CpkManager::getInstance()->loadCpk("caravan/minichara"); // holds the figures' sheet
    auto book = RefPtr<CollectionVisitorScene>::adopt(new CollectionVisitorScene);
    return book->initWithVisitorId(visitorId) ? Scene::createWithScreen(book) : nullptr;
}

// Defined here, where CollectionVisitorLayer is a complete type: the header only declares it, but
// the RefPtr member must be able to release it.
CollectionVisitorScene::CollectionVisitorScene() = default;
CollectionVisitorScene::~CollectionVisitorScene() = default;

bool CollectionVisitorScene::initWithVisitorId(int visitorId) {
    // Set before init so that entering can choose the first page. Anything below 1 becomes 0, the
    // list. The first value then stays as it is, while the second follows the page shown.
    openedWithVisitorId_ = currentVisitorId_ = std::max(visitorId, 0);
    return init();
}

// ---- entering and leaving -----------------------------------------------------------------------------------------

bool CollectionVisitorScene::initMasterData() {
    sqlite3* db = DatabaseManager::getInstance()->getDB();
    if (!db) return false;
    SQLHandler::getVisitorMaster(&masters_.visitors, db);
    SQLHandler::getVisitorLevelMaster(&masters_.levels, 0, 0, db);
    SQLHandler::getCharaViewMasterGroupByCharaId(&masters_.charaViews, db);
    // Done before any list or page is made, as they take their looks from these groups.
    for (auto& [charaId, views] : masters_.charaViews) dropUnknownViews(views);
    return true;
}

void CollectionVisitorScene::initVisitorData() {
    for (const auto& [visitorId, visitor] : masters_.visitors) {
        // Only visitors known to both the masters and the manager are entered, with a count of at
        // least 1: a stored 0 becomes 1, a 3 stays 3. Page turning walks these keys.
        if (const VisitorData* fan = CaravanManager::getInstance()->getVisitorData(visitorId))
            masters_.collected[visitorId] = std::max(1, fan->getCollectCnt());
    }
}

void CollectionVisitorScene::createCustomEventListeners() {
    BaseScene::createCustomEventListeners();
    listenWhileRunning(Events::kCollectionShowVisitorDetail, &CollectionVisitorScene::openVisitorDetail);
    listenWhileRunning(Events::kCollectionChangeVisitorDetail, &CollectionVisitorScene::changeVisitorDetail);
    listenWhileRunning(Events::kCaughtUp, &CollectionVisitorScene::showLettersAgain);
    listenWhileRunning(Events::kCollectionSendLetterStart, &CollectionVisitorScene::startSendLetter);
    listenWhileRunning(Events::kCollectionSendLetterEnd, &CollectionVisitorScene::finishSendLetter);
}

void CollectionVisitorScene::initializeOnEnter() {
    BaseScene::initializeOnEnter();
    controller_->setBackgroundVisible(false);
    if (Sprite* paper = placeFrame(this, "bg_main.png", Vec2(0, 0), Anchor::kBottomLeft)) paper->setLocalZOrder(kBackZ);
    // The list reads the collected visitors for its total and its tap areas, so they must be there
    // before it is made.
    initVisitorData();
    if (currentVisitorId_ == 0) showVisitorLayer();
    else openVisitorDetail(currentVisitorId_);
    controller_->setHeaderText(kHeaderText);
}

void CollectionVisitorScene::onEnter() {
    BaseScene::onEnter();
    controller_->setBottomPanelVisible(false);
}

void CollectionVisitorScene::onEnterTransitionDidFinish() {
    BaseScene::onEnterTransitionDidFinish();
    // There is no page yet if the book shows its list or still waits for the new mark's request.
    const auto* page = getDetailPage();
    if (page && page->isInTutorialMode()) controller_->setEnabled(false);
}

// A dialog may lead to the title or to a new caravan: nobody returns to the one that pushed the book then.
void CollectionVisitorScene::onExitTransitionDidStart() {
    BaseScene::onExitTransitionDidStart();
    // A book opened on its list has replaced the scene before it, so it has none to drop.
    if (openedWithVisitorId_ != 0) Director::getInstance()->dropCoveredScenes();
    // Cleared no earlier than this, because the back button and isPushedByCaravan rely on it while
    // the book is open.
    CaravanManager::getInstance()->setBackCaravanFlg(false);
}

// The flag alone doesn't tell: the caravan sets it for a book opened on the list as well.
bool CollectionVisitorScene::isPushedByCaravan() const {
    return CaravanManager::getInstance()->getBackCaravanFlg() && openedWithVisitorId_ != 0;
}

void CollectionVisitorScene::showVisitorLayer() {
    listLayer_ = CollectionVisitorLayer::create(&masters_);
    addChild(listLayer_, kPageZ);
}

// ---- a visitor's page ---------------------------------------------------------------------------------------------

CollectionVisitorDetailLayer* CollectionVisitorScene::getDetailPage() const {
    // The cast relies on kDetailTag being given to detail pages alone; a page sliding out carries
    // kLeavingDetailTag.
    return static_cast<CollectionVisitorDetailLayer*>(getChildByTag(kDetailTag));
}

void CollectionVisitorScene::openVisitorDetail(int visitorId) {
    if (!masters_.visitors.contains(visitorId)) return refuseVisitorDetail("お客さんが見つかりません。");
    const VisitorData* fan = CaravanManager::getInstance()->getVisitorData(visitorId);
    // Only a visitor with a record that is no longer new skips the request.
    if (fan && !fan->getIsNew()) return showVisitorDetail(visitorId);

    ScreenRequest(this, DropVisitorIsNewAPI::create(visitorId))
        .store([visitorId](const Json&) {
            // Both copies need the change: the list reads the database, while openVisitorDetail
            // asks the manager.
            SQLHandler::updateVisitorDataIsNew(visitorId);
            if (VisitorData* seen = CaravanManager::getInstance()->getVisitorData(visitorId)) seen->setIsNew(false);
        })
        .onReply([this, visitorId](const Json&) {
            if (listLayer_) listLayer_->removeNewIcon(visitorId);
            showVisitorDetail(visitorId);
        })
        .showFailureWith([this](const ScreenRequest::Failure& failure) { refuseVisitorDetail(failure.message); })
        .send();
}

void CollectionVisitorScene::refuseVisitorDetail(const std::string& message) {
    // A direction left over from a refused turn would make the next page slide in from the side.
    slideDirection_ = 0;
    // A book pushed by the caravan has no list to fall back on, so closing the message leads back
    // there.
    if (isPushedByCaravan()) {
        const auto goBack = [](int) { CollectionVisitorDetailLayer::returnToCaravan(); };
        return EnviromentUtils::showModalDialogWithMessage(message, goBack, kPopupZ);
    }
    if (auto* page = getDetailPage()) page->setEnabled(true); // a swipe has disabled it
    Stage::dispatch(Events::kCommonMessageDialog, message);
}

void CollectionVisitorScene::showVisitorDetail(int visitorId) {
    // Changed only once the page may open, so after a refusal the next turn still starts from the
    // visitor on screen.
    currentVisitorId_ = visitorId;
    // Found for certain, as openVisitorDetail has turned away ids that the masters lack.
    VisitorInfo* visitor = findRecord(masters_.visitors, visitorId);
    auto* page = CollectionVisitorDetailLayer::create(visitor, findGroup(masters_.charaViews, visitor->getCharaId()),
                                                      CaravanManager::getInstance()->getVisitorData(visitorId),
                                                      isPushedByCaravan());
    if (getDetailPage()) {
        slideIn(page);
    } else {
        createShadeLayer(kPageZ, kShadePercent);
        addChild(page, kPageZ, kDetailTag);
    }
    setModalLayer(false);
    // Comes after slideIn, which still needs the direction.
    slideDirection_ = 0;
}

// The paper and the back button seem to stay: copies stand in for them while both pages move.
void CollectionVisitorScene::slideIn(CollectionVisitorDetailLayer* page) {
    const float width = EnviromentUtils::getVisibleSize().width;
    removeStandIns(); // of a page that is turned before it has arrived
    const auto addStandIn = [this](Tag tag, const char* frame, Vec2 anchor, Vec2 position) {
        Sprite* copy = placeFrame(this, frame, position, anchor);
        if (!copy) return;
        copy->setLocalZOrder(kPageZ);
        copy->setTag(tag);
    };
    // The RefPtr keeps the page alive between its removal and its return under another tag, which
    // leaves kDetailTag to the new page.
    const RefPtr<CollectionVisitorDetailLayer> leaving = getDetailPage();
    leaving->removeFromParent();
    leaving->setEnabled(false);
    leaving->setVisibleHideParts(false);
    page->setVisibleHideParts(false);
    page->setEnabled(false);
    // With a width of 640 and direction 1, the new page starts at 640 and moves to 0 while the old
    // one moves from 0 to -640. With direction 0 both stay in place, and the new page covers the
    // old until that removes itself.
    page->setPosition(slideDirection_ * width, 0);

    // All four share one z-order, so the order of adding decides what lies on top: paper, old
    // page, new page, button.
    addStandIn(kPaperTag, "bg_main.png", Anchor::kBottomLeft, Vec2(0, 0));
    addChild(leaving, kPageZ, kLeavingDetailTag);
    addChild(page, kPageZ, kDetailTag);
    addStandIn(kBackButtonTag, "b_modoru_s_n.png", Anchor::kMiddle, Vec2(100, 51.9f));

    leaving->runAction(Sequence::create(slideTo(-slideDirection_ * width), RemoveSelf::create()));
    // The new page takes touches and shows its own fixed parts only on arrival, in the same step
    // that removes the copies.
    page->runAction(Sequence::create(slideTo(0), CallFunc::create([this, page] {
                                         page->setEnabled(true);
                                         page->setVisibleHideParts(true);
                                         removeStandIns();
                                     })));
}

void CollectionVisitorScene::removeStandIns() {
    for (const Tag tag : {kPaperTag, kBackButtonTag}) removeChildByTag(tag);
}

// -1 and 1 turn the page, round both ends; 0 shows the same visitor anew.
void CollectionVisitorScene::changeVisitorDetail(int direction) {
    const auto& collected = masters_.collected;
    // Without this, the steps below would dereference the end of an empty map.
    if (collected.empty()) return setModalLayer(false);
    slideDirection_ = direction;
    if (direction == -1) {
        // With visitors 3, 7 and 12 collected, 7 leads back to 3, and 3 leads round to 12. A
        // current visitor who isn't collected works too: 8 leads back to 7.
        const auto current = collected.lower_bound(currentVisitorId_);
        return openVisitorDetail(std::prev(current == collected.begin() ? collected.end() : current)->first);
    }
    if (direction == 1) {
        // The same way forward: 7 leads to 12, and 12 round to 3.
        const auto next = collected.upper_bound(currentVisitorId_);
        return openVisitorDetail((next == collected.end() ? collected.begin() : next)->first);
    }
    // The list beneath still shows the level mark from before the letter.
    if (listLayer_) listLayer_->refresh();
    openVisitorDetail(currentVisitorId_);
}

// ---- the letter ---------------------------------------------------------------------------------------------------

// An answer was lost: a letter may have arrived, and the lesson with it.
void CollectionVisitorScene::showLettersAgain() {
    auto* page = getDetailPage();
    if (!page || page->isUpToDate()) {
        if (listLayer_) listLayer_->refresh(); // the letter was another visitor's
        return;
    }
    // Asked first, because the old page holds both answers and is about to lose its lesson and be
    // replaced. A lesson page that is no longer capped means that the free letter did arrive.
    const bool isLessonsLetter = page->isInLesson() && !page->isCapped();
    removeLesson();
    page->setTutorialMode(false);
    removeChildByTag(LetterLesson::kDialogTag); // it asks for what has been done
    changeVisitorDetail(0);
    // The result step is left out, as its dialog was never shown; teachFarewell copes without one.
    if (isLessonsLetter) LetterLesson::ask(LetterLesson::kFarewell);
}

void CollectionVisitorScene::startSendLetter() {
    createShadeLayer(kPageZ, kShadePercent);
    addChild(SendLetterLayer::create(), kPageZ);
}

void CollectionVisitorScene::finishSendLetter() {
    removeShadeLayer();
    // The old page must open the dialog before the event replaces it, since only that page knows
    // whether the result is to be taught.
    if (auto* page = getDetailPage()) page->createSendLetterDialog();
    Stage::dispatch(Events::kCollectionChangeVisitorDetail, 0);
}
