/*
 * Plays stories over HTTP and checks what they cost, bring and unlock. The longest test lets a
 * Reader find its own way to each character's ending: it logs in, picks the next open story from
 * the master data, reads it or pays for a lock, and logs in again. The other tests send a few
 * chosen requests and look at one rule each, among them chapter ends moved by an update, repeated
 * requests and readers' comments. A test that restarts the server builds new phones for the same
 * devices.
 */
#include <doctest/doctest.h>

#include <fstream>
#include <set>
#include <sstream>

#include "phone.h"
#include "server/play/player.h"

namespace {

// One condition of a story's lock. A story may have several rows; opeGroup is handed on to
// rules::groupsHold, which judges them together.
struct LockRow {
    int storyId = 0, switchType = 0, opeGroup = 0, condType = 0, condVal1 = 0, condVal2 = 0, condVal3 = 0;
    RECORD(storyId, switchType, opeGroup, condType, condVal1, condVal2, condVal3)
};
struct Locks {
    std::vector<LockRow> scenarioProceedList;
    RECORD(scenarioProceedList)
};

// Reads on and on towards one character's LOVE ending, with the eyes of a client: it knows the master
// data and what the login told. Locks are opened by paying.
class Reader {
public:
    // Uses the same tables as a TestServer that wasn't given others, so Reader and server agree on
    // the stories. The locks come from the server's own getmaster.qvx.
    Reader(Phone& phone, int charaId, int64_t now)
        : phone_(phone), charaId_(charaId), now_(now), master_(server::Master::load("content/master")),
          locks_(server::fromJson<Locks>(phone.get("getmaster.qvx").body).scenarioProceedList) {}

    Reply readToTheEnd() {
        // The bound keeps a reader who makes no progress from looping forever. One step reads one
        // story or pays for one condition.
        for (int step = 0; step < 200; ++step) {
            // The account is fetched anew at each step, since reading and paying change it on the
            // server. The Player built from it lets the Reader apply the server's own rules to it.
            server::Account account = server::fromJson<server::Account>(phone_.get("login.qvx").body);
            const server::Player player(account, master_, now_);
            if (const int storyId = nextStory(player)) {
                // Stops at a refused story too and hands back the refusal, so that the caller's
                // checks can show it.
                Reply end = read(storyId, player);
                if (!end.isFine() || end.number("/userData/isEnded") == 1) return end;
            } else if (!unlock(player)) {
                MESSAGE("stuck in chapter " << player.chapterNo() << " of route " << player.routeId());
                break;
            }
        }
        // An empty reply has status -1 and isn't fine, so getting stuck fails the test.
        return {};
    }

private:
    // The others' ways out of chapter 3, which close one's own.
    bool isElsewhere(int storyId) const {
        // The story that leads into each character's route, with that character. For character 2
        // the story 1030316 stays in the choice, and the other three are passed over.
        static const std::map<int, int> branches = {{1030314, 1}, {1030316, 2}, {1040310, 3}, {1040314, 4}};
        const auto found = branches.find(storyId);
        return found != branches.end() && found->second != charaId_;
    }

    std::vector<rules::Condition> conditions(int storyId, int switchType) const {
        std::vector<rules::Condition> result;
        for (const LockRow& row : locks_)
            if (row.storyId == storyId && row.switchType == switchType)
                result.push_back({row.opeGroup, row.condType, row.condVal1, row.condVal2, row.condVal3});
        return result;
    }

    std::vector<const server::ScenarioRow*> unread(const server::Player& player) const {
        // The pointers lead into master_, which is const and lives as long as the Reader.
        std::vector<const server::ScenarioRow*> result;
        for (const server::ScenarioRow& row : master_.scenarioList)
            if (row.chapterNo == player.chapterNo() && row.routeId == player.routeId() &&
                !player.isReadNow(row.storyId) && !isElsewhere(row.storyId))
                result.push_back(&row);
        return result;
    }

    // Everything there is to read before the chapter's end, and of the endings the loving one.
    int nextStory(const server::Player& player) const {
        // The first open story that closes the chapter. It is kept back until no ordinary story is
        // open, because reading it would leave the others of this chapter unread.
        int last = 0;
        for (const server::ScenarioRow* row : unread(player)) {
            const bool isOpen = rules::groupsHold(conditions(row->storyId, 1), player);
            if (!isOpen || row->isProceed == 3 || row->isProceed == 5) continue;
            // 0 marks an ordinary story, which is read at once, in the order of the table.
            if (row->isProceed == 0) return row->storyId;
            last = last ? last : row->storyId;
        }
        return last;
    }

