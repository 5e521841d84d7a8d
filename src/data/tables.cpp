/*
 * Describes the tables of the local database as data: the name, SQL type and reply member of each
 * column, and for some tables the rows they start with. `createSQL` turns a description into the
 * statement that makes the table, and `TableWriter::addList` walks the same columns to bind a
 * reply's elements, so one entry governs both. The order of the columns is therefore the order of
 * the insert's parameters. The lists are built on first use and stay unchanged, which lets
 * `findTable` hand out references that remain valid.
 */
#include "data/tables.h"

#include "engine/base/log.h"

#include <cctype>
#include <map>

namespace {
// In SQLite this type makes the column the row's own id, so it is unique and holds integers only.
// A second row with the same number breaks the constraint, which is how a writer that only adds
// comes to refuse it. A table without such a column, like card_data, takes the same values twice.
Column key(const char* name, const char* member = "") { return {name, member, Column::NUMBER, "INTEGER PRIMARY KEY"}; }
// For amounts: an insert that leaves the column out stores 0, and one that gives NULL is refused.
// Plain number columns have neither rule and can hold NULL.
Column count(const char* name, const char* member = "") {
    return {name, member, Column::NUMBER, "INTEGER NOT NULL DEFAULT 0"};
}
// Differs from a plain number only in how a reply is read: as 64 bits, where NUMBER would cut
// large seconds off at the 32-bit limit. The SQL type stays the default INTEGER, which holds 64
// bits in SQLite anyway.
Column time(const char* name, const char* member = "") { return {name, member, Column::TIME}; }
// Takes the reply's text as it is. Dates declared this way, such as start_dt of mst_mission, keep
// the separators that the server sent, while those declared with `date` are rewritten first.
Column text(const char* name, const char* member = "") { return {name, member, Column::TEXT, "TEXT"}; }
// Has no parameter for the member, so that always follows from the name: start_dt is read from
// startDt. Dates are stored as text, so SQL compares them character by character; that gives the
// order in time only while they share one format with padded numbers.
Column date(const char* name) { return {name, "", Column::DATE, "TEXT"}; }

// Gives the usual member name for a column: cond_val1 becomes condVal1, and new_loginBonus_flg
// becomes newLoginBonusFlg. Capitals that are there already stay, so charaId comes out unchanged.
// A reply that spells a member in another way needs it given explicitly.
std::string camelCase(const char* name) {
    std::string result;
    for (; *name; ++name) {
        // An underscore is dropped and the character behind it raised. `++name` consumes that
        // character here, so the loop's own step goes on behind it. The test of `name[1]` keeps an
        // underscore at the very end from raising the terminator and running past it. The cast is
        // needed because `toupper` is undefined for negative values, which a plain `char` can
        // hold.
        if (*name != '_') result += *name;
        else if (name[1]) result += static_cast<char>(std::toupper(static_cast<unsigned char>(*++name)));
    }
    return result;
}
} // namespace

// Not explicit, so a bare string in the lists below is a whole column: "age" becomes an INTEGER
// column read as a number from the member age. Braces around two strings make one column, not two:
// {"review", "isReview"} is the column review, read from isReview. An empty member means the
// derived name, so a member that equals the column's name with its underscore has to be written
// out, as for coin_free. Name and type are kept as pointers and must outlive the column, as
// literals do.
Column::Column(const char* name, const char* member, Source source, const char* type)
    : name(name), member(*member ? member : camelCase(name)), source(source), type(type) {}

// For story_data this gives "CREATE TABLE story_data (story_id INTEGER PRIMARY KEY, is_now
// INTEGER);". The starting rows are not part of it. There is no IF NOT EXISTS, so running it while
// the table exists is an error.
std::string Table::createSQL() const {
    std::string lines;
    for (const Column& column : columns) {
        // The separator goes before each column but the first, so none is left over at the end.
        // Names and types go in unquoted: a new name has to be valid SQL as it stands.
        lines += formatText("%s%s %s", lines.empty() ? "" : ", ", column.name, column.type);
    }
    return formatText("CREATE TABLE %s (%s);", name, lines.c_str());
}

