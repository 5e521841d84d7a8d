#pragma once

#include "adv/text/cstring.h"

#include <cstdint>
#include <ctime>

// A point in time, in whole seconds. Calendars and texts are in local time.
class CDate : public Ref {
public:
    enum Style { kTimeOfDay = 0, kDateAndTime = 1 };

    static CDate* date(); // now
    static CDate* dateWithTm(std::tm calendar) { return date()->initWithTm(calendar); }
    // "2026-01-31 09:05:00", with any separators. Fields that the text is too short for are 0.
    static CDate* dateWithCString(CString::Bytes text);
    static CDate* dateWithString(const CString* text) { return dateWithCString(text); }

    CDate* initWithTimeIntervalSinceNow(double seconds);
    CDate* initWithTm(std::tm calendar);
    void SetTime(int32_t seconds) { seconds_ = seconds; }

    int compare(int32_t seconds) const { return (seconds_ > seconds) - (seconds_ < seconds); }
    int compare(const CDate* other) const { return compare(other->seconds_); }
    double timeIntervalSinceDate(const CDate* other) const { return double(seconds_) - other->seconds_; }
    std::tm getTm() const;
    CString* stringFromDate(int style) const; // empty for an unknown style

private:
    int32_t seconds_ = 0; // since 1970
};

inline CDate* ToDate(const TextBox* text) { return CDate::dateWithCString(text->getValue()); }
CDate* stringJPTimeYYMMDDhhmmssToDate(const std::string& text);
