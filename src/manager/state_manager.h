#pragma once

#include "data/records.h"

struct sqlite3;

// What the managers of the game's state share: there is one of each, for as long as the program runs.
// Its data come from the database at the first use, and again after every `release`.
template <class T>
class StateManager {
public:
    static T* getInstance() {
        T* manager = instance();
        if (!manager->getInitializeFlg() && !manager->loading_) {
            // Managers ask each other while they load: the one being loaded answers with what it has.
            manager->loading_ = true;
            manager->initData(false);
            manager->loading_ = false;
        }
        return manager;
    }
    static void release() { instance()->releaseData(); }

    FIELD(bool, InitializeFlg)

protected:
    StateManager() = default;
    virtual ~StateManager() = default;

private:
    // Never destroyed: late callbacks may still ask at the end of the program.
    static T* instance() {
        static T* const manager = new T;
        return manager;
    }

    bool loading_ = false;
};