    Reply read(int storyId, const server::Player&) {
        static const std::set<int> liked = {581, 681, 781, 881};
        const bool isWestern = charaId_ > 2;
        // One answer for each question: the first in the table, unless a liked one comes, which
        // replaces it. The map also puts the answers in the order of their groups.
        std::map<int, int> choices; // by group
        for (const server::ChoiceRow& row : master_.choicesList) {
            if (row.storyId != storyId) continue;
            // Answers 31 and 32 depend on the character: 31 goes with 1 and 2, 32 with 3 and 4.
            const bool isLiked = liked.contains(row.choicesId) || row.choicesId == (isWestern ? 32 : 31);
            if (isLiked || !choices.contains(row.choiceGroup)) choices[row.choiceGroup] = row.choicesId;
        }
        std::string list;
        for (const auto& [group, choice] : choices) list += (list.empty() ? "" : ",") + std::to_string(choice);
        const std::string id = std::to_string(storyId);
        // A refused start is noted as a failure, but the story's end is still tried, and its reply
        // decides how the Reader goes on.
        CHECK(phone_.get("startstory.qvx", {{"storyid", id}}).isFine());
        return phone_.get("endstory.qvx", {{"storyid", id}, {"choicelist", list}});
    }

    // Returns after the first payment that succeeds, because the player at hand is then out of
    // date. The next step logs in and looks again, so a story with two closed conditions takes two
    // steps.
    bool unlock(const server::Player& player) {
        for (const server::ScenarioRow* row : unread(player))
            for (const rules::Condition& condition : conditions(row->storyId, 1))
                if (!rules::holds(condition, player) && pay(condition, player)) return true;
        return false;
    }

    bool pay(const rules::Condition& condition, const server::Player& player) {
        // For the conditions on hearts val1 is the character. For an item it is the item's number,
        // and who isn't used.
        const std::string who = std::to_string(condition.val1);
        if (condition.type == rules::kLovePoints)
            return buy("5", "1", condition.val2 - player.lovePt(condition.val1).value(), who);
        // Here the points have to come down, so the difference is the other way round: from 52 to
        // 50 is two pieces.
        if (condition.type == rules::kRuvoPoints && condition.val3 == rules::kAtMost)
            return buy("5", "2", player.ruvoPt(condition.val1).value() - condition.val2, who);
        // Tries the first offer of this item in shop 6 and returns its result, even when it is
        // refused; later offers of the same item aren't tried.
        if (condition.type == rules::kItemCount)
            for (const server::ShopItemRow& offer : master_.shopItemList)
                if (offer.shopId == 6 && offer.itemId == condition.val1)
                    return buy("6", std::to_string(offer.shopItemId), 1, "0");
        if (condition.type == rules::kConquestPoints && condition.val3 == 3)
            return phone_.get("clearmission.qvx", {{"missionid", "0"}, {"money", "500"}}).isFine();
        return false;
    }

    bool buy(const std::string& shop, const std::string& offer, int count, const std::string& who) {
        return phone_
            .get("buyitem.qvx",
                 {{"shopid", shop}, {"shopitemid", offer}, {"itemcnt", std::to_string(count)}, {"charaid", who}})
            .isFine();
    }

    // A reference, so the phone has to outlive the Reader.
    Phone& phone_;
    const int charaId_;
    const int64_t now_;
    const server::Master master_;
    const std::vector<LockRow> locks_;
};

// Adds up flags of 0 and 1, which gives the number of stories read in the current journey.
int readNow(const Reply& login) {
    int count = 0;
    for (const auto& story : login.json["storyList"].GetArray()) count += story["isNow"].GetInt();
    return count;
}

} // namespace

