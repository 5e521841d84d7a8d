#pragma once

#include "data/record.h"
#include "data/statement.h"

#include <utility>

template <int n, class T>
void readColumn(const Row& row, T& record) {
    if constexpr (requires { record.at(At<n>()); }) row.read(n, record.at(At<n>()));
}

// Each COLUMN of the record takes its value from the row.
template <class T>
T* readRecord(const Row& row, T* record) {
    const auto readAll = [&]<int... n>(std::integer_sequence<int, n...>) { (readColumn<n>(row, *record), ...); };
    readAll(std::make_integer_sequence<int, kMostColumns>());
    record->completeRow();
    return record;
}

// A statement whose rows become records or plain values:
//
//     Query(db, "SELECT * FROM mst_item ORDER BY item_id").into(items, &ItemInfo::getItemId);
//
// A container is emptied first. When the statement can't run it stays as it is, and `into` is false.
class Query : public Statement {
public:
    using Statement::Statement;

    template <class T>
    bool into(RecordList<T>* list) {
        return refill(list, [&] { list->push_back(newRecord<T>()); });
    }
    // A later row takes the place of an earlier one with the same key.
    template <class T>
    bool into(RecordMap<T>* map, int (T::*key)() const) {
        return refill(map, [&] {
            const RefPtr<T> record = newRecord<T>();
            (*map)[(record.get()->*key)()] = record;
        });
    }
    template <class T>
    bool into(RecordGroups<T>* groups, int (T::*key)() const) {
        return refill(groups, [&] {
            const RefPtr<T> record = newRecord<T>();
            (*groups)[(record.get()->*key)()].push_back(record);
        });
    }

    // The first column, or the first as key of the second.
    template <class T>
    bool into(std::vector<T>* list) {
        return refill(list, [&] { list->push_back(get<T>(0)); });
    }
    template <class T>
    bool into(std::map<int, T>* map) {
        return refill(map, [&] { read(1, (*map)[get<int>(0)]); });
    }

    // The first row; without one the record stays as it is.
    template <class T>
    void into(T* record) {
        if (next()) readRecord(*this, record);
    }
    template <class T>
    T* recordOrNull() {
        return next() ? readRecord(*this, T::create()) : nullptr;
    }
    // Null only when the statement can't run.
    template <class T>
    T* recordOrZeros() {
        if (T* found = recordOrNull<T>()) return found;
        return failed() ? nullptr : readRecord(Row(), T::create());
    }

private:
    template <class Container, class AddRow>
    bool refill(Container* container, AddRow addRow) {
        bool more = next();
        if (failed()) return false;
        container->clear();
        for (; more; more = next()) addRow();
        return true;
    }
    template <class T>
    RefPtr<T> newRecord() const {
        return RefPtr<T>::adopt(readRecord(*this, new T()));
    }
};
