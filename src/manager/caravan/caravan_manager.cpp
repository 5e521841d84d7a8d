/*
 * Holds the caravan's level, size, tenants, decorations and tutorial steps, and works out the
 * times for visits and fever. initData loads the master tables first, because the layout looks its
 * size up in them. Tenants and decorations are each kept twice, as confirmed and as being edited:
 * tempTenantIds_ takes the edits of tenants, while for decorations the plain lists are edited and
 * the backup lists are the confirmed ones. The two update methods commit an edit or throw it away.
 * A new layout or committed decorations also rebuild the boosts, which shorten the visit
 * intervals.
 */
#include "manager/caravan/caravan_manager.h"

#include "data/database_manager.h"
#include "data/sql_handler.h"
#include "engine/base/clock.h"
#include "manager/caravan/boost_manager.h"
#include "manager/item_manager.h"
#include "rules/caravan.h"

#include <algorithm>

namespace {

// A missing record becomes a default level. For the next level the callers therefore pass a null
// pointer as well, so that the rules can tell the top level from a real one.
rules::CaravanLevel toLevel(const CaravanInfo* info) {
    if (!info) return {};
    return {info->getCaravanLevel(), info->getExp(),         info->getTenantCapa(),
            info->getDecoCapa(),     info->getVisitorCapa(), info->getCharinBonus()};
}

// Slots count from 0, the positions in the database from 1; this expects a slot, so callers
// subtract 1 first.
bool isInside(int slot) { return slot >= 0 && slot < CaravanManager::kTenantSlots; }

float shortened(float seconds) {
    return rules::visitInterval(seconds, BoostManager::getInstance()->getVisitorAppearTimeBonus());
}

} // namespace

void CaravanManager::initData(bool reload) {
    if (reload) releaseData();
    setInitializeFlg(true);
    CallingFlg_ = false;
    dropVisitor_ = nullptr;
    loadLeftoverVisits();

    sqlite3* db = DatabaseManager::getInstance()->getDB();
    SQLHandler::getCaravanExtendMaster(&extensions_, db);
    SQLHandler::getCaravanPlaceMaster(&places_, db);
    SQLHandler::getGameEnvMaster(&gameEnv_, db);
    SQLHandler::getVisitorData(&visitors_, db);
    SQLHandler::getCaravanPositionMaster(&positions_, CurrentCaravanPosId_, db);
    const auto* user = UserData::getInstance();
    SQLHandler::getPokkelRemarkMaster(&remarks_, user->getRouteId(), user->getChapterNo(), db);

    // The level comes before the layout, and both after the tables above: takeExtension, called by
    // reloadLayout, searches extensions_ and places_.
    takeLevel(user->getCaravanLevel());
    reloadLayout();
    initCustNumber();
}

void CaravanManager::reloadLayout() {
    std::map<int, int> placed;
    SQLHandler::getSettingTenantData(&placed);
    tenantIds_.fill(0);
    for (const auto& [position, tenantId] : placed) {
        // Position 1 goes to slot 0. A stored position outside the array is skipped, not written
        // past its end.
        if (isInside(position - 1)) tenantIds_[position - 1] = tenantId;
    }
    tempTenantIds_ = tenantIds_;
    // The size is the number of stored rows, including those with tenant 0, which extendCaravan
    // inserts for a new empty slot. With no rows at all the caravan has size 1.
    takeExtension(placed.empty() ? 1 : static_cast<int>(placed.size()));

    // Asked before the backup is overwritten, since afterwards the comparison would be with the
    // new data. Decorations still being edited survive a reload; otherwise the working lists are
    // set to what was just read.
    const bool isEdited = areDecosUnconfirmed();
    SQLHandler::getSettingDecoData(&backupDecoIds_, &backupDecoPositions_);
    if (!isEdited) updateSettingDecoPosition(false);
    BoostManager::getInstance()->initData(true);
}

