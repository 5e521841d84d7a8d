/*
 * Lists the prizes of one gacha, marks those of which the player can hold no more, and opens a
 * prize's details on a press. createListItems goes through the prizes once, counting the held
 * ones, finding the record that belongs to each and giving its row a callback. A press on the
 * row's button leads through that callback to onListItemClicked, which dispatches the event chosen
 * by detailEventOf after a short delay.
 */
#include "shop/gacha/gacha_contents_list.h"

#include "game_ui/goods/reward_look.h"
#include "manager/item_manager.h"
#include "manager/stage.h"
#include "resource/audio_manager.h"
#include "resource/event_names.h"
#include "ui/placing.h"
#include "ui/run_after.h"

using namespace Shop;

namespace {

// Null for a prize that has no details.
const Events::Event<int>* detailEventOf(int itemType) {
    switch (itemType) {
    case rules::kCharin:
    case rules::kGem:
    case rules::kEffectItem: return &Events::kShopGachaItemDetail;
    case rules::kCard: return &Events::kShopGachaCardDetail;
    case rules::kTenant: return &Events::kShopGachaTenantDetail;
    case rules::kDeco: return &Events::kShopGachaDecoDetail;
    default: return nullptr;
    }
}

} // namespace

// ---- a row ----------------------------------------------------------------------------------------------------------

bool GachaListIcon::init(GachaPrizeInfo* prize, const Records& records, bool held, BaseListView* list,
                         std::function<void()> clicked) {
    if (!ListRow::init("image/ui/Shop/ShopGachaList.xml", list)) return false;
    mainNode_ = actor_->getNode(LayoutState::kIdle);
    prize_ = prize;
    records_ = records;
    held_ = held;
    clicked_ = std::move(clicked);
    placePicture(mainNode_->getCCNode("karalayer"), getThumbnailImg(), Vec2(-210, 0));
    placeTaggedLabel(this, getPrizeText(), 20, kTextColor, Anchor::kBottomLeft, Vec2(170, 548));
    placeFrame(this, "dot_green1.png", Vec2(320, 483), Anchor::kBottom);

    // findRecords fills at most one record, so the tenant and decoration icons exclude each other,
    // and the story's flags are read only if there is a story.
    mainNode_->setVisible("icon_tenant_b", records.tenant != nullptr);
    mainNode_->setVisible("icon_deco", records.deco != nullptr);
    mainNode_->setVisible("icon_speak_b", records.story && records.story->getIsVoice());
    mainNode_->setVisible("icon_camera_b", records.story && records.story->getIsStill());
    mainNode_->setVisible("parts_get2", held);
    mainNode_->setVisible("panel_kari", false);
    mainNode_->setVisible("panel_l_white", false);
    addRowButton("b_syousai_set", BUTTON_SHOP_ROW, [this] { onDetailButtonClicked(); });
    return true;
}

Sprite* GachaListIcon::getThumbnailImg() const {
    static constexpr float kSide = 130;
    Sprite* picture = RewardLook::createPrizePicture(prize_->getItemType(), prize_->getItemId());
    if (!picture) return nullptr;
    switch (prize_->getItemType()) {
    case rules::kCard: picture->setScale(0.7f); break;
    case rules::kTenant:
    case rules::kDeco: RewardLook::fitInto(picture, Size(kSide, kSide)); break;
    default: picture->setScale(0.5f);
    }
    return picture;
}

std::string GachaListIcon::getPrizeText() const {
    const int type = prize_->getItemType();
    // A card goes by the name of its story, any other prize by what RewardLook calls it.
    const std::string name =
        type == rules::kCard ? nameOf(getStoryInfo()) : RewardLook::getPrizeName(type, prize_->getItemId());
    // The number appears from two upwards: a prize of 3 reads as its name, a space, 3 and the
    // unit, a single one as the name alone.
    if (prize_->getNum() <= 1) return name;
    return formatText("%s %d%s", name.c_str(), prize_->getNum(), unitOf(type));
}

// ---- the list -------------------------------------------------------------------------------------------------------

bool GachaContentsListView::init(const GachaContents& contents) {
    contents_ = contents;
    // The total is known from the prizes before any row exists, unlike the held count, which grows
    // as the rows are made.
    setTotalCount(static_cast<int>(contents.prizes->size()));
    scrollBarX_ = 580;
    return BaseListView::init(720, 167);
}

void GachaContentsListView::createListItems() {
    // The casts keep the half of an odd height: 167 gives 83.5 before the margin is added, where
    // whole numbers would give 83.
    const Vec2 first(-10, static_cast<float>(itemHeight_) / 2 + static_cast<float>(itemMargin_));
    // Starts from zero, so that building the rows again doesn't count the held prizes twice.
    setGetCount(0);
    for (const auto& prize : *contents_.prizes) {
        const bool held = ItemManager::getInstance()->checkMaxCount(prize->getItemId(), prize->getItemType());
        if (held) setGetCount(getGetCount() + 1);
        // Captures the prize by copy, because the loop's reference is gone by the time of a press.
        const auto clicked = [this, prize] { onListItemClicked(prize); };
        addRowBelow(GachaListIcon::create(prize, findRecords(prize), held, this, clicked), first);
    }
}

GachaListIcon::Records GachaContentsListView::findRecords(GachaPrizeInfo* prize) const {
    const int type = prize->getItemType(), id = prize->getItemId();
    if (type == rules::kTenant) return {.tenant = findRecord(*contents_.tenants, id)};
    if (type == rules::kDeco) return {.deco = findRecord(*contents_.decos, id)};
    // A card takes two steps, from its id to the topic card and from there to the story. If either
    // is lacking the story is null, and a prize of any other kind gets three empty records.
    const TopicCardInfo* card = type == rules::kCard ? findRecord(*contents_.cards, id) : nullptr;
    return {.story = card ? findRecord(*contents_.stories, card->getStoryId()) : nullptr};
}

// The press has blocked the touches until the details have opened.
void GachaContentsListView::onListItemClicked(GachaPrizeInfo* prize) {
    static constexpr float kDelay = 0.2f;
    AudioManager::getInstance()->playSe(SE_OPEN_WINDOW);
    // Event and id are fixed at the press, so the delayed call doesn't need the prize any more.
    runAfter(this, kDelay, [event = detailEventOf(prize->getItemType()), id = prize->getItemId()] {
        // Without details no dialog opens that could give the touches back, so the other branch
        // enables them itself.
        if (event) Stage::dispatch(*event, id);
        else Stage::dispatch(Events::kTouchEnable);
    });
}
