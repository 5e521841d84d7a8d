// The game's own data, as the server last sent them.
#include "data/sql_handler.h"

#include "data/query.h"

#include <algorithm>

// Equal dates mean always. Both are texts in the form that SQL's own dates have.
#define IS_CURRENT " (start_dt = end_dt OR datetime('now', 'localtime') BETWEEN start_dt AND end_dt) "
// What holds everywhere, and what belongs to one route and chapter.
#define IS_GENERAL_OR_OF(table)                                                                                        \
    " ((" table "route_id = 0 AND " table "chapter_no = 0) OR (" table "route_id = ? AND " table "chapter_no = ?)) "

// ---- caravan, tenants, decorations, boosts --------------------------------------------------------------------------

CaravanInfo* SQLHandler::getCaravanInfo(int level, sqlite3* db) {
    // Level 0 gets a record even when the table has no row for it, while a missing row for other
    // levels comes back through recordOrNull. Callers that ask for a level past the last one
    // therefore have to test for null, and callers that start at level 0 need not.
    Query query(db, "SELECT * FROM mst_caravan WHERE caravan_level = ?", level);
    return level == 0 ? query.recordOrZeros<CaravanInfo>() : query.recordOrNull<CaravanInfo>();
}

void SQLHandler::getCaravanMaster(RecordMap<CaravanInfo>* levels, sqlite3* db) {
    Query(db, "SELECT * FROM mst_caravan").into(levels, &CaravanInfo::getCaravanLevel);
}

// One position is drawn in several layers, one for each bg_type. The type is the map key, so two
// rows of the same position and type could not both be kept.
void SQLHandler::getCaravanPositionMaster(RecordMap<CaravanPositionInfo>* layers, int caravanPosId, sqlite3* db) {
    Query(db, "SELECT * FROM mst_caravanpos WHERE caravanpos_id = ? ORDER BY bg_type", caravanPosId)
        .into(layers, &CaravanPositionInfo::getBackgroundType);
}

void SQLHandler::getCaravanExtendMaster(RecordMap<CaravanExtendInfo>* steps, sqlite3* db) {
    Query(db, "SELECT * FROM mst_caravanextend").into(steps, &CaravanExtendInfo::getCaravanId);
}

void SQLHandler::getCaravanPlaceMaster(RecordMap<CaravanPlaceInfo>* places, sqlite3* db) {
    Query(db, "SELECT * FROM mst_caravanplace").into(places, &CaravanPlaceInfo::getPlaceId);
}

CaravanTenantInfo* SQLHandler::getTenantInfo(int tenantId) {
    return Query(nullptr, "SELECT * FROM mst_tenant WHERE tenant_id = ?", tenantId).recordOrZeros<CaravanTenantInfo>();
}

void SQLHandler::getTenantMaster(RecordMap<CaravanTenantInfo>* tenants, sqlite3* db) {
    Query(db, "SELECT * FROM mst_tenant ORDER BY tenant_id").into(tenants, &CaravanTenantInfo::getId);
}

CaravanDecoInfo* SQLHandler::getDecoInfo(int decoId, sqlite3* db) {
    return Query(db, "SELECT * FROM mst_deco WHERE deco_id = ?", decoId).recordOrZeros<CaravanDecoInfo>();
}

void SQLHandler::getDecoMaster(RecordMap<CaravanDecoInfo>* decos, sqlite3* db) {
    Query(db, "SELECT * FROM mst_deco ORDER BY deco_id").into(decos, &CaravanDecoInfo::getId);
}

// With ownedOnly the join on deco_data leaves just the boosts of decorations that have a row
// there. DISTINCT matters in that case: if decoration 5 had three rows in deco_data and two
// boosts, the join would yield six rows, and the group of decoration 5 would hold each boost three
// times instead of once.
void SQLHandler::getBoostMaster(RecordGroups<BoostInfo>* boosts, bool ownedOnly, sqlite3* db) {
    Query(db, ownedOnly ? "SELECT DISTINCT mb.* FROM mst_boost mb JOIN deco_data md USING (deco_id) "
                          "ORDER BY mb.deco_id, mb.seq"
                        : "SELECT DISTINCT * FROM mst_boost ORDER BY deco_id, seq")
        .into(boosts, &BoostInfo::getDecoId);
}

// Adds up the boosts of the decorations in setting_deco_data. There is no DISTINCT here, on
// purpose of the sum: a decoration with two rows there and a boost_val of 10 counts as 20. Boosts
// of the same type but another cond_val stay apart, since they hold under different conditions.
void SQLHandler::getSettingDecoBoostData(RecordList<BoostData>* boosts, sqlite3* db) {
    Query(db, "SELECT boost_type, cond_val, sum(boost_val) "
              "FROM mst_boost mb JOIN setting_deco_data md USING (deco_id) "
              "GROUP BY boost_type, cond_val ORDER BY boost_type")
        .into(boosts);
}

void SQLHandler::getGameEnvMaster(RecordMap<GameEnvInfo>* values, sqlite3* db) {
    Query(db, "SELECT * FROM mst_gameenv ORDER BY env_type").into(values, &GameEnvInfo::getEnvType);
}

