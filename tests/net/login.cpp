#include "data/sql_handler.h"
#include "net/requests.h"
#include "tests/support/game.h"

#include <doctest/doctest.h>

TEST_CASE_FIXTURE(TestGame, "a prepared player logs in and is still there after a restart") {
    const json11::Json reply = logIn("rich");
    restart();
    CHECK(UserData::getInstance()->getUserId() == reply["userData"]["userId"].int_value());
    CHECK(ask(GetUserInfoAPI::create()).ok);
    CHECK(getServerLog("getuserinfo.qvx").size() == 1);
}

TEST_CASE_FIXTURE(TestGame, "a lost connection leads to the title") {
    logIn("home");
    setServer("status=500");
    GetUserInfoAPI::create()->send();
    settle();
    CHECK(shows("通信が切断されました。"));
    closeDialog();
    CHECK(getSceneName() == "TitleScene");
}
