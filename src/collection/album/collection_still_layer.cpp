/*
 * Builds the album's first page, a list with a row for each character in the summaries of the tab
 * that is open. The page keeps one StillTab pointer for the main tab and one for the event tab,
 * and hands the open one to a new list view whenever a list is made. A tap on a row sends an event
 * with the character's id, which asks for that character's thumbnails. The tabs and the characters
 * are borrowed pointers that are read again on refreshes, so they must outlive the page.
 */
#include "collection/album/collection_still_layer.h"

#include "collection/page_parts.h"
#include "engine/engine.h"
#include "manager/chart_manager.h"
#include "manager/item_manager.h"
#include "manager/stage.h"
#include "resource/audio_manager.h"
#include "resource/event_names.h"

#include <algorithm>

using namespace PageParts;

namespace {

// By character; the first stands for everybody else.
constexpr const char* kPortraits[] = {"parts_panel_a0.png", "parts_panel_b1.png", "parts_panel_b2.png",
                                      "parts_panel_c1.png", "parts_panel_c2.png", "parts_panel_a1.png",
                                      "parts_panel_b3.png", "parts_panel_c3.png"};

// An id beyond the table gets entry 0: the table has eight entries, so 7 is the last id with its
// own portrait and 8 falls back. A negative id becomes a huge size_t and falls back as well.
const char* getPortrait(size_t charaId) { return kPortraits[charaId < std::size(kPortraits) ? charaId : 0]; }

} // namespace

// A summary of 45 reads "45%" on the main tab and "45枚" on the event tab.
std::string StillTab::describeSummary(int charaId) const {
    const int summary = valueOf(summaries, charaId);
    return type == COLLECTION_MAIN ? formatText("%d%%", summary) : formatText("%d枚", summary);
}

// ---- a row --------------------------------------------------------------------------------------------------------

bool StillListIcon::init(const CharaInfo* chara, const std::string& summary, bool isNew) {
    if (!initWithSpriteFrameName("panel_l_white2.png")) return false;
    // Stills of nobody come with a null character, which leaves id 0 and so the first portrait.
    charaId_ = chara ? chara->getCharaId() : 0;
    const auto [width, height] = getContentSize();
    const Sprite* portrait = placeFrame(this, getPortrait(charaId_), Vec2(15, 15), Anchor::kBottomLeft);
    // The name is centred between the portrait's right edge and the row's. With a portrait 100
    // wide in a row 600 wide that is (100 + 15 + 600) / 2 = 357.5; a missing portrait counts as
    // width 0.
    const float portraitWidth = portrait ? portrait->getContentSize().width : 0;
    placeTaggedLabel(this, getCharaName(chara), 28, kTextColor, Anchor::kTop,
                     Vec2((portraitWidth + 15 + width) / 2, height - 65));
    addRowScore(this, summary);
    setIsNew(isNew);
    return true;
}

// A character's first view has the character's id.
std::string StillListIcon::getCharaName(const CharaInfo* chara) {
    if (!chara) return "その他";
    const CharaViewInfo* view = ChartManager::getInstance()->getCharaViewInfo(chara->getCharaId());
    return view ? view->getNickname() : "";
}

// The badge itself is the state that getIsNew reads. Returning when nothing changes keeps a second
// badge from being stacked on the first.
void StillListIcon::setIsNew(bool isNew) {
    if (isNew == getIsNew()) return;
    Stage::remove(badge_);
    badge_ = isNew ? addNewBadge(this, Vec2(-30, 110)) : nullptr;
}

// ---- the list -----------------------------------------------------------------------------------------------------

bool CollectionStillListView::init(const RecordMap<CharaInfo>* charas, const StillTab* tab) {
    charas_ = charas;
    tab_ = tab;
    scrollBarX_ = 615;
    return BaseListView::init(kListHeight, kRowHeight);
}

void CollectionStillListView::createListItems() {
    if (tab_->summaries.empty()) return showNoItemMessage(0);
    // Counts the rows placed, not the entries visited, so an icon that can't be made leaves no
    // gap.
    int index = 0;
    for (const auto& entry : tab_->summaries) {
        const int charaId = entry.first;
        const auto createIcon = [&] {
            return StillListIcon::create(findRecord(*charas_, charaId), tab_->describeSummary(charaId),
                                         hasNewStill(charaId));
        };
        // The two looks are separate sprites because a node can have only one parent. Both carry a
        // badge, so both go into icons_ under the same id for refresh to find.
        StillListIcon *normal = createIcon(), *pressed = createIcon();
        if (!normal) continue;
        pressed->setColor(Color3B(160, 160, 160));
        addItem(normal, pressed, getRowPosition(index++), [this, charaId](Ref*) { onListItemClicked(charaId); });
        icons_.insert({{charaId, normal}, {charaId, pressed}});
    }
}

bool CollectionStillListView::hasNewStill(int charaId) const {
    const auto* stills = findGroup(*tab_->stills, charaId);
    return stills && std::ranges::any_of(*stills, [](const auto& still) {
               return ItemManager::getInstance()->isStillIsNew(still->getStillId());
           });
}

// Only takes badges off and never adds one. The rows stay as they are, and so does the scroll
// position; an icon without a badge is left alone by setIsNew.
void CollectionStillListView::refresh() {
    for (const auto& [charaId, icon] : icons_) {
        if (!hasNewStill(charaId)) icon->removeNewIcon();
    }
}

void CollectionStillListView::onListItemClicked(int charaId) {
    Stage::dispatch(Events::kTouchDisable);
    AudioManager::getInstance()->playSe(SE_OPEN_PAGE);
    const bool isMain = tab_->type == COLLECTION_MAIN;
    dispatchAfter(this, 0.2f,
                  isMain ? Events::kCollectionShowStillThumbnailMain : Events::kCollectionShowStillThumbnailEvent,
                  charaId);
}

// ---- the page -----------------------------------------------------------------------------------------------------

bool CollectionStillLayer::init(bool mainTab, const RecordMap<CharaInfo>* charas, const StillTab* main,
                                const StillTab* event) {
    // These must be set before initWithTab, which builds the first list through createListView.
    charas_ = charas;
    main_ = main;
    event_ = event;
    return initWithTab(STILL, mainTab);
}

// Reads the open tab at the time of the call, so showTab has to switch its flag before it asks for
// a list.
Node* CollectionStillLayer::createListView() {
    return holdList(CollectionStillListView::create(charas_, isMainTab() ? main_ : event_));
}
