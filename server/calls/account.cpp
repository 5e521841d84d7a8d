// Start-up, names, the day's stamps, a new game.

#include <algorithm>

#include "rules/draw.h"
#include "rules/name.h"
#include "rules/tutorial_step.h"
#include "server/game.h"
#include "server/play/balloons.h"
#include "server/play/missions.h"

namespace server {

namespace {

// The only sheet that starts over when it is full; see `addStamp`.
constexpr int kDailySheet = 1;
constexpr const char* kDayFormat = "%Y-%m-%d";
constexpr size_t kHeroineLetters = 6, kPlayerLetters = 10;

// Counts characters of UTF-8, not bytes: bytes of the form 10xxxxxx continue a character and are
// left out. A name of two kana has six bytes and counts as 2.
size_t lettersIn(const std::string& text) {
    return std::count_if(text.begin(), text.end(), [](char c) { return (c & 0xC0) != 0x80; });
}

// Returns the name unchanged or throws a `Refusal`, so a caller that goes on has a name that is
// not blank and not too long.
std::string nameFrom(const Request& request, const char* parameter, size_t maxLetters) {
    const std::string name = request.text(parameter);
    if (rules::isBlank(name) || lettersIn(name) > maxLetters)
        throw Refusal("名前は1文字から" + std::to_string(maxLetters) + "文字までです。");
    return name;
}

struct LoginVoice {
    std::string voiceFile;
    RECORD(voiceFile)
};

LoginVoice drawVoice(World& world) {
    std::vector<int> rates;
    // The rates keep the order of `loginVoiceList`, because the drawn index is used on that list.
    for (const LoginVoiceRow& row : world.master.loginVoiceList) rates.push_back(row.rate);
    // `std::ref` hands over the world's own source of chance; a copy would leave the original
    // where it was, and later draws could repeat.
    const int drawn = rules::drawByWeight(rates, std::ref(world.chance));
    return {drawn == rules::kNothing ? "" : world.master.loginVoiceList[drawn].name};
}

// Who has lost the first pieces to a new journey gets them anew: nobody leaves others before their chance was played.
void repeatLostFirstPieces(Player& player) {
    // Nothing needs repeating once the chance was played, or while some character still holds
    // pieces. Otherwise the step is struck from the list, and so counts as not yet done.
    if (player.hasStep(STEP_CHANCE) || std::ranges::any_of(player.account.conquestList, &Character::pieceCnt)) return;
    std::erase_if(player.account.tutorialList, [](const Step& step) { return step.stepId == STEP_FIRST_PIECES; });
}

// Everything there is: the client empties its tables for it.
void login(Call& call) {
    Player& player = call.player;
    // These changes come before the reply is filled, so that it tells the account as they leave
    // it, such as a `tutorialList` without the struck step.
    repeatLostFirstPieces(player);
    leaveEndedChapters(player);
    followMissions(player);
    const Account& account = player.account;
    call.reply.add("isReview", 0)
        .add("svrDomNm", std::string())
        .add("userAccInfo", account.userAccInfo)
        .add("loginVoice", drawVoice(call.world))
        .add("userData", account.userData)
        .add("infoList", call.world.master.news.infoList)
        .add("noticeList", call.world.master.news.noticeList)
        .add("storyList", account.storyList)
        .add("choiceList", account.choiceList)
        .add("missionList", player.missions())
        .add("caravanLevel", account.caravanLevel)
        .add("exp", account.exp)
        .add("lastCalcDt", account.lastCalcDt)
        .add("tenantList", account.tenantList)
        .add("setTenantList", account.setTenantList)
        .add("decoList", account.decoList)
        .add("setDecoList", account.setDecoList)
        .add("visitorList", account.visitorList)
        .add("tutorialList", account.tutorialList)
        .add("stillList", account.stillList)
        .add("cardList", account.cardList)
        .add("itemList", account.itemList)
        .add("keyItemList", account.keyItemList)
        .add("conquestList", account.conquestList);
}

void getMaster(Call& call) {
    const Master& master = call.world.master;
    // A client with the current version gets only the version back; for any other, the prepared
    // master reply takes the place of the whole answer.
    if (call.request.text("ver") == master.version) call.reply.add("version", master.version);
    else call.reply.replace(master.reply);
}

void getDownloadDest(Call& call) {
    Hosts& hosts = call.world.hosts;
    const std::vector<Download> files = hosts.downloadsAfter(call.request.text("dataver"));
    // The same list goes out under two names.
    call.reply.add("version", hosts.version()).add("dldataList", files).add("urlList", files);
}

void setName(Call& call) {
    // Both names are checked before either is stored: if the second is refused, the first has not
    // changed either.
    const std::string heroine = nameFrom(call.request, "name", kHeroineLetters);
    const std::string player = nameFrom(call.request, "playername", kPlayerLetters);
    call.player.account.userData.name = heroine;
    call.player.account.userAccInfo.name = player;
}

// What the client is told of one sheet: the sheet itself, how far it is stamped, and the bonus
// that belongs to that count.
struct Stamp {
    int sheetId = 0;
    std::string sheetName, sheetCaption;
    int sheetCntLimit = 0;
    std::string sheetImgFile;
    int currentCnt = 0;
    std::string bonusName, bonusCaption;
    RECORD(sheetId, sheetName, sheetCaption, sheetCntLimit, sheetImgFile, currentCnt, bonusName, bonusCaption)
};

// A clock that was set back over midnight is still in the day of the last stamp.
bool isStampedToday(const LoginSheet& sheet, int64_t now) {
    constexpr int kDay = 24 * 3600;
    // Example: stamped at 0:10, then the clock goes back to 23:50 of the evening before. Today no
    // longer matches, but now plus 24 hours falls on the day of the stamp, so no second one is
    // given.
    return sheet.day == localTime(now, kDayFormat) || sheet.day == localTime(now + kDay, kDayFormat);
}

// False when there is no room left. The daily sheet starts over when it is full.
bool addStamp(LoginSheet& sheet, const LoginSheetRow& row, int64_t now) {
    const bool isFull = sheet.currentCnt >= row.cntLimit;
    if (isFull && row.sheetId != kDailySheet) return false;
    sheet.day = localTime(now, kDayFormat);
    // A daily sheet with 10 of 10 stamps goes to 1, not to 0, because today's stamp is already the
    // first of the new round.
    sheet.currentCnt = isFull ? 1 : sheet.currentCnt + 1;
    return true;
}

// One stamp a day on every sheet, each with its present. They are told all day, as the first answer may be lost.
std::vector<Stamp> stampSheets(Player& player) {
    std::vector<Stamp> stamps;
    for (const LoginSheetRow& row : player.master.loginSheetList) {
        // Looked up anew for each row, as adding a sheet may move the whole list in memory. A
        // sheet that the player has not had before starts with no stamps.
        LoginSheet* sheet = find(player.account.loginSheetList, &LoginSheet::sheetId, row.sheetId);
        if (!sheet) sheet = &player.account.loginSheetList.emplace_back(LoginSheet{row.sheetId, 0, ""});
        // Must be asked before `addStamp`, which writes today into the sheet.
        const bool isNew = !isStampedToday(*sheet, player.now);
        // A full sheet that does not start over is left out from the day after its last stamp; on
        // the day itself it is still told.
        if (isNew && !addStamp(*sheet, row, player.now)) continue;
        for (const LoginBonusRow& bonus : player.master.loginBonusList) {
            if (bonus.sheetId != row.sheetId || bonus.cnt != sheet->currentCnt) continue;
            // Presents go out only with a new stamp. A second request on the same day finds the
            // same bonus and tells it, but sends nothing.
            if (isNew)
                for (const rules::Reward& reward : player.master.rewards(bonus.rewardId)) player.send(reward, row.name);
            stamps.push_back({row.sheetId, row.name, "", row.cntLimit, row.sheetImgFile, sheet->currentCnt, bonus.name,
                              bonus.caption});
        }
    }
    return stamps;
}

void getUserInfo(Call& call) {
    // Comes before the reply, so that the number of presents at its end includes those sent for
    // today's stamps.
    const std::vector<Stamp> stamps = stampSheets(call.player);
    call.reply.add("userData", call.player.account.userData)
        .add("infoList", call.world.master.news.infoList)
        .add("noticeList", call.world.master.news.noticeList)
        .add("loginBonusList", stamps)
        .add("receiveItemListCnt", static_cast<int>(call.player.presents().size()));
}

void setTutorialStep(Call& call) {
    if (call.request.integer("stepid") < 1) throw Refusal("「stepid」の値が正しくありません。");
    // `Game` notes the step, as it does for every request that names one.
}

// Only the mark of the current journey is cleared. The entries stay, and `getReplayList` goes on
// listing them.
void forgetReading(Player& player) {
    for (Story& story : player.account.storyList) story.isNow = 0;
}

// The story begins again. What was won and collected stays.
void startNewGame(Call& call) {
    Account& account = call.player.account;
    UserData& user = account.userData;
    user.isEnded = user.charaId = user.charaViewId = user.chapterNo = 0;
    // The starting values are taken from a freshly made `UserData`, and below from `Account` and
    // `Character`, so that they are written down in one place only.
    user.routeId = UserData().routeId;
    account.caravanPosId = Account().caravanPosId;
    account.missionList.clear();
    forgetReading(call.player);
    dropCarriedBalloons(call.player);
    for (Character& character : account.conquestList) {
        character.lovePt = Character().lovePt;
        character.ruvoPt = Character().ruvoPt;
        character.pieceCnt = 0;
    }
}

// The developers' menu.
void debugCommand(Call& call) {
    // Checked before anything else: outside a test world no command is even read.
    if (!call.world.isTest) throw Refusal("この操作には対応していません。");
    Account& account = call.player.account;
    const std::string command = call.request.text("command"), words = call.request.text("param");
    // `atoi` gives 0 for an empty parameter or one that does not begin with a number; the commands
    // below rely on that.
    const int first = std::atoi(words.c_str());
    if (command == "addmoney") {
        call.player.give({rules::kGem, 0, first});
    } else if (command == "setprogress") {
        // "3,2" means chapter 3 on route 2. With "3" alone the route stays as it is.
        const size_t comma = words.find(',');
        account.userData.chapterNo = first;
        if (comma != std::string::npos) account.userData.routeId = std::atoi(words.c_str() + comma + 1);
        forgetReading(call.player);
    } else if (command == "skiptutorial") {
        // "5" finishes the steps 1 to 5; without a positive number all up to `STEP_LAST` are
        // finished.
        for (int step = 1; step <= (first > 0 ? first : STEP_LAST); ++step) call.player.finishStep(step);
    } else if (command == "inittutorial") {
        // Takes back the named step and all later ones; "4" keeps 1 to 3.
        std::erase_if(account.tutorialList, [&](const Step& step) { return step.stepId >= first; });
    } else {
        throw Refusal("「" + command + "」という命令はありません。");
    }
}

} // namespace

// Ties the name of each request to the function that answers it; a new call must be entered here
// to be reached.
Calls accountCalls() {
    return {
        {"login.qvx", login},
        {"getmaster.qvx", getMaster},
        {"getdownloaddest.qvx", getDownloadDest},
        {"setname.qvx", setName},
        {"getuserinfo.qvx", getUserInfo},
        {"settutorialstep.qvx", setTutorialStep},
        {"startnewgame.qvx", startNewGame},
        {"debugcommand.qvx", debugCommand},
    };
}

} // namespace server
