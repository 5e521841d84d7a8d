#pragma once

#include "engine/base/value.h"

#include <mutex>
#include <string>

// Settings by key. A value can be read as soon as it is set, and lies on disk when the call returns:
// the program may be killed at any time.
class Settings {
public:
    // The game's own. It lies beside the writable folder, which may be emptied.
    static Settings& get();

    // Reads the file; from now on changes are written to it. Without a file they last for the run.
    void open(const std::string& file);

    bool getBool(const std::string& key, bool otherwise = false) const;
    int getInt(const std::string& key, int otherwise = 0) const;
    float getFloat(const std::string& key, float otherwise = 0) const;
    std::string getText(const std::string& key, const std::string& otherwise = "") const;

    void setBool(const std::string& key, bool value) { set({{key, Value(value)}}); }
    void setInt(const std::string& key, int value) { set({{key, Value(value)}}); }
    void setText(const std::string& key, const std::string& value) { set({{key, Value(value)}}); }
    // Several in one write.
    void set(const ValueMap& values);
    void remove(const std::string& key);
    void clear();

    // While one lives, changes wait for its end and reach the disk in one write, which may take a millisecond.
    class OneWrite {
    public:
        explicit OneWrite(Settings& settings);
        ~OneWrite();
        OneWrite(const OneWrite&) = delete;

    private:
        Settings& settings_;
    };

private:
    Value find(const std::string& key, const Value& otherwise) const;
    void write();

    mutable std::mutex lock_;
    std::string file_;
    ValueMap values_;
    int waiting_ = 0; // for the end of so many OneWrites
    bool isUnwritten_ = false;
};
