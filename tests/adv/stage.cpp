/*
 * Checks what a story puts on its stage: text printed letter by letter, panels that stretch,
 * sequences of actions, and the readers' comments of a replay. For the text, a Lua handler adds
 * the letters to the stage and a fixture reads them back in order, with marks for their colours,
 * so that a whole text compares as one string. The comments are worked by taps, and the server's
 * log shows what was sent.
 */
#include "adv/adv_user_data.h"
#include "adv/comments/adv_replay_layer.h"
#include "adv/stage/combine_sprite.h"
#include "adv/stage/story_actions.h"
#include "engine/app/player_script.h"
#include "resource/sprite_frame_cache_manager.h"
#include "tests/adv/story_game.h"

namespace {

// A typewriter `p` whose letters are noted: red ones in (), green ones in [], blue ones in {}.
struct Typewriter : StoryGame {
    Typewriter() { REQUIRE(engine()->initialize("script/Story/adv_prologue.luac")); }

    // Both parameters are pasted into Lua source, so they have to be valid Lua, quotes included. A
    // printed "|" pauses the typewriter from within its own handler.
    std::string print(const std::string& arguments, const std::string& then) {
        stage->removeAllChildren();
        engine()->executeString(("local p = cClass.CCStrPrint:create(" + arguments + R"()
            p:registerStrPrintHandler(function(_, letter)
                cClass.AdvEngine:share():addChild(letter)
                if letter:getString() == "|" then p:setPause(true) end
            end) )" + then)
                                    .c_str());
        CHECK(errors() == "");
        std::string printed;
        for (const Node* child : stage->getChildren()) {
            const Color3B color = child->getColor();
            // One channel is enough to tell the three tag colours apart; a letter of another
            // colour stays unmarked.
            const std::string marks = color.r == 206 ? "()" : color.g == 144 ? "[]" : color.b == 231 ? "{}" : "";
            // The cast relies on the stage holding nothing but letters, so the Lua code passed in
            // must not add other nodes.
            const std::string& letter = static_cast<const Label*>(child)->getString();
            printed += marks.empty() ? letter : marks[0] + letter + marks[1];
        }
        return printed;
    }
};

Sprite* cellOf(float width, float height) {
    Sprite* cell = Sprite::create();
    cell->setTextureRect(Rect(0, 0, width, height));
    return cell;
}

} // namespace

TEST_CASE_FIXTURE(Typewriter, "tags colour letters") {
    const std::string many(200, 'a');
    // A closing tag needs no matching name: <wg>a</r>b gives [a]b. An opening tag colours nothing
    // when it isn't closed or when a <nl> comes before the close, so <r>a<nl>b</r> gives ab. The
    // unknown <x> is printed as it stands, while <nz> ends the text.
    const std::pair<std::string, std::string> kCases[] = {
        {"<r>aあ</r>c", "(a)(あ)c"}, {"a<b>b</b>", "a{b}"},
        {"<wg>a</r>b", "[a]b"},      {"<r>a", "a"},
        {"</r>a</x>b", "ab"},        {"<x>", "<x>"},
        {"a<nl>b<np>c", "abc"},      {"a<nz>b", "a"},
        {"<r>a<nl>b</r>", "ab"},     {many + "<r>b</r>", many + "(b)"},
    };
    for (const auto& [text, printed] : kCases) CHECK(print("'" + text + "', '', 1, 1", "p:skipPrint()") == printed);
    // A colour given for the whole text wins over the tags within it.
    CHECK(print("'a<r>b</r>', '', 1, 1, 'G'", "p:skipPrint()") == "[a][b]");
    // One step brings out the a alone; the b that is still due must come before the new text and
    // not be lost.
    CHECK(print("'ab', '', 1, 1", "p:step(1) p:setNewString('<r>c</r>d') p:skipPrint()") == "ab(c)d");
}

TEST_CASE_FIXTURE(Typewriter, "letters come by time or by skipping") {
    // At 0.1 s a letter, 0.25 s bring a and b. Were the remaining 0.05 kept, the next 0.09 would
    // make 0.14 and bring the c.
    const std::pair<std::string, std::string> kCases[] = {
        {"p:step(0.09)", ""},
        {"p:step(0.25) p:step(0.09)", "ab"}, // no remainder is kept
        {"p:setPause(true) p:step(1)", ""},
        {"assert(not p:skipPrint()) p:setPause(false) p:step(1)", "abc|"},
        {"p:skipPrint() assert(p:skipPrint()) assert(p:skipPrint()) p:step(1)", "abc|d"},
        {"p:unregisterScriptHandler() assert(p:skipPrint())", ""},
    };
    for (const auto& [then, printed] : kCases) CHECK(print("'abc|d', '', 1, 0.1", then) == printed);
    CHECK(print("'', '', 1, 0.1", "p:step(1) assert(not p:skipPrint())") == "");
    // Lua's decimal 255 and 227 are the octal 377 and 343 expected here. Neither byte is a whole
    // letter in UTF-8, yet both have to come out unchanged. With no time between letters, a step
    // of 0 prints them all.
    CHECK(print(R"('\255a\227', '', 1, 0)", "p:step(0) assert(p:isDone())") == "\377a\343"); // no UTF-8
}