// The condition takes in the rows for route 0 and chapter 0 as well as those of the given pair.
// For route 2 and chapter 3 it accepts (0, 0) and (2, 3), but neither (2, 0) nor (0, 3). The macro
// brings two placeholders, route first and chapter second, so the arguments must follow in that
// order.
void SQLHandler::getPokkelRemarkMaster(RecordList<PokkelRemarkInfo>* remarks, int routeId, int chapterNo, sqlite3* db) {
    Query(db, "SELECT * FROM mst_pokkelremark WHERE" IS_GENERAL_OR_OF("") "ORDER BY seq", routeId, chapterNo)
        .into(remarks);
}

// The join keeps the balloons that have a row in balloon_data. Should a balloon have several rows
// there, the map still holds it under one key.
void SQLHandler::getBalloonMasterByBalloonData(RecordMap<BalloonInfo>* balloons, sqlite3* db) {
    Query(db, "SELECT mb.* FROM mst_balloon mb JOIN balloon_data md USING (balloon_id) "
              "ORDER BY mb.balloon_id")
        .into(balloons, &BalloonInfo::getBalloonId);
}

// Only rows of type 4 are read. Since cond is the key, it has to be unique among them, though rows
// of other types may use the same cond.
void SQLHandler::getBalloonCorrectionMaster(RecordMap<BalloonCorrectionInfo>* corrections, sqlite3* db) {
    Query(db, "SELECT * FROM mst_ballooncorrection WHERE type = 4 ORDER BY cond")
        .into(corrections, &BalloonCorrectionInfo::getCond);
}

void SQLHandler::getLoveRuvoChanceMaster(int charaId, LoveRuvoChanceInfo::PARAM_TYPE type,
                                         RecordList<LoveRuvoChanceInfo>* steps, sqlite3* db) {
    Query(db, "SELECT * FROM mst_laveruvochance WHERE charaId = ? AND paramType = ? ORDER BY chancePt", charaId, type)
        .into(steps);
}

// ---- visitors -------------------------------------------------------------------------------------------------------

VisitorInfo* SQLHandler::getVisitorInfo(int visitorId, sqlite3* db) {
    return Query(db, "SELECT * FROM mst_visitor WHERE visitor_id = ?", visitorId).recordOrZeros<VisitorInfo>();
}

void SQLHandler::getVisitorMaster(RecordMap<VisitorInfo>* visitors, sqlite3* db) {
    Query(db, "SELECT * FROM mst_visitor ORDER BY visitor_id").into(visitors, &VisitorInfo::getVisitorId);
}

// Visitors have no route or chapter of their own; the link is their rows in mst_visitorappear. A
// visitor may appear there several times for one chapter, and DISTINCT folds these into one row.
// Route 0 and chapter 0 select just the general appearances here, not all visitors.
void SQLHandler::getVisitorMaster(RecordMap<VisitorInfo>* visitors, int routeId, int chapterNo, sqlite3* db) {
    Query(db,
          "SELECT DISTINCT md.* FROM mst_visitor md JOIN mst_visitorappear ma USING (visitor_id) "
          "WHERE" IS_GENERAL_OR_OF("ma.") "ORDER BY md.visitor_id",
          routeId, chapterNo)
        .into(visitors, &VisitorInfo::getVisitorId);
}

void SQLHandler::getThemeVisitorInfo(RecordMap<VisitorInfo>* visitors, int tenantId, sqlite3* db) {
    Query(db, "SELECT * FROM mst_visitor WHERE tenant_id = ? ORDER BY visitor_id", tenantId)
        .into(visitors, &VisitorInfo::getVisitorId);
}

// Levels belong to a levelup_id, not to a visitor. Visitors with the same levelup_id share one set
// of levels, so the caller passes the visitor's levelup_id and not its visitor_id.
VisitorLevelInfo* SQLHandler::getVisitorLevelInfo(int levelupId, int level, sqlite3* db) {
    return Query(db, "SELECT * FROM mst_visitorlevel WHERE levelup_id = ? AND level = ?", levelupId, level)
        .recordOrZeros<VisitorLevelInfo>();
}

void SQLHandler::getVisitorLevelMaster(RecordList<VisitorLevelInfo>* levels, int levelupId, sqlite3* db) {
    Query(db, "SELECT * FROM mst_visitorlevel WHERE levelup_id = ? ORDER BY level", levelupId).into(levels);
}

// Collects the level tables that the visitors of a chapter need, going from appearances to
// visitors to levels. The groups are keyed by levelup_id, each sorted by level.
void SQLHandler::getVisitorLevelMaster(RecordGroups<VisitorLevelInfo>* levels, int routeId, int chapterNo,
                                       sqlite3* db) {
    const auto levelupId = &VisitorLevelInfo::getLevelupId;
    // Zero for both means every level table, also those of visitors without an appearance. This
    // differs from the visitor query above, where the same pair leaves only the general rows. If
    // just one of the two is zero, the filtered query below runs.
    if (routeId == 0 && chapterNo == 0) {
        Query(db, "SELECT * FROM mst_visitorlevel ORDER BY levelup_id, level").into(levels, levelupId);
        return;
    }
    // Two visitors with the same levelup_id, or one with two appearances, would bring the same
    // levels twice. DISTINCT prevents repeated levels within a group.
    Query(db,
          "SELECT DISTINCT ml.* FROM mst_visitor md JOIN mst_visitorappear ma USING (visitor_id) "
          "JOIN mst_visitorlevel ml USING (levelup_id) "
          "WHERE" IS_GENERAL_OR_OF("ma.") "ORDER BY ml.levelup_id, ml.level",
          routeId, chapterNo)
        .into(levels, levelupId);
}

