#pragma once

#include "data/records.h"

#include <functional>

struct sqlite3;

// The record, list or value under an id; null, or zero, when there is none.
template <class T>
T* findRecord(const RecordMap<T>& records, int id) {
    const auto found = records.find(id);
    return found == records.end() ? nullptr : found->second.get();
}
template <class T>
const RecordList<T>* findGroup(const RecordGroups<T>& groups, int id) {
    const auto found = groups.find(id);
    return found == groups.end() ? nullptr : &found->second;
}
template <class T>
T valueOf(const std::map<int, T>& values, int id) {
    const auto found = values.find(id);
    return found == values.end() ? T() : found->second;
}
template <class T>
std::string nameOf(const T* record) {
    return record ? record->getName() : "";
}

// What the managers of the game's state share: there is one of each, for as long as the program runs.
// Its data come from the database at the first use, and again after every `release`.
template <class T>
class StateManager {
public:
    using Callback = std::function<void()>;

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
    static void reset() { *instance() = T(); } // as at launch

    FIELD(bool, InitializeFlg)

protected:
    StateManager() = default;
    virtual ~StateManager() = default;

    // Never destroyed: late callbacks may still ask at the end of the program.
    static T* instance() {
        static T* const manager = new T;
        return manager;
    }

private:
    bool loading_ = false;
};
