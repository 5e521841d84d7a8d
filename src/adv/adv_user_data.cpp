/*
 * Gives scripts and scenes the state of the current story, together with facts it looks up at each
 * call: the name from the player's record, the date from the clock or the settings, past answers
 * and read stories from the database. One shared instance is made on first use and stays until
 * `deleter`. Answers and the keep-screen wish are passed straight on and not stored here.
 */
#include "adv/adv_user_data.h"

#include "adv/setting_manager.h"
#include "data/sql_handler.h"
#include "engine/base/clock.h"
#include "manager/stage.h"
#include "platform/settings.h"
#include "resource/event_names.h"
#include "resource/keep_screen_manager.h"
#include "resource/setting_keys.h"

#include <algorithm>
#include <memory>

namespace {

constexpr const char* kUnnamedHeroine = "ミレ";
constexpr int kNormalTextSpeed = 1;

std::unique_ptr<ADVUserData> instance;

struct Date {
    int year, month, day, hour, minute;
};

// Both branches give the month as 1 to 12 and the year as `std::tm` counts it, so 2024 is 124. The
// fixed date is passed on unconverted and has to be in these units already.
Date today() {
    if (getSettingManager()->isUsed()) {
        const SettingManager::Settings& fixed = getSettingManager()->getSettings();
        return {fixed.year, fixed.month, fixed.day, fixed.hour, fixed.minute};
    }
    const std::tm now = Clock::local(Clock::seconds());
    return {now.tm_year, now.tm_mon + 1, now.tm_mday, now.tm_hour, now.tm_min};
}

} // namespace

ADVUserData* ADVUserData::create() {
    if (!instance) instance = std::make_unique<ADVUserData>();
    return instance.get();
}

void ADVUserData::deleter() { instance = nullptr; }

// `setReplayInfo` only appends, so without this the comments of the last story would show up in
// the next.
void ADVUserData::clear() {
    replay_ = false;
    download_ = false;
    storyId_ = 0;
    comments_.clear();
}

// A reply without a "commentList" yields an empty array and adds nothing.
void ADVUserData::setReplayInfo(const json11::Json& reply) {
    for (const json11::Json& entry : reply["commentList"].array_items()) {
        comments_.push_back({entry["pageNo"].int_value(), entry["commentId"].int64_value(),
                             entry["comment"].string_value(), entry["goodCnt"].int_value(),
                             entry["isOwner"].int_value() != 0});
    }
}

// Appends in the order of the reply; what the caller's vector already holds stays.
void ADVUserData::getComentInfos(std::vector<CommentInfo>* comments, int pageNo) const {
    std::ranges::copy_if(comments_, std::back_inserter(*comments),
                         [pageNo](const CommentInfo& comment) { return comment.pageNo == pageNo; });
}

std::string ADVUserData::getNameStr() const {
    const std::string& name = UserData::getInstance()->userName;
    return name.empty() ? kUnnamedHeroine : name;
}

int ADVUserData::getYear() const { return today().year; }
int ADVUserData::getMonth() const { return today().month; }
int ADVUserData::getDay() const { return today().day; }
int ADVUserData::getHour() const { return today().hour; }
int ADVUserData::getMinute() const { return today().minute; }

int ADVUserData::getTextSpeed() const { return Settings::get().getInt(SettingKeys::kTextSpeed, kNormalTextSpeed); }

int ADVUserData::getChoiceStatus(int choiceId) const { return SQLHandler::getSelectChoice(choiceId); }

int ADVUserData::getStoryuStatus(int storyId, bool inThisPlaythrough) const {
    return SQLHandler::getIsReadStory(storyId, inThisPlaythrough);
}

void ADVUserData::setChoiceId(int choiceId) { Stage::dispatch(Events::kAdvChoice, choiceId); }

void ADVUserData::setKeepScreen(bool on) {
    if (on) KeepScreenManager::On();
    else KeepScreenManager::Off();
}
