/*
 * Adds up what the placed decorations and the caravan's level bring, and keeps the sums ready as
 * fields. initData reads the rows from the database and derives everything else from them, so it
 * has to run again after decorations or the level change.
 */
#include "manager/caravan/boost_manager.h"

#include "data/sql_handler.h"
#include "engine/base/log.h"
#include "rules/boost.h"

void BoostManager::initData(bool reload, sqlite3* db) {
    if (reload) releaseData();
    // Reset first, so that a level without a record leaves no bonus from the level before.
    BoostTypeCnt_ = levelCharinBonus_ = 0;
    boosts_.clear();
    appearRates_.clear();

    SQLHandler::getSettingDecoBoostData(&boosts_, db);
    const CaravanInfo* level = SQLHandler::getCaravanInfo(UserData::getInstance()->getCaravanLevel(), db);
    if (level) levelCharinBonus_ = level->getCharinBonus();

    // These need levelCharinBonus_ set, because getBoostTypeVal adds it to the coin boost.
    CharinBonus_ = getBoostTypeVal(rules::kCharinBoost, 0);
    ExpBonus_ = getBoostTypeVal(rules::kExpBoost, 0);
    BalloonPtBonus_ = getBoostTypeVal(rules::kBalloonPtBoost, 0);
    VisitorAppearTimeBonus_ = getBoostTypeVal(rules::kVisitTimeBoost, 0);
    for (const auto& boost : boosts_) {
        if (boost->getBoostType() == rules::kAppearRateBoost && boost->getCondVal() != 0) {
            // Rows without a condition value apply to no single visitor and stay out of this map.
            appearRates_[boost->getCondVal()] = boost->getSumBoostVal();
        }
    }
    // The level's bonus has a line of its own when no decoration brings coins.
    const bool levelAlone = CharinBonus_ > 0 && CharinBonus_ == levelCharinBonus_;
    BoostTypeCnt_ = static_cast<int>(boosts_.size()) + (levelAlone ? 1 : 0);
    setInitializeFlg(true);
}

void BoostManager::releaseData() {
    appearRates_.clear();
    boosts_.clear();
    setInitializeFlg(false);
}

int BoostManager::getBoostTypeVal(int type, int condVal) const {
    std::vector<rules::Boost> sums;
    for (const auto& boost : boosts_)
        sums.push_back({boost->getBoostType(), boost->getCondVal(), boost->getSumBoostVal()});
    return rules::boostValue(sums, type, condVal) + (type == rules::kCharinBoost ? levelCharinBonus_ : 0);
}

// The visitor matters for the appearance rate alone; 0 gives the text without a name.
std::string BoostManager::getBoostTypeStr(int type, int visitorId) const {
    switch (type) {
    case rules::kCharinBoost: return "チャリンボーナス";
    case rules::kExpBoost: return "経験値ボーナス";
    case rules::kBalloonPtBoost: return "愛情ボーナス";
    case rules::kVisitTimeBoost: return "来客時間短縮";
    case rules::kBalloonRateBoost: return "バルーン発生率アップ";
    case rules::kAppearRateBoost:
        if (visitorId == 0) return "客出現率アップ";
        return formatText("客出現率アップ(%s)", nameOf(SQLHandler::getVisitorInfo(visitorId)).c_str());
    default: return "効果なし";
    }
}