// Keyed by level, so this holds one entry per level of the visitor. The entry refers to its reward
// by reward_id; the reward rows themselves come from getRewardMasterFromVisitorLevelReward.
void SQLHandler::getVisitorLevelRewardMaster(RecordMap<VisitorLevelRewardInfo>* rewards, int visitorId, sqlite3* db) {
    Query(db, "SELECT * FROM mst_visitorlevelreward WHERE visitor_id = ? ORDER BY level", visitorId)
        .into(rewards, &VisitorLevelRewardInfo::getLevel);
}

// One reward_id can cover several rows of mst_reward, told apart by seq. They all go into a flat
// list, sorted by reward and then by seq.
void SQLHandler::getRewardMasterFromVisitorLevelReward(int visitorId, int level, RecordList<RewardInfo>* rewards,
                                                       sqlite3* db) {
    Query(db,
          "SELECT DISTINCT mr.* FROM mst_reward mr JOIN mst_visitorlevelreward mb USING (reward_id) "
          "WHERE mb.visitor_id = ? AND mb.level = ? ORDER BY mr.reward_id, mr.seq",
          visitorId, level)
        .into(rewards);
}

// Reads the appearances that are valid now and are either general or of this route and chapter.
// Unlike the visitor queries, this one looks at the dates, so a visitor can be in the visitor map
// and yet have no appearance here.
void SQLHandler::getVisitorAppearMaster(RecordList<VisitorAppearInfo>* appearances, int routeId, int chapterNo,
                                        sqlite3* db) {
    // The date test compares texts with the device's local time, and BETWEEN includes both ends.
    // It works only while the dates are written as SQLite writes them, as 2016-01-09 and not
    // 2016-1-9, because texts are compared character by character. The parentheses in both macros
    // keep their OR from reaching past the AND between them.
    Query(db,
          "SELECT * FROM mst_visitorappear WHERE" IS_CURRENT
          "AND" IS_GENERAL_OR_OF("") "ORDER BY visitor_id, chapter_no, route_id",
          routeId, chapterNo)
        .into(appearances);
}

void SQLHandler::getDropMaster(RecordList<DropInfo>* drops, int dropId, sqlite3* db) {
    Query(db, "SELECT * FROM mst_drop WHERE drop_id = ? ORDER BY seq", dropId).into(drops);
}

void SQLHandler::getDropMaster(RecordGroups<DropInfo>* drops, sqlite3* db) {
    Query(db, "SELECT * FROM mst_drop ORDER BY drop_id, seq").into(drops, &DropInfo::getDropId);
}

// A drop refers to its conditions by dropcond_id, and one such id can cover many rows, ordered by
// ope_group and seq. That order within a group is part of the result and has to survive changes to
// the query.
void SQLHandler::getDropCondMaster(RecordGroups<DropCondInfo>* conditions, int dropId, sqlite3* db) {
    const auto condId = &DropCondInfo::getDropCondId;
    // Drop 0 stands for all conditions, including those that no drop refers to. Any other id goes
    // through mst_drop to find its conditions.
    if (dropId == 0) {
        Query(db, "SELECT * FROM mst_dropcond ORDER BY dropcond_id, ope_group, seq").into(conditions, condId);
        return;
    }
    Query(db,
          "SELECT c.* FROM mst_dropcond c JOIN mst_drop d USING (dropcond_id) "
          "WHERE d.drop_id = ? ORDER BY c.dropcond_id, c.ope_group, c.seq",
          dropId)
        .into(conditions, condId);
}

// Remarks are reached through the appearances that name them in remark_id. Several appearances may
// share a remark, and without DISTINCT its lines would be repeated in the group.
void SQLHandler::getRemarkMaster(RecordGroups<RemarkInfo>* remarks, int routeId, int chapterNo, sqlite3* db) {
    Query(db,
          "SELECT DISTINCT mr.* FROM mst_remark mr JOIN mst_visitorappear ma ON mr.id = ma.remark_id "
          "WHERE" IS_GENERAL_OR_OF("ma.") "ORDER BY mr.id, mr.seq",
          routeId, chapterNo)
        .into(remarks, &RemarkInfo::getRemarkId);
}

void SQLHandler::getTributeMaster(RecordGroups<TributeInfo>* tributes, sqlite3* db) {
    Query(db, "SELECT * FROM mst_tribute ORDER BY id").into(tributes, &TributeInfo::getTributeId);
}

// ---- stories --------------------------------------------------------------------------------------------------------

ScenarioInfo* SQLHandler::getScenarioInfo(int storyId, sqlite3* db) {
    return Query(db, "SELECT * FROM mst_scenario WHERE story_id = ?", storyId).recordOrZeros<ScenarioInfo>();
}

// Route 0 and chapter 0 together mean all scenarios. Any other pair must match exactly: general
// rows are not mixed in, so route 2 and chapter 3 do not bring the scenarios of (0, 0).
void SQLHandler::getScenarioMaster(RecordMap<ScenarioInfo>* scenarios, int routeId, int chapterNo, sqlite3* db) {
    const auto storyId = &ScenarioInfo::getStoryId;
    if (routeId == 0 && chapterNo == 0) {
        Query(db, "SELECT * FROM mst_scenario ORDER BY chapter_no, route_id, story_id").into(scenarios, storyId);
        return;
    }
    Query(db, "SELECT * FROM mst_scenario WHERE route_id = ? AND chapter_no = ? ORDER BY story_id", routeId, chapterNo)
        .into(scenarios, storyId);
}

