/*
 * Gives each event a name and, in its type, what it carries, so that `Stage::dispatch` and
 * `Stage::listen` let the compiler check both ends while the engine itself passes an untyped
 * pointer. The sender's payload lies behind that pointer, and `payloadOf` reads it back with the
 * type written here, so a changed type changes for both ends at once. Events that list `Keyed` can
 * also be sent as an `EventCustomEx`, with their values under the keys further down. The strings
 * at the end build file names and have nothing to do with events.
 */
#pragma once

#include "resource/event.h"

// Declared only, since the events carry pointers and don't need the full types; a listener that
// looks inside needs the class's own header. An event copies just the pointer and doesn't keep the
// object alive.
class CaravanVisitor;
class ChapterInfo;
class GachaInfo;
class ReplayListItem;
class ShopItemInfo;
class StillInfo;

// What screens tell each other, and what each event carries. Events are matched by their text, and some
// texts are cut short: they stay as they are.
namespace Events {

// Both members are plain ints, so a swapped pair compiles without complaint: `{3, -1}` is charaId
// 3 and one step back, `{-1, 3}` means something else entirely. Senders that use braces rely on
// the order of the members.
struct CharaAndDirection {
    int charaId;
    int direction; // -1 back, 1 on
};
// A type of its own although it looks like the other pairs inside: a handler that takes a
// `CharaAndDirection` doesn't compile on an event that carries this.
struct CharaAndListType {
    int charaId;
    int listType; // MissionListLayer::MISSION_LIST_TYPE
};
struct CharaAndLockValue {
    int charaId;
    int lockValue; // that opens a story
};

// Dialogs that the running screen shows
using Message = Event<std::string, Keyed>::Payload;
// Carries the text alone. `EventCustomEx` refuses this name at compile time, because `Keyed` isn't
// among its types; a title needs the next event.
inline constexpr Event<std::string> kCommonMessageDialog{"common_message_dialog"};
// A plain `std::string` arrives as the first alternative of `Message`, an `EventCustomEx` as the
// second. `keyedOf` gives the keyed one, or null for plain text. A listener has to ask which came,
// since `std::get` on the wrong alternative throws.
inline constexpr Event<std::string, Keyed> kCommonMessageDialogWithTitle{"common_message_dialog_with_title"};
// Has the same payload type as the event above, so one handler that takes `Message` fits both.
inline constexpr Event<std::string, Keyed> kErrorMessageDialog{"error_message_dialog"};

// Common screen state
inline constexpr Event<> kCommonMenuRefresh{"common_menu_refresh"};
inline constexpr Event<> kCaughtUp{"caught_up"}; // after a lost answer the game knows again what the player has
inline constexpr Event<> kTouchEnable{"touch_enable"};
inline constexpr Event<> kTouchDisable{"touch_disable"};
// Can't be sent without its number: the short `dispatch` needs a payload that can be made from
// `Nothing`, and an int can't.
inline constexpr Event<int> kCommonCreateShade{"common_create_shade"};
inline constexpr Event<> kCommonRemoveShade{"common_remove_shade"};
// `Nothing` is among the types, so `dispatch(kJemShortageDialog)` compiles and arrives as a
// variant with index 0. A text has index 1 and a `GachaInfo*` index 2; reordering the types shifts
// these numbers.
inline constexpr Event<Nothing, std::string, GachaInfo*> kJemShortageDialog{"evt_common_jem_shortage_dialog"};
inline constexpr Event<Nothing, std::string, GachaInfo*> kCharinShortageDialog{"evt_common_charin_shortage_dialog"};
inline constexpr Event<> kShowJemShop{"show_jem_shop"};
inline constexpr Event<> kShowCharinShop{"show_charin_shop"};
inline constexpr Event<> kCloseJemShop{"close_jem_shop"};
inline constexpr Event<> kCloseCharinShop{"close_charin_shop"};
inline constexpr Event<int> kProceedTutorial{"proceed_tutorial"};
inline constexpr Event<> kEnterBackground{"enter_background"};
inline constexpr Event<> kEnterForeground{"enter_foreground"};

// Caravan
inline constexpr Event<> kCaravanPause{"caravan_pause"};
inline constexpr Event<> kCaravanResume{"caravan_resume"};
inline constexpr Event<int> kCaravanNewVisitor{"caravan_new_visitor"};
// The payload is the pointer itself, so the engine's untyped pointer leads to a `CaravanVisitor*`
// and not to the visitor. `payloadOf` follows it once; a sender that goes round `dispatch` has to
// pass the address of a pointer.
inline constexpr Event<CaravanVisitor*> kCaravanUniqueCutIn{"caravan_unique_cut_in"};
inline constexpr Event<CaravanVisitor*> kCaravanVisitorLevelup{"caravan_visitor_levelup"};
inline constexpr Event<CaravanVisitor*> kCaravanCollectCharin{"caravan_collect_charin"};
inline constexpr Event<CaravanVisitor*> kCaravanGrowHeart{"caravan_grow_heart"};
// Any pointer would turn into a bool by itself, which is why `dispatch` has a deleted overload for
// events of this type.
inline constexpr Event<bool> kCaravanChargeHeart{"caravan_charge_heart"};
// The missing last letter is part of the name: with the full word, a sender or listener would be
// using another event.
inline constexpr Event<int> kShowBalloonDialog{"show_balloon_dialo"};
inline constexpr Event<CaravanVisitor*> kCreateLoveRuvoBalloon{"create_love_ruvo_balloon"};
inline constexpr Event<int> kTimeoutBalloon{"timeout_balloon"};
inline constexpr Event<int> kChangeMainBalloon{"change_main_balloon"};
inline constexpr Event<int> kChangeMagic{"change_magic"};
inline constexpr Event<int> kShowTenantDetail{"show_tenant_detail"};
inline constexpr Event<int> kShowDecoDetail{"show_deco_detail"};
// Goes with or without a number: `dispatch(kCloseTenantDetail)` arrives as `Nothing`,
// `dispatch(kCloseTenantDetail, 7)` as the int 7. The deco event after it needs its number.
inline constexpr Event<Nothing, int> kCloseTenantDetail{"close_tenant_detail"};
inline constexpr Event<int> kCloseDecoDetail{"close_deco_detail"};
inline constexpr Event<> kShowFever{"show_fever"};
inline constexpr Event<CaravanVisitor*> kDropVisitorItem{"drop_visitor_item"};
inline constexpr Event<> kShowFeverDialog{"show_fever_dialog"};
inline constexpr Event<int> kLayoutSetTenant{"layout_set_tenant"};
inline constexpr Event<int> kLayoutSetDeco{"layout_set_deco"};

// Story map
inline constexpr Event<> kMapShowTop{"map_show_top"};
inline constexpr Event<> kMapShowTopUnlock{"map_show_top_unlock"};
inline constexpr Event<> kMapGoAdventureCheck{"map_go_adventure_check"};
inline constexpr Event<> kMapGoAdventure{"map_go_adventure"};
inline constexpr Event<int> kMapShowDetailOpen{"map_show_detail_open"};
inline constexpr Event<int> kMapShowDetailClose{"map_show_detail_close"};
inline constexpr Event<> kMapShowChapterEnd{"map_show_chapter_end"};
inline constexpr Event<> kMapGoCaravan{"map_go_caravan"};
inline constexpr Event<> kMapGoItemshop{"map_go_itemshop"};
// Needs both numbers, unlike `kChartShowLoveUp`, which carries a single int, so a handler that
// takes the payload of one doesn't fit the other.
inline constexpr Event<CharaAndLockValue> kMapShowLoveUp{"map_show_love_up"};
inline constexpr Event<CharaAndLockValue> kMapShowRuvoDown{"map_show_ruvo_down"};
inline constexpr Event<> kMapRefreshLoveRuvoChange{"map_refresh_love_ruvo_change"};
inline constexpr Event<int> kMapCloseChangeLoveruvoLayer{"map_close_change_loveruvo_layer"};

// Collection
inline constexpr Event<> kCollectionShowTop{"collection_show_top"};
inline constexpr Event<> kCollectionShowReplayMain{"collection_show_replay_main"};
inline constexpr Event<> kCollectionShowReplayEvent{"collection_show_replay_event"};
inline constexpr Event<ChapterInfo*> kCollectionSelectReplayMain{"collection_select_replay_main"};
inline constexpr Event<ReplayListItem*> kCollectionSelectReplayMainCard{"collection_select_replay_main_card"};
inline constexpr Event<> kCollectionBackReplayMap{"collection_back_replay_map"};
inline constexpr Event<ReplayListItem*> kCollectionSelectReplayGacha{"collection_select_replay_gacha"};
// An int, where the event before it hands over a `ReplayListItem*`: the listener gets a number and
// no object.
inline constexpr Event<int> kCollectionSelectReplayCard{"collection_select_replay_card"};
inline constexpr Event<int> kCollectionShowReplayDetailOpen{"collection_show_replay_detail_open"};
inline constexpr Event<int> kCollectionShowReplayDetailClose{"collection_show_replay_detail_close"};
inline constexpr Event<int> kCollectionGoAdventure{"collection_go_adventure"};
inline constexpr Event<> kCollectionShowStillMain{"collection_show_still_main"};
inline constexpr Event<> kCollectionShowStillEvent{"collection_show_still_event"};
inline constexpr Event<int> kCollectionShowStillThumbnailMain{"collection_show_still_thumbnail_main"};
inline constexpr Event<int> kCollectionShowStillThumbnailEvent{"collection_show_still_thumbnail_event"};
inline constexpr Event<StillInfo*> kCollectionShowStill{"collection_show_still"};
inline constexpr Event<> kCollectionCloseStill{"collection_close_still"};
inline constexpr Event<int> kCollectionShowVisitorDetail{"collection_show_visitor_detail"};
inline constexpr Event<int> kCollectionChangeVisitorDetail{"collection_change_visitor_detail"};
inline constexpr Event<> kCollectionSendLetterStart{"collection_send_letter_start"};
inline constexpr Event<> kCollectionSendLetterEnd{"collection_send_letter_end"};

// Shop and gacha
inline constexpr Event<> kShopShowTop{"shop_show_top"};
inline constexpr Event<> kShopCloseDetail{"shop_close_detail"};
inline constexpr Event<int> kShopSelectGacha{"shop_select_gacha"};
inline constexpr Event<int> kShopShowGachaContents{"shop_show_gacha_contents"};
// Comes as an int or, sent as an `EventCustomEx`, as several values under keys. `payloadOf` tells
// them apart by the class of the event object and not by its contents, so a keyed one needs no
// plain user data.
inline constexpr Event<int, Keyed> kShopSelectCard{"shop_select_card"};
inline constexpr Event<ShopItemInfo*> kShopShowExtend{"shop_show_extend"};
inline constexpr Event<ShopItemInfo*> kShopSelectTenant{"shop_select_tenant"};
inline constexpr Event<ShopItemInfo*> kShopSelectDeco{"shop_select_deco"};
inline constexpr Event<ShopItemInfo*> kShopSelectItem{"shop_select_item"};
inline constexpr Event<ShopItemInfo*> kShopSelectItemCard{"shop_select_item_card"};
inline constexpr Event<ShopItemInfo*> kShopSelectSpecialCard{"shop_select_special_card"};
inline constexpr Event<GachaInfo*> kShopShowPurchaseGacha{"shop_show_purchase_gacha"};
inline constexpr Event<GachaInfo*> kShopPurchaseGacha{"shop_purchase_gacha"};
inline constexpr Event<> kShopPurchaseTenant{"shop_purchase_tenant"};
inline constexpr Event<> kShopPurchaseDeco{"shop_purchase_deco"};
// Carries an int, while the tenant, deco and special events around it carry nothing. A handler
// shared by all four has to take no argument, which `listen` allows for any payload.
inline constexpr Event<int> kShopPurchaseItem{"shop_purchase_item"};
inline constexpr Event<> kShopPurchaseSpecial{"shop_purchase_special"};
inline constexpr Event<int> kShopGachaCardDetail{"shop_gacha_card_detail"};
inline constexpr Event<int> kShopGachaTenantDetail{"shop_gacha_tenant_detail"};
inline constexpr Event<int> kShopGachaDecoDetail{"shop_gacha_deco_detail"};
inline constexpr Event<int> kShopGachaItemDetail{"shop_gacha_item_detail"};
inline constexpr Event<> kShowCardDetailEnd{"show_card_detail_end"};

// Character chart and missions
inline constexpr Event<int> kChartShowCharaDetail{"chart_show_chara_detail"};
// Braces are enough, as in `dispatch(kChartChangeCharaDetail, {3, 1})`, because the payload's type
// follows from the event.
inline constexpr Event<CharaAndDirection> kChartChangeCharaDetail{"chart_change_chara_detail"};
inline constexpr Event<> kChartCloseCharaDetail{"chart_close_chara_detail"};
inline constexpr Event<CharaAndListType> kChartShowMissionList{"chart_show_mission_list"};
inline constexpr Event<int> kChartShowProfile{"chart_show_profile"};
inline constexpr Event<int> kChartShowLoveUp{"chart_show_love_up"};
inline constexpr Event<int> kChartShowRuvoDown{"chart_show_ruvo_down"};
inline constexpr Event<> kChartRefreshLoveRuvoChange{"chart_refresh_love_ruvo_change"};
inline constexpr Event<int> kRefreshMissionList{"refresh_mission_list"};
inline constexpr Event<> kCloseMissionList{"close_mission_list"};

// Voices and the story player
inline constexpr Event<> kVoicePlayend{"voice_playend"};
inline constexpr Event<> kVoiceStop{"voice_stop"};
// A handler may take the bool or nothing; `listen` prefers the call without arguments when both
// are possible.
inline constexpr Event<bool> kAdvEnd{"adv_end"};
inline constexpr Event<int> kAdvChoice{"adv_choice"};
inline constexpr Event<int> kAdvReport{"adv_report"};

// Home
inline constexpr Event<int> kHomeGetPresent{"home_get_present"};
// The underscore at the end belongs to the name, as it does in `kEndingEndDownload`.
inline constexpr Event<> kHomeCloseLoginBonus{"home_close_login_bonus_"};
inline constexpr Event<> kHomeAddPresentList{"home_add_present_list"};
inline constexpr Event<> kHomeShowStoryChangeAfterEnd{"home_show_story_change_after_end"};
inline constexpr Event<> kHomeCloseNews{"home_close_news"};

// Ending
inline constexpr Event<> kEndingPlayStory{"ending_play_story"};
inline constexpr Event<> kEndingEndDownload{"ending_end_download_"};
inline constexpr Event<> kEndingEndCredit{"ending_end_credit"};
inline constexpr Event<> kEndingEndMemorial{"ending_end_memorial"};

// For callers outside the game, which itself neither sends nor hears them
inline constexpr Event<> kErrorClose{"error_close"};
// A handler without parameters leaves the data pointer untouched, so even a sender that gives the
// bare name, spelled exactly like this, can reach it.
inline constexpr Event<> kErrorDialog{"error_dia"};
inline constexpr Event<> kCommonMenuEnabled{"common_menu_enabled"};
inline constexpr Event<> kMapChangeChapter{"map_change_chapter"};
inline constexpr Event<> kMapShowChapterStart{"map_show_chapter_start"};
inline constexpr Event<> kShowMapCardDialog{"show_map_card_dialog"};
inline constexpr Event<> kCollectionSelectReplayEvent{"collection_select_replay_event"};
inline constexpr Event<> kShowCardDetailStart{"show_card_detail_start"};
inline constexpr Event<> kEndingEndStill{"ending_end_still"};

// ---- no events, but the keys of what `Keyed` ones carry: a function under kCallback, a `Value` under all others

inline constexpr const char* kTitle = "title";
// Behind a key lies an address, which `get` reads as a `Value` without checking. A key that was
// left out gives an empty `Value`; one that holds another type is undefined behaviour.
inline constexpr const char* kMsg = "msg";
inline constexpr const char* kCode = "code";
// Not for `get` with its default type, since no `Value` lies here. Read it as exactly the function
// type the sender stored; `getUserData` gives null when no callback came.
inline constexpr const char* kCallback = "callback";
inline constexpr const char* kItemId = "item_id";
inline constexpr const char* kSceneType = "scene_type";
inline constexpr const char* kSceneSubType = "scene_sub_type";

} // namespace Events

