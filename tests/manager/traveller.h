#pragma once

#include "data/sql_handler.h"
#include "engine/event/event_listener.h"
#include "manager/caravan/balloon_manager.h"
#include "manager/caravan/boost_manager.h"
#include "manager/caravan/caravan_manager.h"
#include "manager/chart_manager.h"
#include "manager/condition_manager.h"
#include "manager/item_manager.h"
#include "manager/ruvo_manager.h"
#include "manager/scenario_manager.h"
#include "tests/support/game.h"

#include <doctest/doctest.h>

class EventListener;

inline UserData* user() { return UserData::getInstance(); }
inline BalloonManager* balloons() { return BalloonManager::getInstance(); }
inline BoostManager* boosts() { return BoostManager::getInstance(); }
inline CaravanManager* caravan() { return CaravanManager::getInstance(); }
inline ChartManager* chart() { return ChartManager::getInstance(); }
inline ConditionManager* conditions() { return ConditionManager::getInstance(); }
inline ItemManager* inventory() { return ItemManager::getInstance(); }
inline RuvoManager* visitors() { return RuvoManager::getInstance(); }
inline ScenarioManager* stories() { return ScenarioManager::getInstance(); }

json11::Json json(const std::string& text); // throws when it is none
// Tables in the form of the server's master reply; a member that is left out is 0.
void setMaster(const std::string& lists);

// A visitor on screen who has dropped something.
struct Dropper : DroppingVisitor {
    Dropper(int visitorId, DropInfo* drop) : visitorId(visitorId), drop(drop) {}
    int getVisitorId() const override { return visitorId; }
    DropInfo* getDropInfo() const override { return drop; }

    int visitorId;
    RefPtr<DropInfo> drop;
};

// Does with the managers what the screens do, and hears what they would hear.
// Every screen is an empty scene named after it and its arguments: "Story 2 1050503 replay".
class Traveller : public TestGame {
public:
    Traveller() { takePlaceOfScreens(); }
    explicit Traveller(std::string dataFolder) : TestGame(std::move(dataFolder)) { takePlaceOfScreens(); }
    ~Traveller();

    void goHome();
    void enterCaravan();
    void startAgain(); // after a kill: launch, title, home

    void tap(int visitorId);
    bool serve(int visitorId); // from walking in to coins and heart; true: the balloon is full
    void report();             // and play the new level, if there is one
    void fillAndCast(int visitorId);
    void retry(); // by the button of the last error's dialog

    json11::Json getServerAccount() const; // as it lies in the server's own database
    json11::Json getServerRow(const char* list, const char* idName, int id) const;
    int getServerVisits(int visitorId) const;
    int getServerPoints(int balloonId) const;
    json11::Json getLastParameters(const std::string& path);
    void requireSameAsServer(const std::string& step);

    std::string takeEvents(); // "caravan_pause caravan_resume", since the last call
    std::string errorMessage;
    int errorCode = -1;

private:
    void takePlaceOfScreens();

    std::vector<RefPtr<EventListener>> listeners_;
    std::string events_;
    std::function<void()> retry_;
};