// Reads all scenarios of the route first and then drops those that are not endings, so that the
// decision stays with ScenarioInfo::isEnding().
void SQLHandler::getEndingScenarioMaster(RecordMap<ScenarioInfo>* scenarios, int routeId, sqlite3* db) {
    Query query(db, "SELECT * FROM mst_scenario WHERE route_id = ? ORDER BY story_id", routeId);
    // When the read reports failure, the map is left as it is and nothing is filtered.
    if (!query.into(scenarios, &ScenarioInfo::getStoryId)) return;
    std::erase_if(*scenarios, [](const auto& entry) { return !entry.second->isEnding(); });
}

// Scenarios know their route but not their character, hence the join with mst_route; endings on
// all routes of the character are counted together. Endings are picked here by is_proceed 3, 4 or
// 5, while getEndingScenarioMaster asks isEnding(). A change to either rule needs a look at the
// other.
int SQLHandler::getEndingScenarioNum(int charaId, sqlite3* db) {
    Statement count(db,
                    "SELECT count(*) FROM mst_scenario sc JOIN mst_route rt ON sc.route_id = rt.id "
                    "WHERE rt.chara_id = ? AND sc.is_proceed IN (3, 4, 5)",
                    charaId);
    // A count yields a row even when nothing matches, so the 0 on the right is for a statement
    // that could not deliver one.
    return count.next() ? count.get<int>(0) : 0;
}

// Collects either the conditions that open the scenarios of a chapter or those that close them,
// grouped by story. The id in mst_scenarioproceed is a story id, which is what joins it to
// mst_scenario.
void SQLHandler::getScenarioProceedMaster(RecordGroups<ScenarioProceedInfo>* conditions, int routeId, int chapterNo,
                                          bool opening, sqlite3* db) {
    constexpr int kOpens = 1;
    constexpr int kCloses = 2;
    // The three placeholders are left open at this point because binding them depends on the route
    // and chapter. In this method zero for both gives no conditions at all, whereas
    // getScenarioMaster takes the same pair to mean everything.
    Query query(db, "SELECT sp.* FROM mst_scenarioproceed sp JOIN mst_scenario sc ON sp.id = sc.story_id "
                    "WHERE sc.route_id = ? AND sc.chapter_no = ? AND sp.switch_type = ? ORDER BY sp.id, sp.seq");
    // Unbound values are NULL and match nothing.
    if (routeId != 0 || chapterNo != 0) query.bindAll(routeId, chapterNo, opening ? kOpens : kCloses);
    // Runs in both cases, bound or not, so the caller's groups go through the same path when there
    // is nothing to find.
    query.into(conditions, &ScenarioProceedInfo::getStoryId);
}

// Looks up the points that a character's ending with is_proceed 4 demands. If a matching condition
// has cond_val2 = 80 the result is 80; without a matching row it stays 100. Each further row would
// overwrite the one before, and the query sets no order, so the result is settled only if a
// character has one such condition.
int SQLHandler::getLoveEndConquestPt(int charaId) {
    int points = 100; // when the ending has no such condition
    Statement condition(nullptr,
                        "SELECT sp.cond_val2 FROM mst_scenarioproceed sp "
                        "JOIN mst_scenario sc ON sc.story_id = sp.id "
                        "WHERE sc.is_proceed = 4 AND sp.cond_type = 11 AND sp.cond_val1 = ?",
                        charaId);
    while (condition.next()) condition.read(0, points);
    return points;
}

// Shared start of the story queries; it ends in a space so that a JOIN, WHERE or ORDER BY literal
// can follow directly. The character is not stored with the story but comes from its view. The
// LEFT JOIN keeps stories without a matching view, with chara_id as NULL. The columns are listed
// one by one because chara_id sits between those of mst_story.
#define SELECT_STORY                                                                                                   \
    "SELECT st.id, st.name, st.story_type, st.route_id, cv.chara_id, st.charaview_id, st.is_still, "                   \
    "st.is_voice, st.text_volume, st.script_code "                                                                     \
    "FROM mst_story st LEFT JOIN mst_charaview cv USING (charaview_id) "

StoryInfo* SQLHandler::getStoryInfo(int storyId, sqlite3* db) {
    return Query(db, SELECT_STORY "WHERE st.id = ?", storyId).recordOrZeros<StoryInfo>();
}

// Finds the story that an item unlocks, by going backwards from a condition of type 10 whose
// cond_val1 is the item. USING (id) works because the id of a condition is the id of its story.
StoryInfo* SQLHandler::getStoryInfoFromKeyItem(int itemId, sqlite3* db) {
    return Query(db,
                 SELECT_STORY "JOIN mst_scenarioproceed sc USING (id) "
                              "WHERE sc.cond_type = 10 AND sc.cond_val1 = ?",
                 itemId)
        .recordOrZeros<StoryInfo>();
}

