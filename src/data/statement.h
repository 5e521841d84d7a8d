#pragma once

#include <sqlite3.h>

#include <algorithm>
#include <cstdint>
#include <string>
#include <string_view>
#include <type_traits>

// The row at which a statement stands. A column that it lacks reads as 0 or "".
class Row {
public:
    explicit Row(sqlite3_stmt* statement = nullptr) : statement_(statement) {}

    template <class T>
    void read(int column, T& value) const {
        if constexpr (std::is_same_v<T, std::string>) value = text(column);
        else if constexpr (std::is_same_v<T, bool>) value = sqlite3_column_int64(statement_, column) != 0;
        else if constexpr (std::is_floating_point_v<T>) value = T(sqlite3_column_double(statement_, column));
        else if constexpr (std::is_same_v<T, int64_t>) value = sqlite3_column_int64(statement_, column);
        else value = T(std::clamp<int64_t>(sqlite3_column_int64(statement_, column), INT32_MIN, INT32_MAX));
    }
    template <class T>
    T get(int column) const {
        T value{};
        read(column, value);
        return value;
    }

protected:
    sqlite3_stmt* statement_;

private:
    std::string text(int column) const;
};

// A prepared statement with its values, to be run at once:
//
//     Statement statement(db, "SELECT name FROM mst_item WHERE item_id = ?", itemId);
//     while (statement.next()) ...
//
// Without a connection it takes the game's own.
class Statement : public Row {
public:
    template <class... Values>
    Statement(sqlite3* db, std::string_view sql, const Values&... values) {
        prepare(db, sql);
        bindAll(values...);
    }
    ~Statement();
    Statement(const Statement&) = delete;
    Statement& operator=(const Statement&) = delete;

    template <class... Values>
    void bindAll(const Values&... values) {
        int at = 0;
        (bind(++at, values), ...);
    }
    template <class T>
    void bind(int at, const T& value) {
        if constexpr (std::is_floating_point_v<T>) sqlite3_bind_double(statement_, at, value);
        else if constexpr (std::is_convertible_v<T, std::string_view>) bindText(at, value, SQLITE_TRANSIENT);
        else sqlite3_bind_int64(statement_, at, int64_t(value));
    }
    // Without a copy: the text has to outlive the step.
    void bindView(int at, std::string_view text) { bindText(at, text, SQLITE_STATIC); }

    // On to the next row; false when there is none.
    bool next();
    // The last `next` found no row because it could not look: no database, no such table.
    bool failed() const { return failed_; }
    // To the end of a statement that gives no rows; ready for other values afterwards.
    int run();

private:
    void prepare(sqlite3* db, std::string_view sql);
    void bindText(int at, std::string_view text, sqlite3_destructor_type lifetime) {
        const char* begin = text.data() ? text.data() : "";
        sqlite3_bind_text64(statement_, at, begin, text.size(), lifetime, SQLITE_UTF8);
    }

    sqlite3_stmt** keptAt_ = nullptr;
    bool failed_ = false;
};

// Undone unless it is committed. One inside another counts only when the outer one is committed too.
class Transaction {
public:
    explicit Transaction(sqlite3* db);
    ~Transaction();
    Transaction(const Transaction&) = delete;
    Transaction& operator=(const Transaction&) = delete;

    explicit operator bool() const { return open_; }
    bool commit();

    static int begin(sqlite3* db);
    static int commit(sqlite3* db); // undone when it fails
    static int rollback(sqlite3* db);

private:
    sqlite3* db_;
    bool open_;
};
