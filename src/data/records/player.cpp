/*
 * Keeps the process's one UserData and one UserAccInfoData, and copies server replies into the
 * first. The prologue and opening marks lie outside both, behind SQLHandler and Settings, so
 * releaseInstance doesn't touch them.
 */
#include "data/records/player.h"

#include "data/sql_handler.h"
#include "data/unseen_ending.h"
#include "platform/settings.h"

namespace {
constexpr const char* kOpeningSaw = "openingSaw";

RefPtr<UserData>& currentUser() {
    static RefPtr<UserData> user;
    return user;
}
} // namespace

UserData* UserData::getInstance() {
    // A reference to the static itself, so that a newly created object stays for later calls.
    RefPtr<UserData>& user = currentUser();
    if (!user) user = create();
    return user;
}

void UserData::releaseInstance() { currentUser() = nullptr; }

void UserData::setUserDataResponse(const json11::Json& user) {
    if (!user.is_object()) return;
    // Members missing from the object read as 0 or "" and overwrite what was there.
    setUserId(user["userId"].int_value());
    userName = user["name"].string_value();
    setCoinFree(user["coin_free"].int_value());
    setCoinCharge(user["coin_charge"].int_value());
    setDiaFree(user["dia_free"].int_value());
    setDiaCharge(user["dia_charge"].int_value());
    // An unseen ending under way hides the server's flag: even a 1 is stored as 0.
    setIsEnded(UnseenEnding::isUnderWay() ? 0 : user["isEnded"].int_value());
    setCharaId(user["charaId"].int_value());
    setCharaViewId(user["charaViewId"].int_value());
    setChapterNo(user["chapterNo"].int_value());
    setRouteId(user["routeId"].int_value());
}

bool UserData::checkPrologueSaw() const {
    constexpr int kPrologue = 1010001;
    return SQLHandler::getIsReadStory(kPrologue, true);
}

void UserData::setOpeningMovieSaw() { Settings::get().setBool(kOpeningSaw, true); }

bool UserData::checkOpeningMovieSaw() const { return Settings::get().getBool(kOpeningSaw); }

UserAccInfoData* UserAccInfoData::getInstance() {
    static const RefPtr<UserAccInfoData> account = create();
    return account;
}