// Stories carry a route_id but no chapter, so a chapter's stories are found through mst_scenario.
// Stories without a scenario row come only with the call for route 0 and chapter 0, which reads
// the whole table.
void SQLHandler::getStoryMaster(RecordMap<StoryInfo>* stories, int routeId, int chapterNo, sqlite3* db) {
    const auto storyId = &StoryInfo::getStoryId;
    if (routeId == 0 && chapterNo == 0) {
        Query(db, SELECT_STORY "ORDER BY st.id").into(stories, storyId);
        return;
    }
    Query(db,
          SELECT_STORY "JOIN mst_scenario sc ON st.id = sc.story_id "
                       "WHERE sc.route_id = ? AND sc.chapter_no = ? ORDER BY st.id",
          routeId, chapterNo)
        .into(stories, storyId);
}

void SQLHandler::getChoiceInfoFromStoryId(std::vector<int>* choicesIds, int storyId, int choiceGroup) {
    // Emptied first, so that ids from an earlier call cannot remain when the story has no such
    // choice.
    choicesIds->clear();
    Query(nullptr, "SELECT choices_id FROM mst_choices WHERE story_id = ? AND choice_group = ?", storyId, choiceGroup)
        .into(choicesIds);
}

// Builds a JSON object rather than a record. The names below are paired with the columns by
// position alone.
json11::Json SQLHandler::getChoiceInfo(int choicesId) {
    Statement choice(nullptr, "SELECT * FROM mst_choices WHERE choices_id = ?", choicesId);
    choice.next();
    ValueMap members;
    int column = 0;
    // This order must be that of the columns in mst_choices, since SELECT * returns them as the
    // table declares them. The first name takes column 0 and rewardId takes column 5; a column
    // inserted before the end of these six would shift the values under the wrong names without an
    // error.
    for (const char* name : {"choicesId", "storyId", "choiceGroup", "choiceNo", "charaViewId", "rewardId"}) {
        members[name] = choice.get<int>(column++);
    }
    return json11::Json::object(members);
}

// ---- routes, chapters, map, characters ------------------------------------------------------------------------------

RouteInfo* SQLHandler::getRouteInfo(int routeId) {
    return Query(nullptr, "SELECT * FROM mst_route WHERE id = ?", routeId).recordOrZeros<RouteInfo>();
}

void SQLHandler::getRouteMaster(RecordMap<RouteInfo>* routes, sqlite3* db) {
    Query(db, "SELECT * FROM mst_route").into(routes, &RouteInfo::getRouteId);
}

// Here the chapter is found by its id within a route. The overload below searches by chapter_no
// instead, a different column, and does not look at the route.
ChapterInfo* SQLHandler::getChapterInfo(int routeId, int chapterId) {
    return Query(nullptr, "SELECT * FROM mst_chapter WHERE route_id = ? AND id = ?", routeId, chapterId)
        .recordOrZeros<ChapterInfo>();
}

ChapterInfo* SQLHandler::getChapterInfo(int chapterNo) {
    return Query(nullptr, "SELECT * FROM mst_chapter WHERE chapter_no = ?", chapterNo).recordOrZeros<ChapterInfo>();
}

void SQLHandler::getChapterMaster(RecordMap<ChapterInfo>* chapters, sqlite3* db) {
    Query(db, "SELECT * FROM mst_chapter ORDER BY chapter_no").into(chapters, &ChapterInfo::getChapterId);
}

void SQLHandler::getRegionMaster(RecordMap<RegionInfo>* regions, sqlite3* db) {
    Query(db, "SELECT * FROM mst_region ORDER BY id").into(regions, &RegionInfo::getRegionId);
}

void SQLHandler::getMapMaster(RecordMap<MapInfo>* places, sqlite3* db) {
    Query(db, "SELECT * FROM mst_map ORDER BY place_id").into(places, &MapInfo::getPlaceId);
}

// Fills a record that the caller has made and still holds. Nothing is returned, so a character
// that does not exist is not reported to the caller.
void SQLHandler::getCharaInfo(int charaId, CharaInfo* chara, sqlite3* db) {
    Query(db, "SELECT * FROM mst_chara WHERE chara_id = ?", charaId).into(chara);
}

void SQLHandler::getCharaMaster(RecordMap<CharaInfo>* charas, sqlite3* db) {
    Query(db, "SELECT * FROM mst_chara ORDER BY chara_id").into(charas, &CharaInfo::getCharaId);
}

void SQLHandler::getCharaViewInfo(int charaViewId, CharaViewInfo* view) {
    Query(nullptr, "SELECT * FROM mst_charaview WHERE charaview_id = ?", charaViewId).into(view);
}

void SQLHandler::getCharaViewMaster(RecordMap<CharaViewInfo>* views, sqlite3* db) {
    Query(db, "SELECT * FROM mst_charaview ORDER BY charaview_id").into(views, &CharaViewInfo::getCharaViewId);
}

// Leaves out the views of characters outside 1 to 7, both ends included. The map is still keyed by
// view, so a character with several views has several entries.
void SQLHandler::getConquestCharaViewMaster(RecordMap<CharaViewInfo>* views, sqlite3* db) {
    Query(db, "SELECT * FROM mst_charaview WHERE chara_id BETWEEN 1 AND 7 ORDER BY charaview_id")
        .into(views, &CharaViewInfo::getCharaViewId);
}

