#pragma once

#include "engine/base/ref.h"
#include "engine/base/types.h"

#include <mutex>
#include <queue>
#include <string>

// What the story player asks of the phone, and the notifications that the phone posts by name: they
// reach their observers one by one, a tenth of a second apart.
class JavaRequestUtil : public Ref {
public:
    static JavaRequestUtil* sharedJRU();

    static bool keepScreenOn(bool on);
    static std::string stringJPTimeYYMMDDhhmmssToDate(const std::string& text);
    // "UTF-8" reads Windows Shift-JIS; every other encoding writes it. A null text gives "".
    static std::string convertString(const char* encoding, const char* text);
    static std::string getCachePath();
    static std::string getPkgResPath();
    static std::string getVersionName();

    void addNotifyMsg(const std::string& name, int value = 0); // any thread
    void startSchedule();
    void stopSchedule();

private:
    JavaRequestUtil();
    void scheduleUpdate();

    struct Message {
        std::string name;
        int value;
    };
    std::mutex lock_;
    std::queue<Message> messages_;
};

// How large a text will be.
class CTextProperty {
public:
    static CTextProperty& sharedTextProperty();
    virtual ~CTextProperty() = default;

    // Width and height as limits; 0: none. The answer is in the shared record.
    static bool getTextPropertyFromJava(const std::string& text, int width, int height, TextHAlignment alignment,
                                        const std::string& fontName, float fontSize, int style);

    int width = 0;
    int height = 0;
    int ascent = 0;
    int descent = 0;
};