TEST_CASE("every character can be loved from the first page to the last") {
    TestServer server;
    for (int charaId = 1; charaId <= 4; ++charaId) {
        CAPTURE(charaId);
        Phone phone(server, "new");
        // The gems that pay() spends on the way. Without them the Reader would be stuck at the
        // first lock that it can't pay for.
        REQUIRE(phone.get("debugcommand.qvx", {{"command", "addmoney"}, {"param", "5000"}}).isFine());
        const Reply end = Reader(phone, charaId, server.now).readToTheEnd();
        REQUIRE(end.isFine());
        REQUIRE(end.number("/userData/isEnded") == 1);
        CHECK(end.number("/userData/charaId") == charaId);
        CHECK(end.number("/userData/chapterNo") == 8);
        CHECK(end.size("/eventRewardList") == 0); // the game would show each of them twice
        CHECK(numberIn(end.in("/conquestList", "charaId", charaId), "loveEndCnt") == 1);

        // Taken after the ending, to tell what a new game must keep: the list of stories and the
        // gems. Chapter, route, LOVE and RUVO go back to their start, while the count of endings
        // remains.
        const Reply before = phone.get("login.qvx");
        REQUIRE(phone.get("startnewgame.qvx").isFine());
        const Reply after = phone.get("login.qvx");
        CHECK(after.number("/userData/chapterNo") == 0);
        CHECK(after.number("/userData/routeId") == 1);
        CHECK(after.number("/userData/isEnded") == 0);
        CHECK(after.size("/missionList") == 0);
        CHECK(after.size("/storyList") == before.size("/storyList"));
        // The stories stay in the list as once read, but none counts as read in the new journey.
        CHECK(readNow(after) == 0);
        const auto* character = after.in("/conquestList", "charaId", charaId);
        CHECK(numberIn(character, "lovePt") == 0);
        CHECK(numberIn(character, "ruvoPt") == 100);
        CHECK(numberIn(character, "loveEndCnt") == 1);
        CHECK(after.number("/userData/dia_free") == before.number("/userData/dia_free"));
    }
}

TEST_CASE("a story is paid once, at its end") {
    TestServer server;
    Phone phone(server, "rich");
    const auto read = [&](const char* choices) {
        return phone.get("endstory.qvx", {{"storyid", "1050503"}, {"choicelist", choices}});
    };
    CHECK(phone.get("startstory.qvx", {{"storyid", "1050503"}}).isFine());
    // Starting the story takes nothing yet; the 400 charin go at its end.
    CHECK(phone.get("getuserinfo.qvx").number("/userData/coin_free") == 500000);
    CHECK_FALSE(read("11").isFine()); // another story's choice
    const Reply first = read("");
    REQUIRE(first.isFine());
    CHECK(first.number("/userData/coin_free") == 500000 - 400);
    // Sent with a new nonce, so the server can't know it as the same request. It must see that the
    // story is read already and take nothing more.
    const Reply again = read(""); // the player tried again, for the answer was lost
    CHECK(again.isFine());
    CHECK(again.number("/userData/coin_free") == 500000 - 400);
    CHECK_FALSE(phone.get("endstory.qvx", {{"storyid", "1"}}).isFine());
}

namespace {

// An update that ends a chapter with another story.
void moveEnd(const std::filesystem::path& table, const std::string& from, const std::string& to) {
    // Columns count from 0. The heading runs through the same loop and stays as it is, since its
    // cells match neither id.
    constexpr size_t kStoryId = 3, kIsProceed = 7;
    std::ifstream old(table);
    std::string text, line;
    while (std::getline(old, line)) {
        std::istringstream columns(line);
        std::vector<std::string> cells;
        for (std::string cell; std::getline(columns, cell, '\t');) cells.push_back(cell);
        if (cells[kStoryId] == from) cells[kIsProceed] = "0";
        if (cells[kStoryId] == to) cells[kIsProceed] = "2";
        // Compares the addresses, not the texts, so a later cell with the same content as the
        // first still gets its tab.
        for (const std::string& cell : cells) text += (&cell == &cells.front() ? "" : "\t") + cell;
        text += '\n';
    }
    // The table is in memory by now; the file is closed before it is opened again and overwritten.
    old.close();
    std::ofstream(table) << text;
}

} // namespace