void CaravanManager::releaseData() {
    CurrentCaravanInfo_ = NextCaravanInfo_ = nullptr;
    CurrentCaravanExtendInfo_ = nullptr;
    CurrentCaravanPlaceInfo_ = nullptr;
    dropVisitor_ = nullptr;
    extensions_.clear();
    places_.clear();
    gameEnv_.clear();
    visitors_.clear();
    positions_.clear();
    remarks_.clear();
    uniqueVisitors_.clear();
    bonusVisitors_.clear();
    collected_.clear();
    tutorialSteps_.clear();
    tutorialSubSteps_.clear();
    decoIds_.clear();
    decoPositions_.clear();
    backupDecoIds_.clear();
    backupDecoPositions_.clear();
    setInitializeFlg(false);
}

// The next level may be null, and the methods below take that as having reached the top.
void CaravanManager::takeLevel(int level) {
    CurrentCaravanInfo_ = SQLHandler::getCaravanInfo(level);
    NextCaravanInfo_ = SQLHandler::getCaravanInfo(level + 1);
}

// The size doubles as the id of the extension record. If there is none, both pointers become null,
// and getTenantCapacity answers 0.
void CaravanManager::takeExtension(int id) {
    CurrentTenantCapa_ = id;
    CurrentCaravanExtendInfo_ = getCaravanInfo(id);
    CurrentCaravanPlaceInfo_ =
        CurrentCaravanExtendInfo_ ? findRecord(places_, CurrentCaravanExtendInfo_->getPlaceId()) : nullptr;
}

// ---- level --------------------------------------------------------------------------------------

int CaravanManager::getNextLevelExp() const {
    const rules::CaravanLevel next = toLevel(NextCaravanInfo_);
    return rules::expToNextLevel(toLevel(CurrentCaravanInfo_), NextCaravanInfo_ ? &next : nullptr);
}

// The user's experience is a running total, so the level's own threshold is taken off: a total of
// 250 at a level that begins at 200 gives 50.
int CaravanManager::getCurrentExp() const {
    return UserData::getInstance()->getExp() - toLevel(CurrentCaravanInfo_).exp;
}

float CaravanManager::getExpRate() const {
    const rules::CaravanLevel next = toLevel(NextCaravanInfo_);
    return rules::expPercent(UserData::getInstance()->getExp(), toLevel(CurrentCaravanInfo_),
                             NextCaravanInfo_ ? &next : nullptr);
}

// Asks what would happen with addExp on top; nothing is changed. The level itself rises in
// levelUpCaravan.
bool CaravanManager::checkLevelUp(int addExp) const {
    const rules::CaravanLevel next = toLevel(NextCaravanInfo_);
    return rules::reachesNextLevel(UserData::getInstance()->getExp() + addExp, NextCaravanInfo_ ? &next : nullptr);
}

void CaravanManager::levelUpCaravan() {
    auto* user = UserData::getInstance();
    if (pendingLevel_ > user->getCaravanLevel()) { // else a later reply has brought it already
        user->setCaravanLevel(pendingLevel_);
        user->setExp(pendingExp_);
    }
    LevelUpFlg_ = false;
    // Reads the level back from the user, so it fits both cases: the pending level just set, or a
    // newer one that was there before.
    takeLevel(user->getCaravanLevel());
    BoostManager::release(); // the level has a bonus of its own
}

// ---- size ---------------------------------------------------------------------------------------

CaravanExtendInfo* CaravanManager::getCaravanInfo(int extensionId) const {
    return findRecord(extensions_, extensionId);
}

int CaravanManager::getTenantCapacity() const {
    return CurrentCaravanExtendInfo_ ? CurrentCaravanExtendInfo_->getTenantCapa() : 0;
}

bool CaravanManager::checkExtendCaravan(int filledSlots) const {
    return rules::canExtendCaravan(filledSlots, getSettingTenantCnt(), toLevel(CurrentCaravanInfo_).tenantCapa);
}

bool CaravanManager::extendCaravan(CaravanExtendInfo* extension) {
    const int id = extension ? extension->getTenantCapa() : CurrentTenantCapa_ + 1;
    // Without a given extension the next size must have a record of its own. In both cases the new
    // slot has to fit the array: growing from 4 to 5 uses index 4.
    if ((!extension && !getCaravanInfo(id)) || !isInside(id - 1)) return false;
    tenantIds_[id - 1] = 0;
    // The empty row makes the new slot count when reloadLayout next derives the size from the
    // number of rows.
    SQLHandler::insertTenantData(0, id);
    // Drops an arrangement being tried out, so that the temporary array also starts from the
    // enlarged caravan.
    updateSettingTenantPosition(false);
    takeExtension(id);
    return true;
}

