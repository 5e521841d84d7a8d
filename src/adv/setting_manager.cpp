/*
 * Keeps one shared set of trial values, filled from a property list and replaced as a whole.
 * Loading doesn't put them into use; that is switched separately.
 */
#include "adv/setting_manager.h"

#include "engine/base/log.h"
#include "engine/files/property_list.h"

SettingManager* SettingManager::getInstance() {
    // `deleter` assigns a fresh object to this one, so pointers handed out earlier stay valid.
    static SettingManager instance;
    return &instance;
}

void SettingManager::loadXML(const std::string& path) {
    const Value root = readPropertyList(path);
    // Returns before the assignment, so the values of an earlier load remain.
    if (root.asMap().empty()) return showMessageBox("XML NOOO", "era-");

    const Value& user = root["User"];
    const Value& date = root["Other"];
    settings_ = {
        .callFunction = root["Lua"]["CallFunc"].asString(),
        .userName = user["Name"].asString(),
        .money = user["Money"].asInt(),
        .jewels = user["Jewel"].asInt(),
        .year = date["Year"].asInt(),
        .month = date["Month"].asInt(),
        .day = date["Day"].asInt(),
        .hour = date["Hour"].asInt(),
        .minute = date["Minute"].asInt(),
    };
}