// Groups by character because one character can have many views. Views with chara_id 0 belong to
// no group here and are found only through getCharaViewMaster.
void SQLHandler::getCharaViewMasterGroupByCharaId(RecordGroups<CharaViewInfo>* views, sqlite3* db) {
    Query(db, "SELECT * FROM mst_charaview WHERE chara_id > 0 ORDER BY chara_id, charaview_id")
        .into(views, &CharaViewInfo::getCharaId);
}

void SQLHandler::getParamControlMaster(RecordList<ParamControlInfo>* limits, sqlite3* db) {
    Query(db, "SELECT * FROM mst_paramcontrol ORDER BY chara_id, chapter_no").into(limits);
}

// The LEFT JOIN keeps lines whose view is missing, with chara_id as NULL. It is selected after
// mh.*, so it is always the last column, behind all those of mst_home.
void SQLHandler::getHomeMaster(RecordList<HomeInfo>* lines, sqlite3* db) {
    Query(db, "SELECT mh.*, mc.chara_id FROM mst_home mh LEFT JOIN mst_charaview mc USING (charaview_id) "
              "ORDER BY mh.id")
        .into(lines);
}

// ---- missions, stills, events ---------------------------------------------------------------------------------------

MissionInfo* SQLHandler::getMissionInfo(int missionId, sqlite3* db) {
    return Query(db, "SELECT * FROM mst_mission WHERE id = ?", missionId).recordOrZeros<MissionInfo>();
}

// Goes from a clear condition back to the mission that uses it. Null is a normal answer here, when
// no mission has such a condition, so callers must test for it.
MissionInfo* SQLHandler::getMissionInfoByCondtion(int condType, int condVal1, sqlite3* db) {
    return Query(db,
                 "SELECT mm.* FROM mst_mission mm JOIN mst_missionclear mc ON mm.clearcond_id = mc.id "
                 "WHERE mc.cond_type = ? AND mc.cond_val1 = ?",
                 condType, condVal1)
        .recordOrNull<MissionInfo>();
}

void SQLHandler::getMissionMaster(RecordMap<MissionInfo>* missions, int routeId, int chapterNo, sqlite3* db) {
    Query(db, "SELECT * FROM mst_mission WHERE route_id = ? AND chapter_no = ?", routeId, chapterNo)
        .into(missions, &MissionInfo::getMissionId);
}

void SQLHandler::getMissionMaster(RecordMap<MissionInfo>* missions, sqlite3* db) {
    Query(db, "SELECT * FROM mst_mission ORDER BY id").into(missions, &MissionInfo::getMissionId);
}

void SQLHandler::getMissionMaster(RecordMap<MissionInfo>* missions, int charaId, sqlite3* db) {
    Query(db, "SELECT * FROM mst_mission WHERE chara_id = ? ORDER BY id", charaId)
        .into(missions, &MissionInfo::getMissionId);
}

// A mission names its conditions by clearcond_id, and one id may cover several rows. Callers pass
// that id and not the mission's own id.
void SQLHandler::getMissionClearInfos(RecordList<MissionClearInfo>* conditions, int clearCondId, sqlite3* db) {
    Query(db, "SELECT * FROM mst_missionclear WHERE id = ? ORDER BY seq", clearCondId).into(conditions);
}

void SQLHandler::getMissionClearMaster(RecordGroups<MissionClearInfo>* conditions, sqlite3* db) {
    Query(db, "SELECT * FROM mst_missionclear ORDER BY id, seq").into(conditions, &MissionClearInfo::getClearCondId);
}

// Conditions have no route or chapter, so they are selected through the missions that refer to
// them. The pair has to match exactly, and zeros are not treated as everything.
void SQLHandler::getMissionClearMaster(RecordGroups<MissionClearInfo>* conditions, int routeId, int chapterNo,
                                       sqlite3* db) {
    Query(db,
          "SELECT mc.* FROM mst_mission mm JOIN mst_missionclear mc ON mc.id = mm.clearcond_id "
          "WHERE mm.route_id = ? AND mm.chapter_no = ?",
          routeId, chapterNo)
        .into(conditions, &MissionClearInfo::getClearCondId);
}

void SQLHandler::getStillInfo(StillInfo* still, int stillId, sqlite3* db) {
    Query(db, "SELECT * FROM mst_still WHERE still_id = ?", stillId).into(still);
}

void SQLHandler::getStillMaster(RecordList<StillInfo>* stills, sqlite3* db) {
    Query(db, "SELECT * FROM mst_still ORDER BY chara_id, still_id").into(stills);
}

// The types are pasted into the IN list as text, so the argument has to be a string literal and
// cannot be bound like a value. The inner join drops stills whose story is missing; getStillMaster
// still lists those.
#define SELECT_STILL_OF_STORY_TYPES(types)                                                                             \
    "SELECT st.* FROM mst_still st JOIN mst_story sc ON st.story_id = sc.id "                                          \
    "WHERE sc.story_type IN (" types ") ORDER BY st.chara_id, st.still_id"

// Story types 1 and 3 are taken here, and 2, 4 and 5 in getEventStillMaster. The two lists do not
// overlap, so no still is in both results. A new story type shows up in neither until it is added
// to one of them.
void SQLHandler::getMainStillMaster(RecordGroups<StillInfo>* stills, sqlite3* db) {
    Query(db, SELECT_STILL_OF_STORY_TYPES("1, 3")).into(stills, &StillInfo::getCharaId);
}