// ---- timers -------------------------------------------------------------------------------------

int CaravanManager::getGameEnvValue(GAME_ENV_TYPE type) const { return GameEnvInfo::valueOf(gameEnv_, type); }

float CaravanManager::getVisitInterval() const {
    return shortened(static_cast<float>(getGameEnvValue(GAME_ENV_VISIT_INTERVAL)));
}
float CaravanManager::getFeverVisitInterval() const {
    // The stored value is in tenths of a second: 25 gives 2.5 before the bonus. The cast comes
    // before the division so that the fraction isn't lost.
    return shortened(static_cast<float>(getGameEnvValue(GAME_ENV_FEVER_VISIT_INTERVAL)) / 10);
}
float CaravanManager::getOutCaravanVisitInterval() const {
    // However large the bonus, visits while away stay at least one second apart.
    return std::max(1.f, shortened(static_cast<float>(getGameEnvValue(GAME_ENV_AWAY_VISIT_INTERVAL))));
}

int CaravanManager::getInitialPlacementCustNumber() const {
    const int64_t lastTime = UserData::getInstance()->getLastCalcDt();
    // With no earlier time stored, or a clock that now reads before it, the time away is 0 and not
    // a huge or negative number.
    const int64_t away = lastTime > 0 ? std::max<int64_t>(Clock::seconds() - lastTime, 0) : 0;
    // A long absence can't bring more visitors than maxCustNumber_ allows.
    return std::min(rules::visitorsWhileAway(away, getOutCaravanVisitInterval()), maxCustNumber_);
}

// The elapsed time is cleared at the start as well as at the end, so a fever started during
// another gets its full length.
void CaravanManager::setFever(bool fever) {
    fever_ = fever;
    feverTime_ = 0;
}

// Expects the seconds since the last call. On reaching the limit it ends the fever itself, which
// also resets the count.
void CaravanManager::adjustFeverTime(float dt) {
    if (!fever_) return;
    feverTime_ += dt;
    if (feverTime_ >= static_cast<float>(getGameEnvValue(GAME_ENV_FEVER_TIME))) setFever(false);
}

float CaravanManager::getRemainingFeverTime() const {
    return fever_ ? std::max(0.f, static_cast<float>(getGameEnvValue(GAME_ENV_FEVER_TIME)) - feverTime_) : 0;
}

// ---- tenants ------------------------------------------------------------------------------------

int CaravanManager::getSettingTenantId(int slot) const { return isInside(slot) ? tenantIds_[slot] : 0; }
int CaravanManager::getTempTenantId(int slot) const { return isInside(slot) ? tempTenantIds_[slot] : 0; }

// Searches the confirmed slots and gives -1 if the tenant isn't placed. Looking for 0 finds the
// first empty slot, which may lie beyond the present size.
int CaravanManager::getSettingIndex(int tenantId) const {
    const auto found = std::find(tenantIds_.begin(), tenantIds_.end(), tenantId);
    return found == tenantIds_.end() ? -1 : static_cast<int>(found - tenantIds_.begin());
}

int CaravanManager::getSettingTenantCnt() const {
    return static_cast<int>(std::count_if(tenantIds_.begin(), tenantIds_.end(), [](int id) { return id != 0; }));
}

void CaravanManager::setTempTenantPositionId(int slot) {
    // Each try begins from the confirmed slots, so moving the target from slot to slot doesn't
    // leave copies behind.
    tempTenantIds_ = tenantIds_;
    if (isInside(slot)) tempTenantIds_[slot] = TargetTenantId_;
}

// For a tenant already placed: it trades places with the one in the slot, so neither is lost. With
// the target in slot 2, moving it to slot 0 sends that slot's tenant to 2; an empty slot just
// leaves 2 empty.
void CaravanManager::changeTempTenantPositionId(int slot) {
    const int from = getSettingIndex(TargetTenantId_);
    if (from < 0 || !isInside(slot)) return;
    tempTenantIds_ = tenantIds_;
    std::swap(tempTenantIds_[slot], tempTenantIds_[from]);
}

