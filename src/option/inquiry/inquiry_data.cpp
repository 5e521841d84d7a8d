/*
 * Holds the answers of one inquiry, checks them, and turns them into the JSON text that is sent.
 * The form and the confirmation share a single object, made at first use.
 */
#include "option/inquiry/inquiry_data.h"

#include "data/json11.h"
#include "resource/native_bridge.h"
#include "ui/enviroment_utils.h"

#include <memory>

namespace {

constexpr const char* kOurOsType = "2";

std::unique_ptr<InquiryInfoData> instance;

// The prompt of a choice list counts as no answer.
bool isChosen(const std::string& answer) { return !answer.empty() && answer != kNothingChosen; }

} // namespace

InquiryInfoData* InquiryInfoData::sharedInstance() {
    if (!instance) instance = std::make_unique<InquiryInfoData>();
    return instance.get();
}

// Pointers from sharedInstance() end here; the next call starts with blank answers.
void InquiryInfoData::deleteInstance() { instance.reset(); }

// Tests only that the answers are there; their form is checked by the two functions below.
bool InquiryInfoData::checkRequiredInput() const {
    return !ModelName_.empty() && isChosen(InqType_) && isChosen(TimeZone_) && !InqText_.empty() &&
           !MailAddress_.empty();
}

bool checkPreinqidError(const std::string& text) {
    // The number is optional, so empty text is no error.
    return !text.empty() && !EnviromentUtils::checkString(text, R"(\d+)");
}

bool checkMailAddressError(const std::string& text) {
    // Empty text is an error here, as the pattern needs something on both sides of the "@".
    return !EnviromentUtils::checkString(text, R"([\w\.\-]+@(?:[\w\-]+\.)+[\w\-]+)");
}

bool InquiryJsonCreating::init(const InquiryInfoData& answers) {
    using platform::NativeBridge;
    // Without an earlier inquiry "0" is sent.
    const std::string previous = answers.getPreinqid();
    members_ = {
        {"appver", Value(NativeBridge::getVersionCode())}, {"exchangecnt", Value(answers.getExchangeCnt())},
        {"frequency", Value(answers.getFrequency())},      {"inqtext", Value(answers.getInqText())},
        {"inqtype", Value(answers.getInqType())},          {"mailaddress", Value(answers.getMailAddress())},
        {"model", Value(answers.getModelName())},          {"ostype", Value(kOurOsType)},
        {"osver", Value(NativeBridge::getOSVersion())},    {"preinqid", Value(previous.empty() ? "0" : previous)},
        {"timezone", Value(answers.getTimeZone())},        {"useragent", Value(NativeBridge::getUserAgent())},
    };
    return true;
}

std::string InquiryJsonCreating::getJsonString() const { return json11::Json::object(members_).dump(); }