void SQLHandler::getEventStillMaster(RecordGroups<StillInfo>* stills, sqlite3* db) {
    Query(db, SELECT_STILL_OF_STORY_TYPES("2, 4, 5")).into(stills, &StillInfo::getCharaId);
}

void SQLHandler::getEventMaster(RecordMap<EventInfo>* events, sqlite3* db) {
    Query(db, "SELECT * FROM mst_managedevent ORDER BY event_id").into(events, &EventInfo::getEventId);
}

// ---- items, cards, rewards, login bonus -----------------------------------------------------------------------------

ItemInfo* SQLHandler::getItemInfo(int itemId, sqlite3* db) {
    return Query(db, "SELECT * FROM mst_item WHERE item_id = ?", itemId).recordOrZeros<ItemInfo>();
}

void SQLHandler::getItemMaster(RecordMap<ItemInfo>* items, sqlite3* db) {
    Query(db, "SELECT * FROM mst_item ORDER BY item_id").into(items, &ItemInfo::getItemId);
}

void SQLHandler::getItemEfficacyMaster(RecordGroups<ItemEfficacyInfo>* efficacies, sqlite3* db) {
    Query query(db, "SELECT * FROM mst_itemefficacy ORDER BY item_id");
    // After a successful read, group 0 exists even if no row has that id, and is then empty.
    // try_emplace leaves an existing group alone, so real rows are not lost. Nothing is added when
    // the read fails.
    if (query.into(efficacies, &ItemEfficacyInfo::getId)) efficacies->try_emplace(0);
}

TopicCardInfo* SQLHandler::getCardInfo(int cardId, sqlite3* db) {
    return Query(db, "SELECT * FROM mst_card WHERE id = ?", cardId).recordOrNull<TopicCardInfo>();
}

void SQLHandler::getCardMaster(RecordMap<TopicCardInfo>* cards, sqlite3* db) {
    Query(db, "SELECT * FROM mst_card ORDER BY id").into(cards, &TopicCardInfo::getItemId);
}

// The record is made before the query, so the caller gets one even if the reward does not exist.
// It holds a single row; for a reward_id with several rows, getRewardInfos returns the full list.
RewardInfo* SQLHandler::getRewardInfo(int rewardId, sqlite3* db) {
    RewardInfo* reward = RewardInfo::create();
    Query(db, "SELECT * FROM mst_reward WHERE reward_id = ?", rewardId).into(reward);
    return reward;
}

RecordList<RewardInfo> SQLHandler::getRewardInfos(int rewardId, sqlite3* db) {
    RecordList<RewardInfo> rewards;
    Query(db, "SELECT * FROM mst_reward WHERE reward_id = ?", rewardId).into(&rewards);
    return rewards;
}

// Gathers the rewards of one login sheet. If reward 12 is given for two stamps of the sheet, the
// join finds its rows twice, and DISTINCT keeps them from doubling in group 12.
void SQLHandler::getRewardMaster(int sheetId, RecordGroups<RewardInfo>* rewards, sqlite3* db) {
    Query(db,
          "SELECT DISTINCT mr.* FROM mst_reward mr JOIN mst_loginbonus mb USING (reward_id) "
          "WHERE mb.sheet_id = ? ORDER BY mr.reward_id, mr.seq",
          sheetId)
        .into(rewards, &RewardInfo::getRewardId);
}

// Keyed by cnt, the stamp's number on the sheet, so a sheet can have one entry per stamp. What
// each stamp gives is looked up by reward_id in the groups from getRewardMaster.
void SQLHandler::getLoginBonusMaster(int sheetId, RecordMap<LoginBonusInfo>* stamps, sqlite3* db) {
    Query(db, "SELECT * FROM mst_loginbonus WHERE sheet_id = ? ORDER BY cnt", sheetId)
        .into(stamps, &LoginBonusInfo::getStampCnt);
}

LoginSheetInfo* SQLHandler::getLoginSheetInfo(int sheetId, sqlite3* db) {
    return Query(db, "SELECT * FROM mst_loginsheet WHERE id = ?", sheetId).recordOrZeros<LoginSheetInfo>();
}

// ---- shops, gachas, banners, the download screen's pictures ---------------------------------------------------------

void SQLHandler::getShopMaster(RecordMap<ShopInfo>* shops, sqlite3* db) {
    Query(db, "SELECT * FROM mst_shop ORDER BY shop_id").into(shops, &ShopInfo::getShopId);
}

// Offers outside their dates are left out, so the result depends on when it is read and can go
// stale while it is held.
void SQLHandler::getShopItemMaster(int shopId, RecordGroups<ShopItemInfo>* offers, sqlite3* db) {
    Query(db, "SELECT * FROM mst_shopitem WHERE shop_id = ? AND" IS_CURRENT "ORDER BY shop_id, shopitem_id", shopId)
        .into(offers, &ShopItemInfo::getShopItemId);
}

// Finds what a shop currently asks for an item. Null means that it is not on offer now, even if a
// row with other dates exists. The order by shopitem_id makes the choice repeatable when several
// offers of the item are valid at once.
ShopItemInfo* SQLHandler::getOffer(int shopId, int itemId, sqlite3* db) {
    return Query(db,
                 "SELECT * FROM mst_shopitem WHERE shop_id = ? AND item_id = ? AND" IS_CURRENT "ORDER BY shopitem_id",
                 shopId, itemId)
        .recordOrNull<ShopItemInfo>();
}

