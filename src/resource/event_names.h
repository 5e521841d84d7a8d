#pragma once

// What screens tell each other: names of custom events, the keys of their payload, and the names of
// files that many look for. Events are matched by their text, and some are cut short: they stay as
// they are on both sides.
namespace Events {

// Error popup and payload keys
inline constexpr const char* kErrorClose = "error_close";
inline constexpr const char* kErrorDialog = "error_dia";
inline constexpr const char* kItemId = "item_id";
inline constexpr const char* kSceneType = "scene_type";
inline constexpr const char* kSceneSubType = "scene_sub_type";

// Dialogs that the running screen shows, and their payload
inline constexpr const char* kCommonMessageDialog = "common_message_dialog";
inline constexpr const char* kCommonMessageDialogWithTitle = "common_message_dialog_with_title";
inline constexpr const char* kErrorMessageDialog = "error_message_dialog";
inline constexpr const char* kTitle = "title";
inline constexpr const char* kMsg = "msg";
inline constexpr const char* kCode = "code";
inline constexpr const char* kCallback = "callback";

// Common screen state
inline constexpr const char* kCommonMenuEnabled = "common_menu_enabled";
inline constexpr const char* kCommonMenuRefresh = "common_menu_refresh";
inline constexpr const char* kCaughtUp = "caught_up"; // after a lost answer the game knows again what the player has
inline constexpr const char* kTouchEnable = "touch_enable";
inline constexpr const char* kTouchDisable = "touch_disable";
inline constexpr const char* kCommonCreateShade = "common_create_shade";
inline constexpr const char* kCommonRemoveShade = "common_remove_shade";
inline constexpr const char* kJemShortageDialog = "evt_common_jem_shortage_dialog";
inline constexpr const char* kCharinShortageDialog = "evt_common_charin_shortage_dialog";
inline constexpr const char* kShowJemShop = "show_jem_shop";
inline constexpr const char* kShowCharinShop = "show_charin_shop";
inline constexpr const char* kCloseJemShop = "close_jem_shop";
inline constexpr const char* kCloseCharinShop = "close_charin_shop";
inline constexpr const char* kProceedTutorial = "proceed_tutorial";
inline constexpr const char* kEnterBackground = "enter_background";
inline constexpr const char* kEnterForeground = "enter_foreground";

// Caravan
inline constexpr const char* kCaravanPause = "caravan_pause";
inline constexpr const char* kCaravanResume = "caravan_resume";
inline constexpr const char* kCaravanNewVisitor = "caravan_new_visitor";
inline constexpr const char* kCaravanUniqueCutIn = "caravan_unique_cut_in";
inline constexpr const char* kCaravanVisitorLevelup = "caravan_visitor_levelup";
inline constexpr const char* kCaravanCollectCharin = "caravan_collect_charin";
inline constexpr const char* kCaravanGrowHeart = "caravan_grow_heart";
inline constexpr const char* kCaravanChargeHeart = "caravan_charge_heart";
inline constexpr const char* kShowBalloonDialog = "show_balloon_dialo";
inline constexpr const char* kCreateLoveRuvoBalloon = "create_love_ruvo_balloon";
inline constexpr const char* kTimeoutBalloon = "timeout_balloon";
inline constexpr const char* kChangeMainBalloon = "change_main_balloon";
inline constexpr const char* kChangeMagic = "change_magic";
inline constexpr const char* kShowTenantDetail = "show_tenant_detail";
inline constexpr const char* kShowDecoDetail = "show_deco_detail";
inline constexpr const char* kCloseTenantDetail = "close_tenant_detail";
inline constexpr const char* kCloseDecoDetail = "close_deco_detail";
inline constexpr const char* kShowFever = "show_fever";
inline constexpr const char* kDropVisitorItem = "drop_visitor_item";
inline constexpr const char* kShowFeverDialog = "show_fever_dialog";
inline constexpr const char* kLayoutSetTenant = "layout_set_tenant";
inline constexpr const char* kLayoutSetDeco = "layout_set_deco";

// Story map
inline constexpr const char* kMapShowTop = "map_show_top";
inline constexpr const char* kMapShowTopUnlock = "map_show_top_unlock";
inline constexpr const char* kMapGoAdventureCheck = "map_go_adventure_check";
inline constexpr const char* kMapGoAdventure = "map_go_adventure";
inline constexpr const char* kMapShowDetailOpen = "map_show_detail_open";
inline constexpr const char* kMapShowDetailClose = "map_show_detail_close";
inline constexpr const char* kMapShowChapterEnd = "map_show_chapter_end";
inline constexpr const char* kMapChangeChapter = "map_change_chapter";
inline constexpr const char* kMapShowChapterStart = "map_show_chapter_start";
inline constexpr const char* kMapGoCaravan = "map_go_caravan";
inline constexpr const char* kMapGoItemshop = "map_go_itemshop";
inline constexpr const char* kShowMapCardDialog = "show_map_card_dialog";
inline constexpr const char* kMapShowLoveUp = "map_show_love_up";
inline constexpr const char* kMapShowRuvoDown = "map_show_ruvo_down";
inline constexpr const char* kMapRefreshLoveRuvoChange = "map_refresh_love_ruvo_change";
inline constexpr const char* kMapCloseChangeLoveruvoLayer = "map_close_change_loveruvo_layer";

// Collection
inline constexpr const char* kCollectionShowTop = "collection_show_top";
inline constexpr const char* kCollectionShowReplayMain = "collection_show_replay_main";
inline constexpr const char* kCollectionShowReplayEvent = "collection_show_replay_event";
inline constexpr const char* kCollectionSelectReplayMain = "collection_select_replay_main";
inline constexpr const char* kCollectionSelectReplayMainCard = "collection_select_replay_main_card";
inline constexpr const char* kCollectionBackReplayMap = "collection_back_replay_map";
inline constexpr const char* kCollectionSelectReplayEvent = "collection_select_replay_event";
inline constexpr const char* kCollectionSelectReplayGacha = "collection_select_replay_gacha";
inline constexpr const char* kCollectionSelectReplayCard = "collection_select_replay_card";
inline constexpr const char* kCollectionShowReplayDetailOpen = "collection_show_replay_detail_open";
inline constexpr const char* kCollectionShowReplayDetailClose = "collection_show_replay_detail_close";
inline constexpr const char* kCollectionGoAdventure = "collection_go_adventure";
inline constexpr const char* kCollectionShowStillMain = "collection_show_still_main";
inline constexpr const char* kCollectionShowStillEvent = "collection_show_still_event";
inline constexpr const char* kCollectionShowStillThumbnailMain = "collection_show_still_thumbnail_main";
inline constexpr const char* kCollectionShowStillThumbnailEvent = "collection_show_still_thumbnail_event";
inline constexpr const char* kCollectionShowStill = "collection_show_still";
inline constexpr const char* kCollectionCloseStill = "collection_close_still";
inline constexpr const char* kCollectionShowVisitorDetail = "collection_show_visitor_detail";
inline constexpr const char* kCollectionChangeVisitorDetail = "collection_change_visitor_detail";
inline constexpr const char* kCollectionSendLetterStart = "collection_send_letter_start";
inline constexpr const char* kCollectionSendLetterEnd = "collection_send_letter_end";

// Shop and gacha
inline constexpr const char* kShopShowTop = "shop_show_top";
inline constexpr const char* kShopCloseDetail = "shop_close_detail";
inline constexpr const char* kShopSelectGacha = "shop_select_gacha";
inline constexpr const char* kShopShowGachaContents = "shop_show_gacha_contents";
inline constexpr const char* kShopSelectCard = "shop_select_card";
inline constexpr const char* kShopShowExtend = "shop_show_extend";
inline constexpr const char* kShopSelectTenant = "shop_select_tenant";
inline constexpr const char* kShopSelectDeco = "shop_select_deco";
inline constexpr const char* kShopSelectItem = "shop_select_item";
inline constexpr const char* kShopSelectItemCard = "shop_select_item_card";
inline constexpr const char* kShopSelectSpecialCard = "shop_select_special_card";
inline constexpr const char* kShopShowPurchaseGacha = "shop_show_purchase_gacha";
inline constexpr const char* kShopPurchaseGacha = "shop_purchase_gacha";
inline constexpr const char* kShopPurchaseTenant = "shop_purchase_tenant";
inline constexpr const char* kShopPurchaseDeco = "shop_purchase_deco";
inline constexpr const char* kShopPurchaseItem = "shop_purchase_item";
inline constexpr const char* kShopPurchaseSpecial = "shop_purchase_special";
inline constexpr const char* kShopGachaCardDetail = "shop_gacha_card_detail";
inline constexpr const char* kShopGachaTenantDetail = "shop_gacha_tenant_detail";
inline constexpr const char* kShopGachaDecoDetail = "shop_gacha_deco_detail";
inline constexpr const char* kShopGachaItemDetail = "shop_gacha_item_detail";
inline constexpr const char* kShowCardDetailStart = "show_card_detail_start";
inline constexpr const char* kShowCardDetailEnd = "show_card_detail_end";

// Character chart and missions
inline constexpr const char* kChartShowCharaDetail = "chart_show_chara_detail";
inline constexpr const char* kChartChangeCharaDetail = "chart_change_chara_detail";
inline constexpr const char* kChartCloseCharaDetail = "chart_close_chara_detail";
inline constexpr const char* kChartShowMissionList = "chart_show_mission_list";
inline constexpr const char* kChartShowProfile = "chart_show_profile";
inline constexpr const char* kChartShowLoveUp = "chart_show_love_up";
inline constexpr const char* kChartShowRuvoDown = "chart_show_ruvo_down";
inline constexpr const char* kChartRefreshLoveRuvoChange = "chart_refresh_love_ruvo_change";
inline constexpr const char* kRefreshMissionList = "refresh_mission_list";
inline constexpr const char* kCloseMissionList = "close_mission_list";

// Voices and the story player
inline constexpr const char* kVoicePlayend = "voice_playend";
inline constexpr const char* kVoiceStop = "voice_stop";
inline constexpr const char* kAdvEnd = "adv_end";
inline constexpr const char* kAdvChoice = "adv_choice";
inline constexpr const char* kAdvReport = "adv_report";

// Home
inline constexpr const char* kHomeGetPresent = "home_get_present";
inline constexpr const char* kHomeCloseLoginBonus = "home_close_login_bonus_";
inline constexpr const char* kHomeAddPresentList = "home_add_present_list";
inline constexpr const char* kHomeShowStoryChangeAfterEnd = "home_show_story_change_after_end";
inline constexpr const char* kHomeCloseNews = "home_close_news";

// Ending
inline constexpr const char* kEndingPlayStory = "ending_play_story";
inline constexpr const char* kEndingEndDownload = "ending_end_download_";
inline constexpr const char* kEndingEndCredit = "ending_end_credit";
inline constexpr const char* kEndingEndStill = "ending_end_still";
inline constexpr const char* kEndingEndMemorial = "ending_end_memorial";

} // namespace Events

// Pictures and documents by id, for the engine's `format`.
namespace FileNames {

inline constexpr const char* kTenantIcon = "ruvo_tn_%04d.png";
inline constexpr const char* kDecoIcon = "ruvo_dc_%04d.png";
inline constexpr const char* kItemIcon = "ruvo_it_%04d.png";
inline constexpr const char* kVisitor = "ruvo_vn_%04d.xml";
inline constexpr const char* kUniqueVisitor = "ruvo_vu_%02d_%03d.xml";
inline constexpr const char* kJemIcon = "ruvo_it_0005.png";
inline constexpr const char* kCharinIcon = "ruvo_it_0001.png";
inline constexpr const char* kCardIcon = "icon_neta.png";
inline constexpr const char* kLeftArrow = "b_left_p_n.png";
inline constexpr const char* kRightArrow = "b_right_p_n.png";
inline constexpr const char* kUpArrow = "b_up_p_n.png";
inline constexpr const char* kDownArrow = "b_down_p_n.png";

} // namespace FileNames
