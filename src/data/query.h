#pragma once

#include "data/record.h"
#include "data/statement.h"

#include <utility>

// A statement whose rows become records or plain values:
//
//     Query(db, "SELECT * FROM mst_item ORDER BY item_id").into(items, &ItemInfo::getItemId);
//
// A container is emptied first; it stays as it is when the statement can't run.
class Query : public Statement {
public:
    using Statement::Statement;

    template <class T>
    void into(RecordList<T>* list) {
        if (*this) list->clear();
        while (next()) list->push_back(row<T>());
    }
    // A later row takes the place of an earlier one with the same key.
    template <class T>
    void into(RecordMap<T>* map, int (T::*key)() const) {
        if (*this) map->clear();
        while (next()) {
            const RefPtr<T> record = row<T>();
            (*map)[(record.get()->*key)()] = record;
        }
    }
    template <class T>
    void into(RecordGroups<T>* groups, int (T::*key)() const) {
        if (*this) groups->clear();
        while (next()) {
            const RefPtr<T> record = row<T>();
            (*groups)[(record.get()->*key)()].push_back(record);
        }
    }

    // The first column, or the first as key of the second.
    void into(std::vector<int>* list) {
        if (*this) list->clear();
        while (next()) list->push_back(get<int>(0));
    }
    template <class T>
    void into(std::map<int, T>* map) {
        if (*this) map->clear();
        while (next()) read(1, (*map)[get<int>(0)]);
    }

    // The first row; without one the record stays as it is.
    template <class T>
    bool into(T* record) {
        const bool found = next();
        if (found) readRow(*record);
        return found;
    }
    // The first row, or zeros when there is none; null when the statement can't run.
    template <class T>
    T* record() {
        if (!*this) return nullptr;
        T* result = T::create();
        if (!into(result)) result->completeRow();
        return result;
    }
    template <class T>
    T* recordOrNull() {
        T* result = T::create();
        return into(result) ? result : nullptr;
    }

private:
    static constexpr int kMostColumns = 21;

    template <class T>
    RefPtr<T> row() {
        auto record = RefPtr<T>::adopt(new T());
        readRow(*record);
        return record;
    }
    template <class T>
    void readRow(T& record) {
        [&]<int... n>(std::integer_sequence<int, n...>) { (readColumn<n>(record), ...); }
        (std::make_integer_sequence<int, kMostColumns>());
        record.completeRow();
    }
    template <int n, class T>
    void readColumn(T& record) {
        if constexpr (requires { record.at(At<n>()); }) read(n, record.at(At<n>()));
    }
};
