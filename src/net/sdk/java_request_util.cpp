/*
 * Puts the game's questions to the phone's Java classes and takes in what Java sends back. Plain
 * questions give "" when no answer comes. Notifications run the other way: natives, defined when
 * sharedJRU is first called, put them into messages_ from whatever thread Java is on, and a timer
 * started on the main thread posts one per tick. Text measurement asks another Java class, whose
 * answer a native writes into the shared CTextProperty.
 */
#include "net/sdk/java_request_util.h"

#include "engine/app/director.h"
#include "engine/app/scheduler.h"
#include "engine/base/boxes.h"
#include "engine/base/main_thread.h"
#include "engine/base/notification_center.h"
#include "platform/services/phone.h"
#include "platform/services/platform_class.h"

namespace {

constexpr float kTick = 0.1f;
constexpr const char* kAskText = "()Ljava/lang/String;";
PlatformClass& utility() { return PlatformClass::named(Phone::kUtilityClass); }

} // namespace

JavaRequestUtil* JavaRequestUtil::sharedJRU() {
    static JavaRequestUtil* const util = new JavaRequestUtil;
    return util;
}

JavaRequestUtil::JavaRequestUtil() {
    utility().define<void, std::string>("nativePostNotificationMsg", "(Ljava/lang/String;)V",
                                        [this](const std::string& name) { addNotifyMsg(name); });
    utility().define<void, std::string, int>("nativePostNotificationMsgWithInt", "(Ljava/lang/String;I)V",
                                             [this](const std::string& name, int value) { addNotifyMsg(name, value); });
}

bool JavaRequestUtil::keepScreenOn(bool on) { return utility().run("keepScreenOn", "(Z)V", on); }

std::string JavaRequestUtil::stringJPTimeYYMMDDhhmmssToDate(const std::string& text) {
    return utility()
        .call<std::string>("stringJPTimeYYMMDDhhmmssToDate", "(Ljava/lang/String;)Ljava/lang/String;", text)
        .value_or("");
}

std::string JavaRequestUtil::convertString(const char* encoding, const char* text) {
    // A std::string can't be built from a null pointer, so this comes before the conversions
    // below.
    if (!encoding || !text) return "";
    return utility()
        .call<std::string>("convertString", "(Ljava/lang/String;Ljava/lang/String;)Ljava/lang/String;",
                           std::string(encoding), std::string(text))
        .value_or("");
}

std::string JavaRequestUtil::getCachePath() {
    return utility().call<std::string>("getCachePath", kAskText).value_or("");
}
std::string JavaRequestUtil::getPkgResPath() {
    return utility().call<std::string>("getPkgResPath", kAskText).value_or("");
}
std::string JavaRequestUtil::getVersionName() {
    return utility().call<std::string>("getVersionName", kAskText).value_or("");
}

// ---- notifications ------------------------------------------------------------------------------------------

void JavaRequestUtil::addNotifyMsg(const std::string& name, int value) {
    bool first;
    {
        std::lock_guard guard(lock_);
        // Only a message that finds the queue empty starts the timer; those behind it are fetched
        // by the timer that is then due to run.
        first = messages_.empty();
        messages_.push({name, value});
    }
    if (first) MainThread::run([this] { startSchedule(); });
}

void JavaRequestUtil::startSchedule() {
    Director::getInstance()->getScheduler()->schedule(
        this, [this](float) { scheduleUpdate(); }, kTick, "messages");
}

void JavaRequestUtil::stopSchedule() { Director::getInstance()->getScheduler()->unschedule(this, "messages"); }

void JavaRequestUtil::scheduleUpdate() {
    // An empty name stands for no message, in case a tick finds the queue empty.
    Message message{"", 0};
    bool last;
    {
        std::lock_guard guard(lock_);
        if (!messages_.empty()) {
            message = std::move(messages_.front());
            messages_.pop();
        }
        // Asked under the same lock as the pop, so no message can slip in between. With three
        // messages queued, the third tick, after about 0.3 s, posts the last one and stops the
        // timer.
        last = messages_.empty();
    }
    if (!message.name.empty()) {
        // The lock is released by now, because an observer may call addNotifyMsg, which takes the
        // same non-recursive mutex. A value of 0 goes out without a box, so observers can't tell
        // it from no value.
        NotificationCenter::getInstance()->postNotification(message.name,
                                                            message.value ? IntBox::create(message.value) : nullptr);
    }
    if (last) stopSchedule();
}

// ---- text measurement ---------------------------------------------------------------------------------------

CTextProperty& CTextProperty::sharedTextProperty() {
    static CTextProperty property;
    return property;
}

bool CTextProperty::getTextPropertyFromJava(const std::string& text, int width, int height, TextHAlignment alignment,
                                            const std::string& fontName, float fontSize, int style) {
    auto& bitmap = PlatformClass::named(Phone::kBitmapClass);
    // The initializer of a static runs once, so the native is defined at the first measurement,
    // before getTextSize is called.
    static const bool kDefined = [&] {
        bitmap.define<void, int, int, int, int>("nativeInitTextProperty", "(IIII)V",
                                                [](int w, int h, int up, int down) {
                                                    CTextProperty& property = sharedTextProperty();
                                                    property.width = w;
                                                    property.height = h;
                                                    property.ascent = up;
                                                    property.descent = down;
                                                });
        return true;
    }();
    // The five ints follow the order size, alignment, width, height, style. The size loses its
    // fraction: 23.9 is measured as 23. Read the measures before the next call, which uses the
    // same record.
    return kDefined && bitmap.run("getTextSize", "(Ljava/lang/String;Ljava/lang/String;IIIII)V", text, fontName,
                                  static_cast<int>(fontSize), static_cast<int>(alignment), width, height, style);
}
