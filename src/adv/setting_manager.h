#pragma once

#include <string>

// Fixed values for trying stories out: while they are in use, scripts see this date instead of today's.
class SettingManager {
public:
    struct Settings {
        std::string callFunction;
        std::string userName;
        int money = 0;
        int jewels = 0;
        int year = 0, month = 0, day = 0, hour = 0, minute = 0;
    };

    static SettingManager* getInstance();
    static void deleter() { *getInstance() = SettingManager(); }

    void loadXML(const std::string& path); // a property list; one that can't be read changes nothing
    void setUsed() { used_ = true; }
    void setUnused() { used_ = false; }
    bool isUsed() const { return used_; }
    const Settings& getSettings() const { return settings_; }

private:
    bool used_ = false;
    Settings settings_;
};

inline SettingManager* getSettingManager() { return SettingManager::getInstance(); }