void CaravanManager::updateSettingTenantPosition(bool commit) {
    if (!commit) {
        tempTenantIds_ = tenantIds_;
        return;
    }
    tenantIds_ = tempTenantIds_;
    // Writes as many slots as the caravan has now; the rest of the array isn't part of it.
    SQLHandler::updateTenantData(tenantIds_.data(), CurrentTenantCapa_);
}

void CaravanManager::setTenantPosition(int slot, Vec2 position) {
    if (isInside(slot)) tenantPositions_[slot] = position;
}

// ---- decorations --------------------------------------------------------------------------------

float CaravanManager::getSettingDecoPosition(int index) const {
    return index >= 0 && index < static_cast<int>(decoPositions_.size()) ? decoPositions_[index] : 0;
}

int CaravanManager::getSettingDecoCount(int decoId) const {
    return static_cast<int>(std::count(decoIds_.begin(), decoIds_.end(), decoId));
}

// The same decoration may be placed several times, up to the number owned.
bool CaravanManager::canSetDeco(int decoId) const {
    return getSettingDecoCount(decoId) < ItemManager::getInstance()->getDecoCount(decoId);
}

bool CaravanManager::canSetDeco() const {
    // The level's limit comes first: when it is reached, owning more decorations doesn't help.
    if (static_cast<int>(decoIds_.size()) >= toLevel(CurrentCaravanInfo_).decoCapa) return false;
    const auto& owned = ItemManager::getInstance()->getDecoDataMap();
    // Owning none at all also gives true here; otherwise one decoration with a copy to spare is
    // enough.
    return owned.empty() ||
           std::any_of(owned.begin(), owned.end(), [&](const auto& deco) { return canSetDeco(deco.first); });
}

// The two lists run in parallel: an index means the same decoration in both. Whatever adds or
// removes must change them together.
void CaravanManager::setDeco(int decoId, float x) {
    decoIds_.push_back(decoId);
    decoPositions_.push_back(x);
}

void CaravanManager::setDecoPosition(int index, float x) {
    if (index >= 0 && index < static_cast<int>(decoPositions_.size())) decoPositions_[index] = x;
}

// Later decorations move down by one, so indexes kept by a caller are out of date after this.
void CaravanManager::removeDeco(int index) {
    if (index < 0 || index >= static_cast<int>(decoIds_.size())) return;
    decoIds_.erase(decoIds_.begin() + index);
    decoPositions_.erase(decoPositions_.begin() + index);
}

void CaravanManager::updateSettingDecoPosition(bool commit) {
    if (!commit) {
        decoIds_ = backupDecoIds_;
        decoPositions_ = backupDecoPositions_;
        return;
    }
    backupDecoIds_ = decoIds_;
    backupDecoPositions_ = decoPositions_;
    SQLHandler::updateSettingDecoData(&decoIds_, &decoPositions_);
    // After the write, because BoostManager reads the placed decorations from the database and
    // would otherwise add up the old ones.
    BoostManager::getInstance()->initData(true);
}

// ---- tutorial -----------------------------------------------------------------------------------

bool CaravanManager::getIsTutorialStep(TUTORIAL_STEP step) {
    // Just finished steps are remembered. An unfinished one is asked for in the database each
    // time, so a step recorded there later is noticed.
    if (tutorialSteps_.contains(step)) return true;
    const bool done = SQLHandler::getIsTutorialStep(step);
    if (done) tutorialSteps_.insert(step);
    return done;
}

void CaravanManager::setTutorialStepFlg(TUTORIAL_STEP step, bool done) {
    // A finished step can't be undone: false is ignored, and so is a step known to be done, which
    // saves a second write.
    if (!done || tutorialSteps_.contains(step)) return;
    tutorialSteps_.insert(step);
    SQLHandler::addTutorialStep(step);
}

// Sub-steps live in memory alone, and releaseData clears them.
int CaravanManager::getTutorialSubStep(TUTORIAL_STEP step) const { return valueOf(tutorialSubSteps_, step); }
void CaravanManager::setTutorialSubStep(TUTORIAL_STEP step, int subStep) { tutorialSubSteps_[step] = subStep; }
