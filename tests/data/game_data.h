#pragma once

#include "data/database_manager.h"
#include "data/sql_create_table_handler.h"
#include "data/sql_handler.h"
#include "data/tables.h"
#include "engine/base/clock.h"
#include "engine/files/files.h"

#include <doctest/doctest.h>
#include <sqlite3.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <cstdlib>
#include <filesystem>

// A writable folder of its own for one test, and a database in it.
class GameData {
public:
    GameData() {
        char folder[] = "/tmp/game-data-XXXXXX";
        folder_ = mkdtemp(folder);
        Files::get().setWritableFolder(folder_ + "/");
    }
    ~GameData() {
        restart();
        std::filesystem::remove_all(folder_);
        Clock::runFrom(0);
    }

    // As after a new start of the program.
    void restart() {
        DatabaseManager::getInstance()->close();
        UserData::releaseInstance();
        FramePool::drain();
    }

    // Another run of the program, which is killed at the end of `play` at the latest.
    template <class Play>
    void runAndKill(Play play) {
        restart();
        const pid_t game = fork();
        if (game == 0) {
            play();
            raise(SIGKILL);
        }
        int status = 0;
        waitpid(game, &status, 0);
        REQUIRE((WIFSIGNALED(status) && WTERMSIG(status) == SIGKILL));
    }

    static json11::Json json(const std::string& text) {
        std::string error;
        const json11::Json parsed = json11::Json::parse(text, error);
        REQUIRE(error == "");
        return parsed;
    }

    // "1|first 2|second": the rows of a query as text.
    static std::string rows(const std::string& sql) {
        std::string result;
        char* error = nullptr;
        const auto add = [](void* result, int count, char** values, char**) {
            auto& text = *static_cast<std::string*>(result);
            if (!text.empty()) text += ' ';
            for (int i = 0; i < count; ++i) text += (i ? "|" : "") + std::string(values[i] ? values[i] : "NULL");
            return 0;
        };
        sqlite3_exec(DatabaseManager::getInstance()->getDB(), sql.c_str(), add, &result, &error);
        if (error) result = error;
        sqlite3_free(error);
        return result;
    }

    const std::string& folder() const { return folder_; }

private:
    std::string folder_;
};

// "1 2 5": what a reader found, by its keys; "3:2 5:1" for groups of two and one.
template <class T>
std::string keys(const std::map<int, T>& found) {
    std::string result;
    for (const auto& [key, value] : found) {
        result += (result.empty() ? "" : " ") + std::to_string(key);
        if constexpr (requires { value.size(); }) result += ":" + std::to_string(value.size());
    }
    return result;
}
template <class T, class Getter>
std::string each(const RecordList<T>& found, Getter getter) {
    std::string result;
    for (const auto& record : found) {
        if (!result.empty()) result += ' ';
        if constexpr (requires { std::to_string((record.get()->*getter)()); }) {
            result += std::to_string((record.get()->*getter)());
        } else {
            result += (record.get()->*getter)();
        }
    }
    return result;
}
