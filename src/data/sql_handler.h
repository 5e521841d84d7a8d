#pragma once

#include "data/json11.h"
#include "data/records.h"

struct sqlite3;
struct sqlite3_stmt;

// Everything the game asks of its database, one function per access. The last argument is a
// connection the caller has at hand, or null. Without a database readers leave what they were given
// untouched and answer null, false or 0, and writers write nothing.
//
// Readers empty their container and fill it; maps go by the record's id unless told otherwise. A record
// returned alone lives to the end of the frame. When there is no such row, getters marked "zeros" answer
// a record of zeros and the others null; all answer null when their table is missing.
class SQLHandler {
public:
    // Player, account, versions
    static bool updateUserData(sqlite3* db = nullptr); // saves the singleton
    static void getUserData();                         // loads it
    static bool updateUserAccInfoData(sqlite3* db = nullptr);
    static void getUserAccInfoData();
    static bool setMasterDataVersion(const std::string& version);
    static bool setDataVersion(const std::string& version);
    static VersionData* getVersionData();
    static std::string getVersionCode(const std::string& key); // "dataVersion" or "masterVersion"
    // Before a login: empties what its reply fills.
    static bool deleteTableLoginData(sqlite3* db = nullptr);
    // The player's data are given up; versions, read marks and master data stay.
    static bool deleteTableAllData(sqlite3* db = nullptr);
    static bool updateTable(const char* table, const char* assignments);

    // Finished tutorial steps
    static bool getIsTutorialStep(int step, sqlite3* db = nullptr);
    // The largest; 15 counts only when 7, 8 and 9 are there, else the last one before the gap.
    static int getMaxTutorialStep(sqlite3* db = nullptr);
    static bool addTutorialStep(int step);
    static void setTutorialData(const json11::Json& list, sqlite3* db = nullptr); // replaces all

    // Named numbers kept on this device
    static bool getLocalConstIntData(const std::string& key, int* value, sqlite3* db = nullptr);
    static bool setLocalConstIntData(const std::string& key, int value, sqlite3* db = nullptr);

    // Owned items, cards, stills
    static bool setItemDataTable(const json11::Json& list, sqlite3* db = nullptr);
    static void deleteItemDataTable(sqlite3* db = nullptr);
    static void updateItemData(const RecordMap<ItemData>* items);
    static void getItemData(RecordMap<ItemData>* items, sqlite3* db = nullptr);
    static void getItemIdOrderByCategory(std::vector<int>* ids);
    static void getItemIdOrderByGetTime(std::vector<int>* ids); // times aren't stored: in the order of ids
    static bool setCardDataTable(const json11::Json& list, sqlite3* db = nullptr);
    static void updateCardData(const RecordMap<CardData>* cards);
    static void getCardData(RecordMap<CardData>* cards, sqlite3* db = nullptr);
    static bool setStillDataTable(const json11::Json& list, sqlite3* db = nullptr);
    static void getStillData(std::map<int, bool>* isNew, sqlite3* db = nullptr);

    // Tenants and decorations: owned, and placed on the caravan (position 0: not placed)
    static void setTenantData(const json11::Json& list, sqlite3* db = nullptr);    // owned, not placed
    static void setSetTenantData(const json11::Json& list, sqlite3* db = nullptr); // with their positions
    static void setAllTenantData(const json11::Json& reply, sqlite3* db = nullptr);
    // A tenant already stored keeps its row; tenant 0, the empty slot, moves to the new position.
    static void insertTenantData(int tenantId, int position, sqlite3* db = nullptr);
    static void updateTenantData(const int* tenantIds, int count); // positions 1, 2, ...
    static void getTenantData(std::vector<int>* tenantIds, sqlite3* db = nullptr);
    // Position to tenant; adds to what the map holds.
    static void getSettingTenantData(std::map<int, int>* tenants, sqlite3* db = nullptr);
    static void setDecoData(const json11::Json& list, sqlite3* db = nullptr);
    static bool updateDecoData(int decoId, int number);
    static void getDecoData(std::map<int, int>* counts, sqlite3* db = nullptr);
    static void setSettingDecoData(const json11::Json& list, sqlite3* db = nullptr);
    static void updateSettingDecoData(const std::vector<int>* decoIds, const std::vector<float>* positions,
                                      sqlite3* db = nullptr);
    static void getSettingDecoData(std::vector<int>* decoIds, std::vector<float>* positions, sqlite3* db = nullptr);