// Pictures and documents by id, for the engine's `format`.
namespace FileNames {

// The id is filled up with zeros to four digits: 12 gives "ruvo_vn_0012.xml", while 12345 keeps
// all five.
inline constexpr const char* kVisitor = "ruvo_vn_%04d.xml";
inline constexpr const char* kLeftArrow = "b_left_p_n.png";
inline constexpr const char* kRightArrow = "b_right_p_n.png";

// For callers outside the game
inline constexpr const char* kTenantIcon = "ruvo_tn_%04d.png";
inline constexpr const char* kDecoIcon = "ruvo_dc_%04d.png";
inline constexpr const char* kItemIcon = "ruvo_it_%04d.png";
// Takes two numbers in this order, filled up to two and three digits: 3 and 7 give
// "ruvo_vu_03_007.xml".
inline constexpr const char* kUniqueVisitor = "ruvo_vu_%02d_%03d.xml";
// The name that `kItemIcon` gives for 1, as the next one is for 5; if that pattern changes, these
// two have to follow.
inline constexpr const char* kJemIcon = "ruvo_it_0001.png";
inline constexpr const char* kCharinIcon = "ruvo_it_0005.png";
inline constexpr const char* kCardIcon = "icon_neta.png";
inline constexpr const char* kUpArrow = "b_up_p_n.png";
inline constexpr const char* kDownArrow = "b_down_p_n.png";

} // namespace FileNames