TEST_CASE("an update that moves a chapter's end holds nobody back in that chapter") {
    // Both stories belong to chapter 5. Before the update the first one ends it, afterwards the
    // second.
    const Phone::Parameters oldEnd = {{"storyid", "1050511"}}, newEnd = {{"storyid", "1050503"}};
    const TempFolder updated;
    std::filesystem::copy("content/master", updated.path, std::filesystem::copy_options::recursive);
    moveEnd(updated.path / "scenarioList.tsv", oldEnd.at("storyid"), newEnd.at("storyid"));

    TestServer server;
    // Builds a phone for every call, as the address may change with the restart. The account is
    // found again by the device, so each name stands for one player throughout the test.
    const auto chapterAfter = [&](const std::string& device, const char* path, const Phone::Parameters& story = {}) {
        Phone phone(server.address(), device);
        phone.certify();
        REQUIRE(phone.get(path, story).isFine());
        return phone.get("getuserinfo.qvx").number("/userData/chapterNo");
    };
    // These phones live just long enough to set up a "rich" account for each device.
    for (const char* device : {"at the old end", "at the new end", "past the new end"}) Phone(server, "rich", device);
    // Three players wait at different points when the update comes: one has started the old end,
    // one has started the story that will be the new end, and one has finished it while it was an
    // ordinary story. All are in chapter 5.
    CHECK(chapterAfter("at the old end", "startstory.qvx", oldEnd) == 5);
    CHECK(chapterAfter("at the new end", "startstory.qvx", newEnd) == 5);
    CHECK(chapterAfter("past the new end", "endstory.qvx", newEnd) == 5);

    server.master = updated.path;
    server.restart();
    // This reader began the story as the chapter's end, so finishing it still leads on to chapter
    // 6.
    CHECK(chapterAfter("at the old end", "endstory.qvx", oldEnd) == 6);
    CHECK(chapterAfter("at the new end", "endstory.qvx", newEnd) == 5); // its reader was shown no end
    for (const char* device : {"at the old end", "at the new end", "past the new end"}) {
        CAPTURE(std::string(device));
        // The login moves on whoever has read the new end. The second login must change nothing,
        // or a player would be carried on to chapter 7.
        for (int login = 0; login < 2; ++login) CHECK(chapterAfter(device, "login.qvx") == 6);
    }
}

TEST_CASE("a question pays one answer, and an epilogue needs its card") {
    TestServer server;
    Phone phone(server, "home");
    // Answers the same question more than once. One answer counts: LOVE is 2 and RUVO is still at
    // 100.
    const Reply end = phone.get("endstory.qvx", {{"storyid", "1010107"}, {"choicelist", "15,15,16,15"}});
    REQUIRE(end.isFine());
    CHECK(numberIn(end.in("/conquestList", "charaId", 1), "lovePt") == 2);
    CHECK(numberIn(end.in("/conquestList", "charaId", 1), "ruvoPt") == 100);

    const Phone::Parameters epilogue = {{"storyid", "1050901"}};
    CHECK_FALSE(phone.get("endstory.qvx", epilogue).isFine());
    // Gives the same phone another account, one with the card. The request that was just refused
    // then succeeds unchanged.
    phone.prepare("collector");
    CHECK(phone.get("endstory.qvx", epilogue).isFine());
}

TEST_CASE("the last answer to each question is remembered") {
    TestServer server;
    Phone phone(server, "home");
    for (const char* answers : {"13,24", "14,24"}) { // to both questions of a story, in two journeys
        REQUIRE(phone.get("endstory.qvx", {{"storyid", "1010102"}, {"choicelist", answers}}).isFine());
        // A new game lets the same story be read again with other answers.
        REQUIRE(phone.get("startnewgame.qvx").isFine());
    }
    const Reply login = phone.get("login.qvx");
    // The first question went from 13 to 14, so 13 is still listed but with 0. The second was
    // answered with 24 both times and keeps its 1.
    for (const auto& [choiceId, isLast] : {std::pair{13, 0}, {14, 1}, {24, 1}})
        CHECK(numberIn(login.in("/choiceList", "choiceId", choiceId), "isLast") == isLast);
}

TEST_CASE("an event's gift lies in the present box") {
    TestServer server;
    Phone phone(server, "ending");
    REQUIRE(phone.get("endstory.qvx", {{"storyid", "4000002"}}).isFine());
    CHECK(phone.get("getreceivebox.qvx", {{"limit", "1"}}).text("/receiveItemList/0/reason") == "花まつりの思い出に");
}