// Throws `std::out_of_range` for an unknown name, so a misspelt one stops the caller instead of
// giving an empty table. The reference stays valid while the program runs, which `TableWriter`
// relies on when it keeps it as a member.
const Table& findTable(std::string_view name) {
    // Built once, on the first call. The map holds pointers into the two static lists and views of
    // their names rather than copies, so those lists must not change after this.
    static const auto byName = [] {
        std::map<std::string_view, const Table*> found;
        // `emplace` keeps the first entry for a name. Should a player's table and a master table
        // ever share one, the player's is found and the other can't be reached through here.
        for (const Table& table : userTables()) found.emplace(table.name, &table);
        for (const Table& table : masterTables()) found.emplace(table.name, &table);
        return found;
    }();
    return *byName.at(name);
}

// Stored files depend on the names, misspelt ones too.
const std::vector<Table>& userTables() {
    // clang-format off
    static const std::vector<Table> tables = {
        {"version_data", "", {key("flag_flag"), text("data_version"), text("master_version")}, {{0, 0, 0}}},
        {"user_acc_info_data", "",
         {{"review", "isReview"}, key("user_id"), text("user_name", "name"), "age", "state"}},
        {"user_data", "",
         {key("user_id"), text("user_name", "name"), {"coin_free", "coin_free"},
          {"coid_charge", "coin_charge"}, {"dia_free", "dia_free"}, {"dia_charde", "dia_charge"}, "is_ended",
          "chara_id", "chara_view_id", "chapter_no", "route_id", "caravan_level", "caravan_id",
          {"caravan_time", "lastCalcDt", Column::TIME, "INTEGER NOT NULL DEFAULT 0"}, "exp"}},
        {"story_data", "", {key("story_id"), "is_now"}},
        {"story_lock_data", "", {key("story_id"), "unlock_flg"}},
        {"item_data", "", {key("item_id"), count("item_cnt")}},
        {"tenant_data", "", {key("tenant_id"), count("tenant_position", "tenantPos")}},
        {"deco_data", "", {key("deco_id"), count("number", "decoCnt")}},
        {"setting_deco_data", "",
         {{"z_index", "setId"}, "deco_id", {"pos_x", "xPos", Column::SCREEN_PART, "NUMERIC"}}},
        {"visitor_data", "", {key("visitor_id"), "collect_cnt", "is_new", "level", "max_level", "exp"}},
        {"character_data", "",
         {key("chara_id"), "ruvo_pt", "love_pt", time("item_use_time"), {"total_min_ruvo_pt", "minRuvoPt"},
          {"total_max_love_pt", "maxLovePt"}, {"normal_end_count", "normalEndCnt"},
          {"love_end_count", "loveEndCnt"}, {"ruvo_end_count", "ruvoEndCnt"}, {"piece_count", "pieceCnt"}}},
        {"receivebox_data", "",
         {key("receive_id"), "item_type", "item_id", "item_cnt", time("limit_dt"), text("reason")}},
        {"banner_disp_data", "", {key("id"), "banner_type", "non_disp_flg", time("last_disp_time")}},
        {"login_sheet_data", "",
         {key("sheet_id"), text("sheet_name"), text("sheet_caption"), "sheet_cnt_limit",
          text("sheet_img_file"), "current_cnt", text("bonus_name"), text("bonus_caption")}},
        {"new_data", "",
         {"new_receive_box_flg", "new_follow_flg", "new_album_flg", "new_diary_flg", "new_message_flg",
          "new_gacha_flg", "new_loginBonus_flg", "new_card_flg", "new_still_flg", "new_visitor_flg"}},
        {"card_data", "", {"card_id"}},
        {"still_data", "", {"still_id", "is_new"}},
        {"information_data", "",
         {key("id", "infoId"), "disp_order", text("title"), text("start_dt"), text("end_dt"),
          {"important", "priority"}, {"read_flg", "isNew"}, text("update_dt")}},
        {"readinfo_data", "", {key("id"), "read_flg", text("update_dt")}},
        {"notice_data", "",
         {key("notice_id"), "disp_order", text("title"), text("detail"), text("start_dt"), text("end_dt")}},
        {"choice_data", "", {key("choice_id"), "is_last"}},
        {"balloon_data", "",
         {key("balloon_id"), "status", "sort_order", "balloon_pt_goal", "balloon_pt", "time_left",
          {"time_limit", "timeLeft", Column::DEADLINE}}},
        {"balloon_item_data", "", {"item_type", "item_id", "item_cnt", "over_cnt"}},
        {"tutorial_data", "", {key("step_id")}},
        {"magic_order_data", "", {key("id"), "balloon_id"}},
        {"mission_status_data", "",
         {key("mission_id"), "status", {"visitor_id", "data", Column::MISSION_VISITOR},
          {"before_count", "data", Column::MISSION_COUNT}, "time_left"}},
        {"local_const_int_data", "", {{"key", "", Column::TEXT, "TEXT PRIMARY KEY"}, "value"}},
        {"event_reward_data", "",
         {"event_id", "item_type", "item_id", "item_cnt", text("reward_message", "message")}},
    };
    // clang-format on
    return tables;
}

