#pragma once

#include "data/json11.h"

struct sqlite3;
struct Table;

// Makes the tables of the local database; tables.h says what they look like.
class SQLCreateTableHandler {
public:
    // Each time the title opens: the player's main tables stand, the characters are at their start
    // values. Everything else that is stored stays, and tables of an older release get the columns of
    // this one. False when something is missing afterwards.
    static bool initDataBase();

    // Rebuilds every master table whose list in the reply isn't empty, each in a transaction of its
    // own: the old table or the new one is there, never none. False when a table could not be stored;
    // the reply's version must not be kept then, or the server would never send the data again.
    static bool createMasterDataTable(const json11::Json& reply);

    // An existing table stays as it is, unless it is to be made anew. True when it stands. Without a
    // connection these take the game's own.
    static bool createTable(const char* name, sqlite3* db, bool recreate = false);

    // "2016/04/01" becomes "2016-04-01", which SQL can compare with its own dates.
    static std::string replaceDateStr(std::string date);

    // ---- the player's tables, one by one ------------------------------------------------------------
#define TABLE(creator, name)                                                                                           \
    static bool creator(sqlite3* db, bool recreate = false) { return createTable(name, db, recreate); }
    TABLE(createVersionTable, "version_data")
    TABLE(createUserAccInfoDataTable, "user_acc_info_data")
    TABLE(createUserDataTable, "user_data")
    TABLE(createStoryStatusDataTable, "story_data")
    TABLE(createStoryLockDataTable, "story_lock_data")
    TABLE(createItemDataTable, "item_data")
    TABLE(createTenantDataTable, "tenant_data")
    TABLE(createDecoDataTable, "deco_data")
    TABLE(createSettingDecoDataTable, "setting_deco_data")
    TABLE(createVisitorDataTable, "visitor_data")
    TABLE(createCharacterDataTable, "character_data")
    TABLE(createReceiveBoxDataTable, "receivebox_data")
    TABLE(createBannerDispDataTable, "banner_disp_data")
    TABLE(createLoginSheetDataTable, "login_sheet_data")
    TABLE(createCardDataTable, "card_data")
    TABLE(createStillDataTable, "still_data")
    TABLE(createInformationDataTable, "information_data")
    TABLE(createReadInfoDataTable, "readinfo_data")
    TABLE(createNoticeDataTable, "notice_data")
    TABLE(createChoiceDataTable, "choice_data")
    TABLE(createBalloonDataTable, "balloon_data")
    TABLE(createBalloonItemDataTable, "balloon_item_data")
    TABLE(createMagicOrderDataTable, "magic_order_data")
    TABLE(createMissionStatusDataTable, "mission_status_data")
    TABLE(createLocalConstIntDataTable, "local_const_int_data")
    TABLE(createEventRewardDataTable, "event_reward_data")
#undef TABLE
    // These two are empty afterwards.
    static bool createNewDataTable(sqlite3* db) { return createTable("new_data", db, true); }
    static bool createTutorialDataTable(sqlite3* db) { return createTable("tutorial_data", db, true); }

    // ---- the master tables, one by one, from the whole reply ----------------------------------------
    // False also when a row is missing, because its key was taken.
#define TABLE(creator, name)                                                                                           \
    static bool creator(const json11::Json& reply, sqlite3* db) { return rebuildTable(name, reply, db) == COMPLETE; }
    TABLE(createTenantMasterTable, "mst_tenant")
    TABLE(createDecoMasterTable, "mst_deco")
    TABLE(createVisitorMasterTable, "mst_visitor")
    TABLE(createTributeMasterTable, "mst_tribute")
    TABLE(createVisitorAppearMasterTable, "mst_visitorappear")
    TABLE(createDropMasterTable, "mst_drop")
    TABLE(createDropConditionMasterTable, "mst_dropcond")
    TABLE(createRemarkMasterTable, "mst_remark")
    TABLE(createPokkelRemarkMasterTable, "mst_pokkelremark")
    TABLE(createCaravanMasterTable, "mst_caravan")
    TABLE(createCaravanPositionMasterTable, "mst_caravanpos")
    TABLE(createCaravanExtendMasterTable, "mst_caravanextend")
    TABLE(createCaravanPlaceMasterTable, "mst_caravanplace")
    TABLE(createStoryMasterTable, "mst_story")
    TABLE(createScenarioMasterTable, "mst_scenario")
    TABLE(createScenarioProceedMasterTable, "mst_scenarioproceed")
    TABLE(createRouteMasterTable, "mst_route")
    TABLE(createChapterMasterTable, "mst_chapter")
    TABLE(createMissionMasterTable, "mst_mission")
    TABLE(createMissionClearMasterTable, "mst_missionclear")
    TABLE(createStillMasterTable, "mst_still")
    TABLE(createRegionMasterTable, "mst_region")
    TABLE(createMapMasterTable, "mst_map")
    TABLE(createCharaMasterTable, "mst_chara")
    TABLE(createCharaViewMasterTable, "mst_charaview")
    TABLE(createHomeMasterTable, "mst_home")
    TABLE(createParamControlMasterTable, "mst_paramcontrol")
    TABLE(createGameEnvMasterTable, "mst_gameenv")
    TABLE(createItemMasterTable, "mst_item")
    TABLE(createItemEfficacyMasterTable, "mst_itemefficacy")
    TABLE(createCardMasterTable, "mst_card")
    TABLE(createAppProductMasterTable, "appproductlist_master")
    TABLE(createShopMasterTable, "mst_shop")
    TABLE(createShopItemMasterTable, "mst_shopitem")
    TABLE(createGachaMasterTable, "mst_gacha")
    TABLE(createGachaPrizeMasterTable, "mst_gachaprize")
    TABLE(createSaleConditionMasterTable, "mst_salecondition")
    TABLE(createCampaignMasterTable, "mst_campaign")
    TABLE(createLoginBonusMasterTable, "mst_loginbonus")
    TABLE(createLoginSheetMasterTable, "mst_loginsheet")
    TABLE(createRewardMasterTable, "mst_reward")
    TABLE(createBannerMasterTable, "mst_banner")
    TABLE(createDownLoadMasterTable, "mst_download")
    TABLE(createBackgroundMasterTable, "mst_background")
    TABLE(createManagedEventMasterTable, "mst_managedevent")
    TABLE(createBoostMasterTable, "mst_boost")
    TABLE(createChoicesMasterTable, "mst_choices")
    TABLE(createCardPermissionMasterTable, "mst_card_permission")
    TABLE(createloginVoiceMasterTable, "mst_login_voice")
    TABLE(createVisitorLevelMasterTable, "mst_visitorlevel")
    TABLE(createVisitorLevelRewardMasterTable, "mst_visitorlevelreward")
    TABLE(createBalloonMasterTable, "mst_balloon")
    TABLE(createBalloonCorrectionMasterTable, "mst_ballooncorrection")
    TABLE(createLoveRuvoChanceMasterTable, "mst_laveruvochance")
#undef TABLE

private:
    static bool updateTables(sqlite3* db);
    static bool rearrange(const Table& table, sqlite3* db);

    enum Rebuilt { FAILED, WITHOUT_SOME_ROWS, COMPLETE };
    static Rebuilt rebuildTable(const char* name, const json11::Json& reply, sqlite3* db);
};
