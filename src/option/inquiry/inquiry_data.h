#pragma once

#include "data/record.h"
#include "engine/base/value.h"

#include <string>

inline constexpr const char* kNothingChosen = "選択してください";

// What the player has answered so far. It outlasts the form but not the program: an inquiry is never written down.
class InquiryInfoData {
public:
    static InquiryInfoData* sharedInstance();
    static void deleteInstance();
    virtual ~InquiryInfoData() = default;

    FIELD(std::string, ModelName)
    FIELD(std::string, InqType)
    FIELD(std::string, Frequency)
    FIELD(std::string, TimeZone) // the hours of the day in which it happened
    FIELD(std::string, ExchangeCnt)
    FIELD(std::string, Preinqid) // the number of the inquiry before
    FIELD(std::string, InqText)
    FIELD(std::string, MailAddress)

    bool checkRequiredInput() const; // true: all is there
};

// True when something is wrong with it.
bool checkPreinqidError(const std::string& text);
bool checkMailAddressError(const std::string& text);

// The inquiry as the publisher takes it: the answers, and what this device is.
class InquiryJsonCreating : public Ref {
public:
    static InquiryJsonCreating* create(const InquiryInfoData& answers) {
        return createObject<InquiryJsonCreating>(answers);
    }
    bool init(const InquiryInfoData& answers);

    std::string getJsonString() const;

private:
    ValueMap members_;
};