    // Visitors met, characters' LOVE and RUVO
    static void setVisitorData(const json11::Json& list, sqlite3* db = nullptr);
    static void updateVisitorData(const RecordMap<VisitorData>* visitors, sqlite3* db = nullptr);
    static void updateVisitorDataIsNew(int visitorId, sqlite3* db = nullptr); // no longer new
    static void getVisitorData(RecordMap<VisitorData>* visitors, sqlite3* db = nullptr);
    static CharacterData* getCharacterData(int charaId, sqlite3* db = nullptr);
    static void getCharacterData(RecordMap<CharacterData>* characters, sqlite3* db = nullptr);
    static bool updateCharacterData(const CharacterData* character, sqlite3* db = nullptr);
    static void updateCharacterData(const RecordMap<CharacterData>* characters, sqlite3* db = nullptr);
    // A list of one changes that character, a longer one replaces all.
    static void setCharacterData(const json11::Json& list, sqlite3* db = nullptr);

    // Balloons, missions
    static void setBalloonData(const json11::Json& list, bool recreate, sqlite3* db = nullptr);
    static void getBalloonData(RecordMap<BalloonData>* balloons, sqlite3* db = nullptr);
    static void setBalloonItemData(const json11::Json& list, sqlite3* db = nullptr);
    static void getBalloonItemData(RecordMap<BalloonItemData>* items, sqlite3* db = nullptr);
    static void setMagicOrderData(const std::map<int, int>* positions, sqlite3* db = nullptr); // by balloon
    static void getMagicOrderData(std::map<int, int>* balloons, sqlite3* db = nullptr);        // by position
    static void setMissionStatusData(const json11::Json& list, sqlite3* db = nullptr);
    static void setMissionStatusData(const RecordMap<MissionStatusInfo>* missions, sqlite3* db = nullptr);
    static void getMissionStatusData(RecordMap<MissionStatusInfo>* missions, sqlite3* db = nullptr);

    // Stories read, locks of the map, choices
    static void updateStoryStatusData(const StoryStatusData* story);
    static void setStoryStatusData(const json11::Json& list, sqlite3* db = nullptr); // replaces all
    static void getStoryStatusData(RecordMap<StoryStatusData>* stories, sqlite3* db = nullptr);
    static bool getIsReadStory(int storyId, bool needNowFlag);
    static void updateStoryLockData(const std::map<int, bool>* locked, sqlite3* db = nullptr);
    static void getStoryLockData(std::map<int, bool>* locked, sqlite3* db = nullptr);
    static bool setChoiceData(const json11::Json& list, sqlite3* db = nullptr); // replaces all
    static bool setIsLastChoice(const std::vector<int>& choiceIds);
    static bool setIsLastOffChoice(int choiceId);
    static bool getSelectChoice(int choiceId);
    static void getChoiceData(RecordMap<ChoiceData>* choices, sqlite3* db = nullptr);

    // Present box, login sheets, event rewards
    static void updateReceiveBoxData(const json11::Json& list, bool replaceAll, sqlite3* db = nullptr);
    static void updateReceiveBoxData(const ReceiveItemData* present);
    static void deleteReceiveBoxData(const ReceiveItemData* present);
    static void getReceiveBoxData(RecordMap<ReceiveItemData>* presents, sqlite3* db = nullptr);
    static bool setLoginSheetData(const json11::Json& list, sqlite3* db = nullptr);
    static void getLoginSheetData(RecordList<LoginSheetData>* sheets, sqlite3* db = nullptr);
    static void setEventRewardData(const json11::Json& list, sqlite3* db = nullptr);
    static void getEventRewardData(int eventId, RecordList<EventRewardData>* rewards, sqlite3* db = nullptr);
    static void deleteEventRewardData(int eventId, sqlite3* db = nullptr);

