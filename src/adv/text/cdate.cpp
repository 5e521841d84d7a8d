/*
 * Makes dates from the clock, from calendar fields and from texts, and writes them as text. Each
 * way in ends in SetTime, which keeps whole seconds in 32 bits.
 */
#include "adv/text/cdate.h"

#include "engine/base/clock.h"
#include "net/sdk/java_request_util.h"

CDate* CDate::date() {
    auto* now = new CDate;
    now->autorelease();
    return now->initWithTimeIntervalSinceNow(0);
}

CDate* CDate::dateWithCString(CString::Bytes text) {
    const auto field = [text](size_t start, size_t length) {
        // The check comes first because substr throws when it starts past the end.
        return start < text.size() ? CString(text.substr(start, length)).intValue() : 0;
    };
    std::tm calendar{};
    // std::tm counts years from 1900 and months from 0, so "2026-01-31" gives 126, 0 and 31.
    calendar.tm_year = field(0, 4) - 1900;
    calendar.tm_mon = field(5, 2) - 1;
    calendar.tm_mday = field(8, 2);
    calendar.tm_hour = field(11, 2);
    calendar.tm_min = field(14, 2);
    calendar.tm_sec = field(17, 2);
    return dateWithTm(calendar);
}

CDate* CDate::initWithTimeIntervalSinceNow(double seconds) {
    // The fraction is dropped before adding: 1.9 moves the time by 1 second.
    SetTime(static_cast<int32_t>(Clock::seconds() + static_cast<int64_t>(seconds)));
    return this;
}

CDate* CDate::initWithTm(std::tm calendar) {
    // mktime normalizes the calendar it is given, here the method's own copy.
    SetTime(static_cast<int32_t>(std::mktime(&calendar)));
    return this;
}

std::tm CDate::getTm() const { return Clock::local(seconds_); }

CString* CDate::stringFromDate(int style) const {
    char text[100] = "";
    const std::tm calendar = getTm();
    if (style == kTimeOfDay) std::strftime(text, sizeof text, "%H:%M", &calendar);
    if (style == kDateAndTime) std::strftime(text, sizeof text, "%F %T", &calendar);
    return CString::stringWithCString(text, CString::kSystemShiftJIS);
}

CDate* stringJPTimeYYMMDDhhmmssToDate(const std::string& text) {
    return CDate::dateWithCString(JavaRequestUtil::stringJPTimeYYMMDDhhmmssToDate(text));
}