void SQLHandler::getSaleConditionMaster(int shopId, RecordGroups<SaleConditionInfo>* conditions, sqlite3* db) {
    Query query(db, "SELECT * FROM mst_salecondition WHERE shop_id = ? ORDER BY shopitem_id, seq", shopId);
    // Adds an empty group -1 unless there is one already, and only after a successful read. Sale
    // conditions are read without a date test, so there may be groups for offers that
    // getShopItemMaster leaves out.
    if (query.into(conditions, &SaleConditionInfo::getShopItemId)) conditions->try_emplace(-1);
}

void SQLHandler::getGachaMaster(RecordMap<GachaInfo>* gachas, sqlite3* db) {
    Query(db, "SELECT * FROM mst_gacha ORDER BY gacha_id").into(gachas, &GachaInfo::getGachaId);
}

void SQLHandler::getGachaPrizeMaster(int gachaId, RecordList<GachaPrizeInfo>* prizes, sqlite3* db) {
    Query(db, "SELECT * FROM mst_gachaprize WHERE gacha_id = ?", gachaId).into(prizes);
}

void SQLHandler::getGachaPrizeMaster(RecordGroups<GachaPrizeInfo>* prizes, sqlite3* db) {
    Query query(db, "SELECT * FROM mst_gachaprize ORDER BY gacha_id");
    // Group 1 is present after a successful read even if that gacha has no prizes; existing prizes
    // are kept.
    if (query.into(prizes, &GachaPrizeInfo::getGachaId)) prizes->try_emplace(1);
}

void SQLHandler::getAppProductMaster(RecordList<AppProductInfo>* products, sqlite3* db) {
    Query(db, "SELECT * FROM appproductlist_master").into(products);
}

void SQLHandler::getAppProductMasterDispSort(RecordList<AppProductInfo>* products, sqlite3* db) {
    Query(db, "SELECT * FROM appproductlist_master ORDER BY disp_order").into(products);
}

void SQLHandler::getAppProductMasterDispSortOS(RecordList<AppProductInfo>* products, sqlite3* db) {
    Query(db, "SELECT * FROM appproductlist_master WHERE os_type = 2").into(products);
}

void SQLHandler::getCampaignMaster(RecordList<CampaignInfo>* campaigns) {
    Query(nullptr, "SELECT * FROM mst_campaign WHERE" IS_CURRENT "ORDER BY id").into(campaigns);
}

void SQLHandler::getDownLoadMaster(RecordList<DownLoadInfo>* views, sqlite3* db) {
    Query(db, "SELECT * FROM mst_download ORDER BY id").into(views);
}

// A disp_order of 0 or less hides a row. The value serves only as this switch, for the rows are
// sorted by id.
void SQLHandler::getDownLoadMasterFromShow(RecordList<DownLoadInfo>* views, sqlite3* db) {
    Query(db, "SELECT * FROM mst_download WHERE disp_order > 0 ORDER BY id").into(views);
}

// Builds a banner that has no row in mst_banner. All its numbers derive from the character: for
// character 3 the banner is 10003, the picture epilogue_banner_003.png, the place in the order 2
// and the shop item 1003. Pictures and shop items have to follow the same numbering.
static BannerInfo* createEpilogueBanner(int charaId, int bannerType, sqlite3* db) {
    CharaInfo* chara = CharaInfo::create();
    // Only the name is needed from this record. It has to be read before setName below puts it in
    // front of the banner's title.
    SQLHandler::getCharaInfo(charaId, chara, db);
    BannerInfo* banner = BannerInfo::create();
    // The offset of 10000 sets these ids apart from those in the table, which holds as long as the
    // server's banners stay below 10001.
    banner->setBannerId(10000 + charaId);
    banner->setName(chara->getName() + "エピローグバナー");
    banner->setBannerType(bannerType);
    banner->setUrlImgFile(formatText("epilogue_banner_%03d.png", charaId));
    banner->setDispOrder(charaId - 1);
    // These dates are only stored in the record. The banner is added after the query and so never
    // goes through the date test that the table's rows must pass.
    banner->setStartDt("2015/10/1  10:00:00");
    banner->setEndDt("2099/12/31  10:00:00");
    banner->setUrlLinkage("SHOP_SPECIAL");
    banner->setEpilogueBanner(true);
    banner->setEpilogueShopItemId(1000 + charaId);
    banner->setEpilogueCharaId(charaId);
    return banner;
}

// Gives the currently valid banners of one type in display order. For the home and shop types, the
// epilogue banners of characters 1 to 4 follow.
void SQLHandler::getBannerMaster(RecordList<BannerInfo>* banners, int bannerType, sqlite3* db) {
    constexpr int kEpilogues = 4;
    Query(db, "SELECT * FROM mst_banner WHERE banner_type = ? AND" IS_CURRENT "ORDER BY disp_order", bannerType)
        .into(banners);
    if (bannerType != BANNER_HOME && bannerType != BANNER_SHOP) return;
    // These go to the end of the list whatever their own disp_order of 0 to 3 says, as the list is
    // not sorted again here. Each round also reads its character from the database, so the same
    // connection is passed on.
    for (int charaId = 1; charaId <= kEpilogues; ++charaId) {
        banners->push_back(createEpilogueBanner(charaId, bannerType, db));
    }
}