    // News, notices, banners shown
    static bool setInformationData(const json11::Json& list, sqlite3* db = nullptr); // replaces all
    static InformationInfo* getInformationData(int id, sqlite3* db = nullptr);       // zeros
    static void getInformationData(RecordList<InformationInfo>* news, sqlite3* db = nullptr);
    // A mark replaces the one that its item had.
    static bool setReadInfoData(const RecordList<ReadInfoInfo>* marks, sqlite3* db = nullptr);
    static bool setReadInfoData(const ReadInfoInfo* mark, sqlite3* db = nullptr);
    static bool setReadInfoData(int id, bool read, const std::string& updateDt, sqlite3* db = nullptr);
    static void getReadInfoData(RecordList<ReadInfoInfo>* marks, sqlite3* db = nullptr);
    static ReadInfoInfo* getReadInfoData(int id, sqlite3* db = nullptr);
    static bool setNoticeData(const json11::Json& list, sqlite3* db = nullptr); // replaces all
    static void getNoticeData(RecordList<NotificationInfo>* notices, sqlite3* db = nullptr);
    static void deleteBannerDispData(int bannerType, sqlite3* db = nullptr);
    static void updateBannerDispData(const BannerDispData* banner, sqlite3* db = nullptr);
    static void getBannerDispData(RecordMap<BannerDispData>* banners, int bannerType, sqlite3* db = nullptr);

    // Caravan, tenants, decorations, boosts
    static CaravanInfo* getCaravanInfo(int level, sqlite3* db = nullptr); // null for an unknown level
    static void getCaravanMaster(RecordMap<CaravanInfo>* levels, sqlite3* db = nullptr);
    // By background type.
    static void getCaravanPositionMaster(RecordMap<CaravanPositionInfo>* layers, int caravanPosId,
                                         sqlite3* db = nullptr);
    static void getCaravanExtendMaster(RecordMap<CaravanExtendInfo>* steps, sqlite3* db = nullptr);
    static void getCaravanPlaceMaster(RecordMap<CaravanPlaceInfo>* places, sqlite3* db = nullptr);
    static CaravanTenantInfo* getTenantInfo(int tenantId); // zeros
    static void getTenantMaster(RecordMap<CaravanTenantInfo>* tenants, sqlite3* db = nullptr);
    static CaravanDecoInfo* getDecoInfo(int decoId, sqlite3* db = nullptr); // zeros
    static void getDecoMaster(RecordMap<CaravanDecoInfo>* decos, sqlite3* db = nullptr);
    static void getBoostMaster(RecordGroups<BoostInfo>* boosts, bool ownedOnly, sqlite3* db = nullptr);
    static void getSettingDecoBoostData(RecordList<BoostData>* boosts, sqlite3* db = nullptr);
    static void getGameEnvMaster(RecordMap<GameEnvInfo>* values, sqlite3* db = nullptr); // by env type
    static void getPokkelRemarkMaster(RecordList<PokkelRemarkInfo>* remarks, int routeId, int chapterNo,
                                      sqlite3* db = nullptr);
    static void getBalloonMasterByBalloonData(RecordMap<BalloonInfo>* balloons, sqlite3* db = nullptr);
    // By the number of weak points matched.
    static void getBalloonCorrectionMaster(RecordMap<BalloonCorrectionInfo>* corrections, sqlite3* db = nullptr);
    static void getLoveRuvoChanceMaster(int charaId, LoveRuvoChanceInfo::PARAM_TYPE type,
                                        RecordList<LoveRuvoChanceInfo>* steps, sqlite3* db = nullptr);

