#pragma once

#include "engine/base/ref.h"

#include <cstdint>
#include <map>
#include <string>
#include <vector>

template <class T>
using RecordList = std::vector<RefPtr<T>>;
template <class T>
using RecordMap = std::map<int, RefPtr<T>>;
template <class T>
using RecordGroups = std::map<int, RecordList<T>>;

// What one row of a table says, or one element of a reply's list. Plain fields; a new record holds
// zeros and empty texts unless its line says otherwise.
template <class T>
class Record : public Ref {
public:
    static T* create() { return createObject<T>(); }
    virtual bool init() { return true; }

    // Containers hold their records themselves: this only empties them.
    template <class Container>
    static void releaseData(Container* records) {
        records->clear();
    }

    // After the columns were read: fields that follow from them.
    void completeRow() {}
};

constexpr int kMostColumns = 21;

// Names the n-th column of a record's table.
template <int n>
requires(n < kMostColumns) struct At {
};

// FIELD(int, ItemId) is a field with getItemId and setItemId; a third value is what it starts with.
#define FIELD(type, Name, ...)                                                                                         \
public:                                                                                                                \
    virtual type get##Name() const { return Name##_; }                                                                 \
    virtual void set##Name(type value) { Name##_ = std::move(value); }                                                 \
                                                                                                                       \
private:                                                                                                               \
    type Name##_{__VA_ARGS__};                                                                                         \
                                                                                                                       \
public:

// COLUMN(0, int, ItemId) is a field that rows are read into and written from: here the first column.
#define COLUMN(n, type, Name, ...)                                                                                     \
    FIELD(type, Name, __VA_ARGS__)                                                                                     \
    type& at(At<n>) { return Name##_; }
