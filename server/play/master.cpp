/*
 * Turns a folder of tab-separated tables into the Master that the server plays by and the JSON
 * reply for its clients. load writes all tables as one JSON text through writeTable, cells and
 * writeCell, then parses that same text into the row lists, so both sides work from the same data.
 * The version is cut from the digest of that text. The remaining methods pick rows out of the
 * loaded lists and hand them over as types of rules.
 */
#include "server/play/master.h"

#include <algorithm>
#include <cstdlib>
#include <fstream>
#include <sstream>
#include <stdexcept>

#include "rules/byte_order_mark.h"
#include "server/store/secret.h"
#include "server/world.h"

namespace server {

namespace {

// Begins with one cell and opens another at each tab, so an empty line still gives one empty cell.
// A backslash before any character but n, t or another backslash is kept as it stands.
std::vector<std::string> cells(const std::string& line) {
    std::vector<std::string> result(1);
    for (size_t i = 0; i < line.size(); ++i) {
        const char next = i + 1 < line.size() ? line[i + 1] : '\0';
        if (line[i] == '\t') {
            result.emplace_back();
        } else if (line[i] == '\\' && (next == 'n' || next == 't' || next == '\\')) {
            result.back() += next == 'n' ? '\n' : next == 't' ? '\t' : '\\';
            // Skips the character just used up, so that the second of two backslashes does not
            // begin an escape of its own.
            ++i;
        } else if (line[i] != '\r') {
            result.back() += line[i];
        }
    }
    return result;
}

void writeCell(JsonWriter& json, const std::string& type, const std::string& cell) {
    if (type == "s" || type == "d") json.String(cell.c_str(), static_cast<rapidjson::SizeType>(cell.size()));
    else if (type == "f") json.Double(std::strtod(cell.c_str(), nullptr));
    else json.Int64(std::strtoll(cell.c_str(), nullptr, 10));
}

void writeTable(JsonWriter& json, std::istream& table) {
    std::string line;
    std::getline(table, line);
    std::vector<std::pair<std::string, std::string>> members;
    for (const std::string& head : cells(std::string(rules::withoutByteOrderMark(line)))) {
        const size_t colon = head.find(':');
        members.emplace_back(head.substr(0, colon), colon == std::string::npos ? "" : head.substr(colon + 1));
    }
    json.StartArray();
    while (std::getline(table, line)) {
        if (line.empty() || line == "\r") continue;
        std::vector<std::string> row = cells(line);
        // Fills a short row with empty cells, which writeCell turns into 0 or an empty text, so
        // row[i] exists for each head. Surplus cells are dropped.
        row.resize(members.size());
        json.StartObject();
        for (size_t i = 0; i < members.size(); ++i) {
            json.Key(members[i].first.c_str());
            writeCell(json, members[i].second, row[i]);
        }
        json.EndObject();
    }
    json.EndArray();
}

} // namespace

// "2016/04/01 10:00:00"; the same start and end mean always.
bool isInSeason(const ShopItemRow& offer, int64_t now) {
    if (offer.startDt == offer.endDt) return true;
    // Year first and padded with zeros, so that comparing the texts compares the times. Both ends
    // belong to the season; a start with an empty end is never in season.
    const std::string date = localTime(now, "%Y/%m/%d %H:%M:%S");
    return offer.startDt <= date && date <= offer.endDt;
}

Master Master::load(const std::filesystem::path& folder) {
    std::vector<std::filesystem::path> tables;
    if (std::filesystem::is_directory(folder))
        for (const auto& entry : std::filesystem::directory_iterator(folder))
            if (entry.path().extension() == ".tsv") tables.push_back(entry.path());
    // The iterator gives no fixed order, and the order goes into the digest: unsorted, the same
    // files could get another version.
    std::sort(tables.begin(), tables.end());

    rapidjson::StringBuffer lists;
    JsonWriter json(lists);
    json.StartObject();
    for (const auto& path : tables) {
        std::ifstream table(path);
        json.Key(path.stem().c_str());
        writeTable(json, table);
    }
    json.EndObject();

    const std::string text(lists.GetString(), lists.GetSize());
    Master master = fromJson<Master>(text);
    master.version = digest(text).substr(0, 12);
    const std::string head = R"({"headerData":{"retCode":0,"retMsg":"","retSubCode":0},"version":")";
    std::ostringstream news;
    news << std::ifstream(folder / "news.json").rdbuf();
    master.news = fromJson<News>(news.str());
    // substr(1) drops the opening brace of the lists, and their closing brace ends the reply:
    // {"itemList":[]} is added as ,"itemList":[]}. Without tables the text is {}, and a comma
    // before its brace would break the JSON.
    master.reply = head + master.version + "\"" + (tables.empty() ? "}" : "," + text.substr(1));
    return master;
}

int Master::environment(int type) const {
    const GameEnvRow* row = find(gameEnvList, &GameEnvRow::envType, type);
    return row ? row->value : 0;
}

std::vector<rules::Reward> Master::rewards(int rewardId) const {
    std::vector<rules::Reward> result;
    for (const RewardRow& row : rewardList)
        if (row.rewardId == rewardId) result.push_back({row.itemType, row.itemId, row.num});
    return result;
}

// The level number is not copied, so the order of the rows in the table is all that tells one
// level from the next.
rules::FanLevels Master::fanLevels(int levelupId) const {
    rules::FanLevels result;
    for (const VisitorLevelRow& row : visitorLevelList)
        if (row.levelupId == levelupId) result.push_back({row.exp, row.coin, row.balloonPt, row.coinBonus});
    return result;
}

std::vector<rules::CaravanLevel> Master::caravanLevels() const {
    std::vector<rules::CaravanLevel> result;
    for (const CaravanRow& row : caravanInfoList)
        result.push_back({row.caravanLevel, row.exp, row.tenantCapa, row.decoCapa, row.visitorCapa, row.coinBonus});
    return result;
}

std::vector<rules::ParamLimit> Master::paramLimits() const {
    std::vector<rules::ParamLimit> result;
    for (const ParamControlRow& row : paramControlList)
        result.push_back({row.charaId, row.chapterNo, row.paramType, row.paramLimit});
    return result;
}

std::vector<rules::Condition> Master::clearConditions(int clearCondId) const {
    std::vector<rules::Condition> result;
    for (const MissionClearRow& row : missionClearList)
        if (row.clearCondId == clearCondId)
            result.push_back({1, row.condType, row.condVal1, row.condVal2, row.condVal3});
    return result;
}

} // namespace server