    // Visitors; route and chapter: those rows and the general ones
    static VisitorInfo* getVisitorInfo(int visitorId, sqlite3* db = nullptr); // zeros
    static void getVisitorMaster(RecordMap<VisitorInfo>* visitors, sqlite3* db = nullptr);
    static void getVisitorMaster(RecordMap<VisitorInfo>* visitors, int routeId, int chapterNo, sqlite3* db = nullptr);
    static void getThemeVisitorInfo(RecordMap<VisitorInfo>* visitors, int tenantId, sqlite3* db = nullptr);
    static VisitorLevelInfo* getVisitorLevelInfo(int levelupId, int level, sqlite3* db = nullptr); // zeros
    static void getVisitorLevelMaster(RecordList<VisitorLevelInfo>* levels, int levelupId, sqlite3* db = nullptr);
    // With 0 and 0 every level.
    static void getVisitorLevelMaster(RecordGroups<VisitorLevelInfo>* levels, int routeId, int chapterNo,
                                      sqlite3* db = nullptr);
    // By level.
    static void getVisitorLevelRewardMaster(RecordMap<VisitorLevelRewardInfo>* rewards, int visitorId,
                                            sqlite3* db = nullptr);
    static void getRewardMasterFromVisitorLevelReward(int visitorId, int level, RecordList<RewardInfo>* rewards,
                                                      sqlite3* db = nullptr);
    // The current ones.
    static void getVisitorAppearMaster(RecordList<VisitorAppearInfo>* appearances, int routeId, int chapterNo,
                                       sqlite3* db = nullptr);
    static void getDropMaster(RecordList<DropInfo>* drops, int dropId, sqlite3* db = nullptr);
    static void getDropMaster(RecordGroups<DropInfo>* drops, sqlite3* db = nullptr);
    // Of one drop table, or with 0 all.
    static void getDropCondMaster(RecordGroups<DropCondInfo>* conditions, int dropId, sqlite3* db = nullptr);
    static void getRemarkMaster(RecordGroups<RemarkInfo>* remarks, int routeId, int chapterNo, sqlite3* db = nullptr);
    static void getTributeMaster(RecordGroups<TributeInfo>* tributes, sqlite3* db = nullptr);

    // Stories; route 0 and chapter 0: all
    static ScenarioInfo* getScenarioInfo(int storyId, sqlite3* db = nullptr); // zeros
    static void getScenarioMaster(RecordMap<ScenarioInfo>* scenarios, int routeId, int chapterNo,
                                  sqlite3* db = nullptr);
    static void getEndingScenarioMaster(RecordMap<ScenarioInfo>* scenarios, int routeId, sqlite3* db = nullptr);
    static int getEndingScenarioNum(int charaId, sqlite3* db = nullptr);
    // The conditions that open stories, or those that close them. Route 0 and chapter 0: none.
    static void getScenarioProceedMaster(RecordGroups<ScenarioProceedInfo>* conditions, int routeId, int chapterNo,
                                         bool opening, sqlite3* db = nullptr);
    // From how many conquest points on a character's LOVE ending opens.
    static int getLoveEndConquestPt(int charaId);
    static StoryInfo* getStoryInfo(int storyId, sqlite3* db = nullptr);           // zeros
    static StoryInfo* getStoryInfoFromKeyItem(int itemId, sqlite3* db = nullptr); // zeros
    static void getStoryMaster(RecordMap<StoryInfo>* stories, int routeId, int chapterNo, sqlite3* db = nullptr);
    static void getChoiceInfoFromStoryId(std::vector<int>* choicesIds, int storyId, int choiceGroup);
    // "choicesId", "storyId", "choiceGroup", "choiceNo", "charaViewId" and "rewardId"; zeros.
    static json11::Json getChoiceInfo(int choicesId);