// The second value names the list in the reply. mst_caravanextend and mst_caravanplace have none
// and carry their rows here, one number per column in column order: {4, 4, 3} is id 4, tenant_capa
// 4, place_id 3. Tables whose id repeats, such as mst_drop with its seq, have no key, so the
// database doesn't refuse duplicates there. SQLite converts by column type: the numeric start_dt
// of mst_gacha is stored as text, and the name of mst_managedevent becomes an integer if it looks
// like one and stays text otherwise.
const std::vector<Table>& masterTables() {
    // clang-format off
    static const std::vector<Table> tables = {
        {"mst_tenant", "tenantInfoList", {key("tenant_id"), text("name"), text("caption"), "exchanged_coin"}},
        {"mst_deco", "decoInfoList",
         {key("deco_id"), text("deco_name", "name"), text("caption"), "poss_limit", "exchanged_coin"}},
        {"mst_visitor", "visitorList",
         {key("visitor_id"), text("name"), text("caption"), "rarity_type", "visitor_type", "chara_id", "exp",
          "coin", "sex", "belong_type", "balloon_pt", "levelup_id", "tenant_id"}},
        {"mst_tribute", "tributeList",
         {{"id", "tributeId"}, "visit_cnt", "seq", text("name"), "item_type", "item_id",
          {"item_num", "num"}}},
        {"mst_visitorappear", "visitorAppearList",
         {"appear_id", "visitor_id", "chapter_no", "route_id", text("start_story_id"), text("end_story_id"),
          "belong_type", date("start_dt"), date("end_dt"), {"appearance_rate", "appearRate"}, "remark_id",
          "drop_id"}},
        {"mst_drop", "dropList",
         {"drop_id", "seq", "drop_type", "item_type", "item_id", "num", "rate",
          {"dropcond_id", "dropCondId"}}},
        {"mst_dropcond", "dropCondList",
         {{"dropcond_id", "dropCondId"}, "seq", "ope_group", "cond_type", "cond_val1", "cond_val2",
          "cond_val3"}},
        {"mst_remark", "remarkList",
         {{"id", "remarkId"}, "seq", text("message"), text("remark_voice_file"), "timing_type", "chara_id",
          "rate"}},
        {"mst_pokkelremark", "pokkelRemarkList",
         {"seq", text("message"), text("remark_voice_file"), "chapter_no", "route_id", "belong_type",
          "timing_type", "timing_val", "rate"}},
        {"mst_caravan", "caravanInfoList",
         {key("caravan_level"), "exp", "tenant_capa", "deco_capa", "visitor_capa", "coin_bonus"}},
        {"mst_caravanpos", "caravanPosList",
         {{"caravanpos_id", "caravanPosId"}, "belong_type", "bg_type", "bg_id"}},
        {"mst_caravanextend", "",
         {key("id"), "tenant_capa", "place_id"},
         {{1, 1, 1}, {2, 2, 2}, {3, 3, 3}, {4, 4, 3}, {5, 5, 4}, {6, 6, 4}}},
        {"mst_caravanplace", "",
         {key("id"), "chara_scale", "deco_scale", "caravan_scale", "base_pos_x", "base_pos_y", "tenant_pos_x",
          "tenant_pos_y", "tenant_size_h", "tenant_adjust_c"},
         {{1, 100, 100, 100, 0, 450, 320, 530, 210, 0},
          {2, 85, 75, 75, 0, 450, 320, 530, 197, 0},
          {3, 80, 60, 60, 0, 450, 280, 530, 158, 120},
          {4, 65, 50, 50, 0, 450, 320, 530, 131, 101}}},
        {"mst_story", "storyList",
         {key("id", "storyId"), text("name"), "story_type", "route_id", {"charaview_id", "charaViewId"},
          "is_still", "is_voice", "text_volume", text("script_code")}},
        {"mst_scenario", "scenarioList",
         {"chapter_no", "route_id", {"episode_id", "episodeNo"}, "story_id", "region_id", "place_id",
          "icon_id", "is_proceed", {"nextroute_id", "nextRouteId"}, "subscription_val",
          {"index_x", "chartIndexX"}, {"index_y", "chartIndexY"}, "mission_id", "is_map_change",
          "caravan_pos_id"}},
        {"mst_scenarioproceed", "scenarioProceedList",
         {{"id", "storyId"}, "switch_type", "seq", "ope_group", "cond_type", "cond_val1", "cond_val2",
          "cond_val3", "is_expose"}},
        {"mst_route", "routeList", {key("id", "routeId"), text("name"), "belong_type", "chara_id"}},
        {"mst_chapter", "chapterList",
         {key("id", "chapterId"), "chapter_no", "route_id", text("name"), "region_id"}},
        {"mst_mission", "missionList",
         {key("id", "missionId"), text("name"), text("caption"), "chapter_no", "route_id", "story_id",
          "chara_id", text("start_dt"), text("end_dt"), {"clearcond_id", "clearCondId"}, "conquest_pt",
          "reward_id"}},
        {"mst_missionclear", "missionClearList",
         {{"id", "clearCondId"}, "seq", "cond_type", "ope_group", "cond_val1", "cond_val2", "cond_val3"}},
        {"mst_still", "stillList",
         {"still_id", "chara_id", "still_no", "still_code", "diff_count", "belong_type", "story_id",
          {"pos_x", "initPosX"}, {"pos_y", "initPosY"}, "max_scale", "init_scale",
          text("thumbnail_imgfile", "thumbnailImgFile"), text("scene_name"), text("description")}},
        {"mst_region", "regionList",
         {key("id", "regionId"), text("name"), text("region_imgfile", "regionImgFile"),
          text("word_imgfile", "wordImgFile"), "region_group", "region_priority"}},
        {"mst_map", "mapList", {"region_id", "place_id", text("name"), "pos_x", "pos_y"}},
        {"mst_chara", "charaList",
         {key("chara_id"), text("name"), text("caption"), text("birthday"), text("food_like"),
          text("food_dislike"), {"normalend_reward_id", "normalEndRewardId"},
          {"loveend_reward_id", "loveEndRewardId"}, {"ruvoend_reward_id", "ruvoEndRewardId"}}},
        {"mst_charaview", "charaViewList",
         {key("charaview_id", "charaViewId"), text("name"), text("nickname"), text("caption"), "chara_id",
          text("real_imgfile", "realImgFile"), text("deform_imgfile", "deformImgFile"),
          {"first_story_id", "firstAppearStoryId"}}},
        {"mst_home", "homeList",
         {key("id", "homeId"), {"charaview_id", "charaViewId"}, "love_val", "rate", text("date_st"),
          text("time_st"), text("date_ed"), text("time_ed"), text("body_imgcode", "bodyImgCode"),
          text("face_imgcode", "faceImgCode"), text("facial_imgcode", "facialImgCode"),
          text("chara_voicefile", "charaVoiceFile"), text("serif")}},
        {"mst_paramcontrol", "paramControlList", {"chara_id", "chapter_no", "param_type", "param_limit"}},
        {"mst_gameenv", "gameEnvList", {{"id", "envId"}, "env_type", "value", text("name")}},
        {"mst_item", "itemList", {key("item_id"), text("name"), text("caption"), "item_type", "poss_limit"}},
        {"mst_itemefficacy", "itemEfficacyList",
         {"item_id", "seq", text("name"), "efficacy_type", "efficacy_value"}},
        {"mst_card", "cardList",
         {key("id", "cardId"), text("name"), "card_type", "rarity_type", "story_id", text("get_cond"),
          "permit_id", "event_id", "exchanged_coin", text("cardicon_imgfile", "cardIconImgFile"),
          text("carddetail_imgfile", "cardDetailImgFile"), text("caption")}},
        {"appproductlist_master", "productList",
         {text("product_id"), "os_type", text("item_name", "name"), text("caption"), "num", "added_num",
          "price", "disp_order", "item_type", "item_id"}},
        {"mst_shop", "shopList",
         {key("shop_id"), text("name"), text("caption"), text("board_imgfile", "boardImgFile")}},
        {"mst_shopitem", "shopItemList",
         {"shop_id", {"shopitem_id", "shopItemId"}, "item_type", "item_id", "num", "price_coin",
          {"price_dia", "priceMoney"}, "is_new", date("start_dt"), date("end_dt")}},
        {"mst_gacha", "gachaList",
         {key("gacha_id"), text("name"), text("caption"), text("board_imgfile", "boardImgFile"), "chara_id",
          "price_money", "price_coin", {"start_dt", "", Column::NUMBER, "TEXT"},
          {"end_dt", "", Column::NUMBER, "TEXT"}}},
        {"mst_gachaprize", "gachaPrizeList", {"gacha_id", "item_type", "item_id", "num", "rate"}},
        {"mst_salecondition", "saleConditionList",
         {"shop_id", {"shopitem_id", "shopItemId"}, "seq", "ope_group", "cond_type", "cond_val1", "cond_val2",
          "cond_val3"}},
        {"mst_campaign", "campaignList",
         {key("id", "campaignId"), text("name"), text("caption"), "use_type", "auth_type", date("start_dt"),
          date("end_dt")}},
        {"mst_loginbonus", "loginBonusList", {"sheet_id", "cnt", text("name"), text("caption"), "reward_id"}},
        {"mst_loginsheet", "loginSheetList",
         {key("id", "sheetId"), text("name"), "cnt_limit", text("sheet_imgfile", "sheetImgFile")}},
        {"mst_reward", "rewardList", {"reward_id", "seq", "item_type", "item_id", "num"}},
        {"mst_banner", "bannerList",
         {key("id", "bannerId"), text("name"), "banner_type", text("url_imgfile", "urlImgFile"), "disp_order",
          date("start_dt"), date("end_dt"), "notice_id", text("url_linkage")}},
        {"mst_download", "dlViewList",
         {{"id", "dlViewId"}, "disp_order", text("name"), text("view_imgfile", "viewImgFile"),
          text("view_voicefile", "viewVoiceFile")}},
        {"mst_background", "backgroundList",
         {key("id", "bgId"), text("name"), "type", text("bg_imgfile", "bgImgFile"), "pos_x", "pos_y"}},
        {"mst_managedevent", "managedEventList",
         {key("event_id"), {"name", "", Column::TEXT_OR_NUMBER}, text("caption"),
          text("board_imgfile", "boardImgFile"), text("start_dt"), text("end_dt")}},
        {"mst_boost", "boostList", {"deco_id", "seq", "boost_type", "cond_val", "boost_val"}},
        {"mst_choices", "choicesList",
         {"choices_id", "story_id", "choice_group", "choice_no", {"charaview_id", "charaViewId"},
          "reward_id"}},
        {"mst_card_permission", "cardPermissionList",
         {key("id", "permitId"), "chapter_no", "route_id", text("name"), "is_permit"}},
        {"mst_login_voice", "loginVoiceList",
         {key("login_voiceId"), text("name"), "chara_id", "login_voice_file", "rate"}},
        {"mst_visitorlevel", "visitorLevelList",
         {"levelup_id", "level", "exp", "coin", "balloon_pt", "coin_bonus"}},
        {"mst_visitorlevelreward", "visitorLevelRewardList", {"visitor_id", "level", "cond", "reward_id"}},
        {"mst_balloon", "balloonList",
         {"balloon_id", text("caption"), "balloon_type", "balloon_pt", "cond_type", "cond_val1", "cond_val2",
          "cond_val3", "time_limit", "weak_type1", "weak_val1", "weak_type2", "weak_val2", "weak_type3",
          "weak_val3", "vital_type1", "vital_val1", "vital_type2", "vital_val2", "vital_type3",
          "vital_val3"}},
        {"mst_ballooncorrection", "balloonCorrectionList", {"type", "cond", "val"}},
        {"mst_laveruvochance", "loveRuvoChanceList", {"charaId", "paramType", "chancePt", "addVal"}},
    };
    // clang-format on
    return tables;
}