TEST_CASE("who tries again after a lost answer hears what the first try has brought") {
    const struct {
        const char* account;
        const char* path;
        Phone::Parameters parameters;
        const char* brought;
    } tries[] = {
        {"ending", "endstory.qvx", {{"storyid", "4000002"}}, "/eventRewardList"},
        {"rich", "clearmission.qvx", {{"missionid", "552"}, {"money", "1000"}}, "/keyItemList"},
        {"rich",
         "collectvisitor.qvx",
         {{"lottovisitor", "1"}, {"dropid", "1"}, {"itemtype", "12"}, {"itemid", "1"}, {"itemcnt", "1"}},
         "/conquestList"},
    };
    // The phones set no nonce, so the second request has a new one and can't be recognized by it.
    // The bodies can be equal to the last byte because the clock stands still between the two.
    TestServer server;
    for (const auto& [account, path, parameters, brought] : tries) {
        CAPTURE(std::string(path));
        Phone phone(server, account);
        const Reply first = phone.get(path, parameters);
        // The first answer must have brought something; otherwise two empty answers would pass as
        // equal.
        CHECK(first.size(brought) > 0);
        CHECK(phone.get(path, parameters).body == first.body);
    }
}

TEST_CASE("who is short of charin pays a story in gems") {
    TestServer server;
    Phone phone(server, "home"); // 1000 charin, 50 gems
    // Three decorations at 300 leave 100 of the 1000 charin, too little for the whole chapter.
    REQUIRE(
        phone.get("buyitem.qvx", {{"shopid", "4"}, {"shopitemid", "1"}, {"itemcnt", "3"}, {"charaid", "0"}}).isFine());
    Reply end;
    // Reads the chapter's eight stories in turn. The last reply shows the result: chapter 2, no
    // charin left, and 5 of the 50 gems gone for what was missing.
    for (int storyId = 1010101; storyId <= 1010108; ++storyId)
        end = phone.get("endstory.qvx", {{"storyid", std::to_string(storyId)}});
    CHECK(end.number("/userData/chapterNo") == 2);
    CHECK(end.number("/userData/coin_free") == 0);
    CHECK(end.number("/userData/dia_free") == 45);
}

TEST_CASE("readers' comments") {
    TestServer server;
    Phone author(server, "home"), reader(server, "home", "phone 2");
    const Phone::Parameters story = {{"storyid", "1010002"}};
    // The line break and the & are escaped in the address, so they reach the server as part of the
    // comment. The break is then shown as a space.
    REQUIRE(author.get("postcomment.qvx", {{"storyid", "1010002"}, {"pageno", "3"}, {"comment", "すてき！\n<3 & ♪"}})
                .isFine());
    // 21 letters are refused.
    CHECK_FALSE(
        author.get("postcomment.qvx", {{"storyid", "1010002"}, {"pageno", "3"}, {"comment", std::string(21, 'a')}})
            .isFine());
    const Reply shown = reader.get("replaystory.qvx", story);
    REQUIRE(shown.size("/commentList") == 1);
    CHECK(shown.text("/commentList/0/comment") == "すてき！ <3 & ♪"); // one line, wherever it came from
    CHECK(shown.number("/commentList/0/pageNo") == 3);
    CHECK(shown.number("/commentList/0/isOwner") == 0);

    const Phone::Parameters comment = {{"storyid", "1010002"},
                                       {"commentid", std::to_string(shown.number("/commentList/0/commentId"))}};
    // The same reader likes the comment twice. Both requests are fine, but the author sees a count
    // of 1.
    for (int i = 0; i < 2; ++i) CHECK(reader.get("sendgood.qvx", comment).isFine());
    const Reply own = author.get("replaystory.qvx", story);
    CHECK(own.number("/commentList/0/goodCnt") == 1);
    CHECK(own.number("/commentList/0/isOwner") == 1);
    // After the report the comment is gone for the reader who sent it.
    CHECK(reader.get("notify.qvx", {{"commentid", comment.at("commentid")}, {"reason", "1"}}).isFine());
    CHECK(reader.get("replaystory.qvx", story).size("/commentList") == 0);
    // 2^53 + 1, the first whole number that a double can't hold. An id that was rounded on the way
    // would become another one.
    CHECK_FALSE(reader.get("sendgood.qvx", {{"commentid", "9007199254740993"}}).isFine());
}