    // Routes, chapters, map, characters
    static RouteInfo* getRouteInfo(int routeId); // zeros
    static void getRouteMaster(RecordMap<RouteInfo>* routes, sqlite3* db = nullptr);
    static ChapterInfo* getChapterInfo(int routeId, int chapterId); // zeros
    static ChapterInfo* getChapterInfo(int chapterNo);              // zeros
    static void getChapterMaster(RecordMap<ChapterInfo>* chapters, sqlite3* db = nullptr);
    static void getRegionMaster(RecordMap<RegionInfo>* regions, sqlite3* db = nullptr);
    static void getMapMaster(RecordMap<MapInfo>* places, sqlite3* db = nullptr);
    // The caller's record stays as it is when there is no such row.
    static void getCharaInfo(int charaId, CharaInfo* chara, sqlite3* db = nullptr);
    static void getCharaMaster(RecordMap<CharaInfo>* charas, sqlite3* db = nullptr);
    static void getCharaViewInfo(int charaViewId, CharaViewInfo* view);
    static void getCharaViewMaster(RecordMap<CharaViewInfo>* views, sqlite3* db = nullptr);
    // Of the characters 1 to 7.
    static void getConquestCharaViewMaster(RecordMap<CharaViewInfo>* views, sqlite3* db = nullptr);
    static void getCharaViewMasterGroupByCharaId(RecordGroups<CharaViewInfo>* views, sqlite3* db = nullptr);
    static void getParamControlMaster(RecordList<ParamControlInfo>* limits, sqlite3* db = nullptr);
    static void getHomeMaster(RecordList<HomeInfo>* lines, sqlite3* db = nullptr);

    // Missions, stills, events
    static MissionInfo* getMissionInfo(int missionId, sqlite3* db = nullptr); // zeros
    // Null when there is none.
    static MissionInfo* getMissionInfoByCondtion(int condType, int condVal1, sqlite3* db = nullptr);
    static void getMissionMaster(RecordMap<MissionInfo>* missions, int routeId, int chapterNo, sqlite3* db = nullptr);
    static void getMissionMaster(RecordMap<MissionInfo>* missions, sqlite3* db = nullptr);
    static void getMissionMaster(RecordMap<MissionInfo>* missions, int charaId, sqlite3* db = nullptr);
    static void getMissionClearInfos(RecordList<MissionClearInfo>* conditions, int clearCondId, sqlite3* db = nullptr);
    static void getMissionClearMaster(RecordGroups<MissionClearInfo>* conditions, sqlite3* db = nullptr);
    static void getMissionClearMaster(RecordGroups<MissionClearInfo>* conditions, int routeId, int chapterNo,
                                      sqlite3* db = nullptr);
    static void getStillInfo(StillInfo* still, int stillId, sqlite3* db = nullptr); // untouched without a row
    static void getStillMaster(RecordList<StillInfo>* stills, sqlite3* db = nullptr);
    static void getMainStillMaster(RecordGroups<StillInfo>* stills, sqlite3* db = nullptr); // by character
    static void getEventStillMaster(RecordGroups<StillInfo>* stills, sqlite3* db = nullptr);
    static void getEventMaster(RecordMap<EventInfo>* events, sqlite3* db = nullptr);

    // Items, cards, rewards, login bonus
    static ItemInfo* getItemInfo(int itemId, sqlite3* db = nullptr); // zeros
    static void getItemMaster(RecordMap<ItemInfo>* items, sqlite3* db = nullptr);
    // Always has the key 0.
    static void getItemEfficacyMaster(RecordGroups<ItemEfficacyInfo>* efficacies, sqlite3* db = nullptr);
    static TopicCardInfo* getCardInfo(int cardId, sqlite3* db = nullptr); // or null
    static void getCardMaster(RecordMap<TopicCardInfo>* cards, sqlite3* db = nullptr);
    static RewardInfo* getRewardInfo(int rewardId, sqlite3* db = nullptr); // the first; zeros, never null
    static RecordList<RewardInfo> getRewardInfos(int rewardId, sqlite3* db = nullptr);
    // What the stamps of a login sheet give.
    static void getRewardMaster(int sheetId, RecordGroups<RewardInfo>* rewards, sqlite3* db = nullptr);
    // By stamp count.
    static void getLoginBonusMaster(int sheetId, RecordMap<LoginBonusInfo>* stamps, sqlite3* db = nullptr);
    static LoginSheetInfo* getLoginSheetInfo(int sheetId, sqlite3* db = nullptr); // zeros