TEST_CASE_FIXTURE(StoryGame, "the middle of a panel stretches, unless it has no size") {
    for (const float middle : {20.f, 0.f}) {
        CombineSprite* panel = CombineSprite::createWithSize(3, 3, Size(100, 60));
        // Two edges of 20 leave 60 of the width of 100, so a middle of 20 is scaled by 3 and the
        // last column begins at 80. The three rows of 20 fill the height of 60 exactly and keep
        // their scale. A middle of 0 can't be scaled to anything; it keeps 1, and the last column
        // moves up to 20.
        for (int i = 0; i < 9; ++i) panel->setSprite(i % 3, i / 3, cellOf(i % 3 == 1 ? middle : 20, 20));
        panel->setSpriteEnd();
        CHECK(panel->getGridSprite(1, 0)->getScaleX() == (middle > 0 ? 3 : 1));
        CHECK(panel->getGridSprite(1, 1)->getScaleY() == 1);
        CHECK(panel->getGridSprite(2, 0)->getPosition() == Vec2(middle > 0 ? 80 : 20, 40));
    }
}

TEST_CASE_FIXTURE(StoryGame, "a light sequence waits for each of its actions") {
    struct Listener : EventListenerBase {
        void callEvent(NamedEvent* event) override { heard += event->getText(); }
        std::string heard;
    } listener;
    listener.subscribe("step");
    const auto post = [](const char* text) { return CAEventPost::create(NamedEvent::create("step", text)); };
    // Held here so that the test can end the wait while the sequence is in the midst of it.
    const RefPtr<CCWaitAction> wait = CCWaitAction::create(CCWaitAction::_INFINITE);

    stage->runAction(CASequenceEx::create({post("a"), wait, post("b"), post("c")}));
    stage->runAction(CASequenceEx::create(std::vector<Action*>{post("-")}));
    runSeconds(1);
    // The dash comes from the second sequence, which the first one's wait must not hold up.
    CHECK(listener.heard == "a-");
    wait->setEnd();
    runFrames();
    CHECK(listener.heard == "a-bc");
    CHECK(stage->getNumberOfRunningActions() == 0);
    // A sequence of nothing isn't made at all.
    CHECK_FALSE(CASequenceEx::create(ObjectArray::create()));
}

TEST_CASE_FIXTURE(StoryGame, "comments are liked and reported by their whole id, and a page waits for the report") {
    logIn("home");
    const HeldSheet sheet("image/ui/adv.plist");
    ADVUserData* playData = ADVUserData::share();
    playData->setReplayFlg(true);
    playData->setStoryId(1010002);
    // This id doesn't fit into 32 bits; cut down to them it would reach the server as 705032705.
    playData->setReplayInfo(json11::Json::parse(R"({"commentList": [
        {"pageNo": 1, "commentId": 5000000001, "comment": "first"}, {"pageNo": 2, "comment": "second"}]})"));
    AdvReplayLayer* comments = AdvReplayLayer::create();
    stage->addChild(comments);
    const auto tapComment = [] { static_cast<MenuItem*>(PlayerScript::findText("first")->getParent())->activate(); };

    comments->setPageNumber(1);
    runSeconds(1);
    tapComment();
    tapButton("b_good");
    tapComment();
    // A comment that has been liked doesn't offer the button again.
    CHECK_FALSE(PlayerScript::findButton("b_good"));
    tapButton("b_report_v");
    // The page changes while the report is still open, so its comment has to stay away until the
    // report is sent.
    comments->setPageNumber(2);
    runSeconds(2);
    CHECK_FALSE(shows("second"));
    static_cast<MenuItem*>(PlayerScript::findText("スパム")->getParent())->activate();
    tapButton("b_report");
    runSeconds(1);
    CHECK(shows("second"));

    Label* draft = Label::createWithSystemFont("mine", "", 20);
    comments->setCommentLabel(draft);
    comments->sendComment();
    // A second call while the first is under way must not send the comment twice.
    comments->sendComment();
    // What is written before the answer arrives belongs to the next comment, so the answer must
    // not clear it.
    draft->setString("the next one");
    settle();
    CHECK(draft->getString() == "the next one");
    CHECK(getServerLog("postcomment.qvx").size() == 1);
    CHECK(getServerLog("sendgood.qvx").at(0).dump().c_str() == doctest::Contains("5000000001"));
    CHECK(getServerLog("notify.qvx").at(0)["parameters"]["reason"].string_value() == "3");
    CHECK(countDialogs() == 0); // though the server knows no such comment
    playData->clear();
}