    // Shops, gachas, banners, the download screen's pictures
    static void getShopMaster(RecordMap<ShopInfo>* shops, sqlite3* db = nullptr);
    // On sale now, by shop item id.
    static void getShopItemMaster(int shopId, RecordGroups<ShopItemInfo>* offers, sqlite3* db = nullptr);
    static ShopItemInfo* getOffer(int shopId, int itemId, sqlite3* db = nullptr); // on sale now, or null
    // By shop item id; always has the key -1.
    static void getSaleConditionMaster(int shopId, RecordGroups<SaleConditionInfo>* conditions, sqlite3* db = nullptr);
    static void getGachaMaster(RecordMap<GachaInfo>* gachas, sqlite3* db = nullptr);
    static void getGachaPrizeMaster(int gachaId, RecordList<GachaPrizeInfo>* prizes, sqlite3* db = nullptr);
    // Always has the key 1.
    static void getGachaPrizeMaster(RecordGroups<GachaPrizeInfo>* prizes, sqlite3* db = nullptr);
    static void getAppProductMaster(RecordList<AppProductInfo>* products, sqlite3* db = nullptr);
    static void getAppProductMasterDispSort(RecordList<AppProductInfo>* products, sqlite3* db = nullptr);
    // Those of this system, in their stored order.
    static void getAppProductMasterDispSortOS(RecordList<AppProductInfo>* products, sqlite3* db = nullptr);
    static void getCampaignMaster(RecordList<CampaignInfo>* campaigns);
    // Current ones; on the home screen and in the shop the epilogues' banners follow.
    static void getBannerMaster(RecordList<BannerInfo>* banners, int bannerType, sqlite3* db = nullptr);
    static void getDownLoadMaster(RecordList<DownLoadInfo>* views, sqlite3* db = nullptr);
    static void getDownLoadMasterFromShow(RecordList<DownLoadInfo>* views, sqlite3* db = nullptr);

    // For a caller's own statement: a record from the row at which it stands
    static CharacterData* createCharacterData(sqlite3_stmt* row);
    static InformationInfo* createInformationInfo(sqlite3_stmt* row);
    static CaravanTenantInfo* createTenantInfo(sqlite3_stmt* row);
    static CaravanDecoInfo* createDecoInfo(sqlite3_stmt* row);
    static BoostInfo* createBoostInfo(sqlite3_stmt* row);
    static VisitorInfo* createVisitorInfo(sqlite3_stmt* row);
    static VisitorLevelInfo* createVisitorLevelInfo(sqlite3_stmt* row);
    static VisitorAppearInfo* createVisitorAppearInfo(sqlite3_stmt* row);
    static DropInfo* createDropInfo(sqlite3_stmt* row);
    static DropCondInfo* createDropCondInfo(sqlite3_stmt* row);
    static RemarkInfo* createRemarkInfo(sqlite3_stmt* row);
    static ScenarioInfo* createScenarioInfo(sqlite3_stmt* row);
    static ScenarioProceedInfo* createScenarioProceedInfo(sqlite3_stmt* row);
    static StoryInfo* createStoryInfo(sqlite3_stmt* row);
    static MissionInfo* createMissionInfo(sqlite3_stmt* row);
    static MissionClearInfo* createMissionClearInfo(sqlite3_stmt* row);
    static ItemInfo* createItemInfo(sqlite3_stmt* row);
    static TopicCardInfo* createTopicCardInfo(sqlite3_stmt* row);
    static RewardInfo* createRewardInfo(sqlite3_stmt* row);
    static LoginBonusInfo* createLoginBonusInfo(sqlite3_stmt* row);
    static LoginSheetInfo* createLoginSheetInfo(sqlite3_stmt* row);
};
