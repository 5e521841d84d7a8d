/*
 * Drives the story engine through Lua: loading enciphered chunks, calls and events in both
 * directions, the limits put on scripts, extreme arguments, errors and stops. Most tests share a
 * fixture that loads the prologue and then overwrites its global functions with small ones of
 * their own. Conditions are mostly written in Lua and come back as the result of executeString,
 * while errors() tells what the scripts have logged.
 */
#include "adv/adv_sprite_manager.h"
#include "adv/adv_user_data.h"
#include "adv/script/adv_engine_impl.h"
#include "adv/script/xxtea.h"
#include "engine/base/census.h"
#include "engine/files/files.h"
#include "resource/event_names.h"
#include "resource/sprite_frame_cache_manager.h"
#include "tests/adv/story_game.h"

#include <lua.hpp>

#include <filesystem>

namespace {

using doctest::Contains;

// The prologue is loaded, and its functions can be replaced.
struct LoadedStory : StoryGame {
    LoadedStory() {
        REQUIRE(engine()->initialize("script/Story/adv_prologue.luac"));
        engine()->setEndEventName(Events::kAdvEnd);
        Stage::listen(
            Events::kAdvEnd, [this](bool status) { ends.push_back(status); }, 1, stage.get());
    }
    // This body runs before the members are destroyed, so an end that the stop posts still finds
    // the list alive.
    ~LoadedStory() { engine()->stopLua(); }
    // A returned true comes back as 1, which is why conditions that could yield an object end in
    // "and true".
    static int run(const std::string& code) { return engine()->executeString(code.c_str()); }

    std::vector<bool> ends; // their status
};

const std::string kKey = "0123456789abcdef";
const std::string kReturnTrue = "\x87\xbe\x9e\x0d\xe9\xf3\x82\x0e\xc0\x90\x2c\xbd\x1c\x42\xea\x54"; // under that key

} // namespace

TEST_CASE("an enciphered chunk runs; a damaged one, or one under another key, is a load error") {
    // A file without the sign loads as plain text even though a key is set. The enciphered chunk
    // has 16 bytes; cutting off 1, 4 or 12 leaves 15, 12 and 4. The first is no whole number of
    // XXTEA's four-byte words, the second is whole but damaged, and the third is below the two
    // words that the cipher needs.
    const struct {
        std::string key, file;
        bool loads;
    } kCases[] = {
        {kKey, "XXTEA" + kReturnTrue, true},
        {kKey, "return true", true},
        {"fedcba9876543210", "XXTEA" + kReturnTrue, false},
        {"", "XXTEA" + kReturnTrue, false},
        {kKey, "XXTEA" + kReturnTrue.substr(1), false},
        {kKey, "XXTEA" + kReturnTrue.substr(4), false},
        {kKey, "XXTEA" + kReturnTrue.substr(12), false},
        {kKey, "XXTEA", false},
    };
    CHECK(decipherXXTEA(kReturnTrue, kKey) == "return true\n");
    // Closes the state even when a REQUIRE below throws.
    const std::unique_ptr<lua_State, void (*)(lua_State*)> state(luaL_newstate(), lua_close);
    for (const auto& [key, file, loads] : kCases) {
        CAPTURE(file.size());
        LuaHelper helper;
        helper.setXXTEAKeyAndSign(key, "XXTEA");
        REQUIRE((helper.luaLoadBuffer(state.get(), file, "chunk") == LUA_OK) == loads);
        // The call replaces the chunk by its one result, so -1 is this case's value whatever lies
        // below it.
        if (loads) CHECK((lua_pcall(state.get(), 0, 1, 0) == LUA_OK && lua_toboolean(state.get(), -1)));
    }
}

TEST_CASE_FIXTURE(LoadedStory, "calls carry values both ways, and tell what went wrong") {
    LuaHelper& lua = *engine()->getLuaHelper();
    // Level 0 keeps Lua from putting a position in front of the message, so the letter follows the
    // prefix directly.
    run("function echo(...) return ... end  function fail() error(('あ'):rep(1000), 0) end");
    LuaFuncParam arguments, results;
    arguments.Number(1.5).String("a").Bool(true);
    // Four results are asked for though echo hands back three; the missing one is filled with nil.
    REQUIRE(lua.CallFunc("echo", &results, 4, &arguments));
    CHECK(results.GetNumber(0) == 1.5);
    CHECK(std::string(results.GetString(1)) == "a");
    CHECK(results.GetBool(2));
    CHECK(results.IsNil(3));
    // A number isn't turned into text on request: the answer is null.
    CHECK_FALSE(results.GetString(0));

    // Three items are there already, and twenty more run into the limit, where the count has to
    // stop.
    for (int i = 0; i < 20; ++i) arguments.Nil();
    CHECK(arguments.GetCount() == LuaFuncParam::kMostItems);

    CHECK_FALSE(lua.CallFunc("absent", &results, 1));
    CHECK(lua.GetErr() == "calling function<absent> : the function not found");
    // A failed call empties the results, so the four of the earlier call can't be taken for its
    // own.
    CHECK(results.GetCount() == 0);
    CHECK_FALSE(lua.CallFunc("fail"));
    CHECK(lua.GetErr().starts_with("calling function<fail> : SCRIPT RUNTIME ERROR : あ"));
    // The message has 3000 bytes, three for each letter. Where it is cut to fit the limit, the cut
    // must fall between letters, or the text would end in broken UTF-8.
    CHECK(lua.GetErr().ends_with("あ"));
    CHECK(lua.GetErr().size() <= LuaHelper::kLongestErrorText);

    // An absent file counts as a success that yields nil, unlike an absent function.
    CHECK(lua.DoFile("script/absent.luac", &results, 1));
    CHECK(results.IsNil(0));
}

TEST_CASE_FIXTURE(LoadedStory, "keys and interruptions reach the script's functions") {
    run("heard = '' function keyDownFunc(key) heard = heard .. '+' .. key end "
        "function keyUpFunc(key) heard = heard .. '-' .. key end "
        "function setInterruptFunction(first, second) heard = heard .. first .. second end");
    const RefPtr<AdvEngineImpl> node = AdvEngineImpl::create(engine());
    // EventOther has no function in the script and must leave no trace, so three events give
    // '+A-A'.
    for (const char* name : {"EventKeyDown", "EventOther", "EventKeyUp"}) {
        node->callEvent(NamedEvent::create(name, "A"));
    }
    node->shutDown();
    // The interruption goes through the engine and not the node, so it arrives although the node
    // is shut down.
    engine()->callFunctionInterrupt("x", "y");
    CHECK(run("return heard == '+A-Axy'") == 1);
}

TEST_CASE_FIXTURE(LoadedStory, "a handler gets the arguments of its kind of event") {
    // describe makes a table into '{1 2}' and an engine object into 'object', so that one string
    // shows the number, order and kinds of the arguments. Since ipairs ends at the first nil, a
    // nil argument would cut the list short and be noticed.
    run("heard = {} "
        "function describe(value) return type(value) == 'table' and '{' .. table.concat(value, ' ') .. '}' "
        "or type(value) == 'userdata' and 'object' or tostring(value) end "
        "function handler(...) heard = {} for i, value in ipairs({...}) do heard[i] = describe(value) end end");
    lua_State* state = engine()->getLuaHelper()->GetLua();
    lua_getglobal(state, "handler");
    // The handler's number stands for the function from here on, so the copy on the stack can be
    // popped.
    const int handler = LuaStack::addScriptHandler(state, lua_gettop(state));
    lua_pop(state, 1);

    using Kind = ScriptEvent::Kind;
    const std::pair<Kind, std::string> kCases[] = {
        {Kind::KEY, "name"},         {Kind::MENU_CLICK, "7 object"}, {Kind::CALL, "object"},
        {Kind::SCHEDULE, "1 2"},     {Kind::TOUCH, "name 1 2 7"},    {Kind::TOUCHES, "name {1 2}"},
        {Kind::CONTROL, "object 7"}, {Kind::COMMON, "name object"},
    };
    for (const auto& [kind, arguments] : kCases) {
        CAPTURE(arguments);
        // The event carries the same fields in all the cases, and its kind alone decides which are
        // passed on: TOUCH gives the name, the point and the 7, MENU_CLICK the 7 and the node.
        ScriptEvent event{kind, handler, "name", Node::create(), 7, {1, 2}};
        engine()->sendEvent(&event);
        CHECK(run("return table.concat(heard, ' ') == '" + arguments + "'") == 1);
    }

    // Both numbers lead to the same function, yet removing one must not take the other with it.
    // The event sent to the removed number has to go nowhere, or heard[1] would be 'removed'.
    const int second = engine()->reallocateScriptHandler(handler);
    engine()->removeScriptHandler(handler);
    engine()->executeEvent(second, "kept");
    engine()->executeEvent(handler, "removed");
    CHECK(run("return heard[1] == 'kept'") == 1);
}

TEST_CASE_FIXTURE(LoadedStory, "scripts can't reach the machine") {
    // The load mode is ignored: with 'b', which in plain Lua admits byte code alone, text still
    // loads and the output of string.dump does not. Lua runs byte code without verifying it, so
    // none may come from a script. A metatable that reads as a string is hidden behind
    // __metatable, which keeps its functions out of reach.
    for (const char* holds : {
             "not (os or io or ffi or jit or package or require or module or dofile or loadfile or newproxy or tolua)",
             "debug.traceback and debug.getinfo and not (debug.sethook or debug.getregistry or debug.setmetatable)",
             "loadstring('return 1')() == 1 and load('return x', 'n', 'b', {x = 2})() == 2",
             "load(coroutine.wrap(function() coroutine.yield('return ') coroutine.yield('3') end))() == 3",
             "not loadstring(string.dump(function() end)) and not load(string.dump(function() end), 'n', 'b')",
             "type(getmetatable(cBase.node())) == 'string' and not cClass.CCShake.__gc and not cClass.CCShake.__call",
         }) {
        CAPTURE(holds);
        CHECK(run(std::string("return ") + "(" + holds + ") and true") == 1);
    }
    CHECK(errors() == "");
}

TEST_CASE_FIXTURE(LoadedStory, "scripts can name only the game's own files") {
    // The detour turns 'adv/next.png' into 'adv/../adv/next.png', which leads to the very same
    // file. Its refusal therefore rests on how the path is written, not on what is there.
    run("sprites, picture = cClass.ADVSpriteManager:share(), 'image/bg/adv/next.png' "
        "full = cFunc.AP_MakePathCString(picture) detour = full:gsub('/next', '/../adv/next')");
    CHECK(run("return sprites:createSprite(picture) and sprites:createSprite(full) and true") == 1);
    for (const char* refused : {
             "sprites:createSprite(detour)",
             "sprites:createSprite('/.' .. full)",
             "cClass.CCMyMenuImage:create(picture, detour, '')",
             "pcall(cFunc.createImage, detour, 1, 1)",
             "pcall(cFunc.AP_MakePathCString, '../../etc/passwd')",
             "sprites:loadSound('../../elsewhere')",
         }) {
        CAPTURE(refused);
        // Some functions raise an error instead of returning nothing; pcall makes that a false,
        // which counts as refused just the same.
        CHECK(run(std::string("return not ") + refused) == 1);
    }
    // A refused name must not be queued for download either.
    CHECK(ADVSpriteManager::share()->getDownloadList().empty());
    CHECK(errors() == "");
}

TEST_CASE_FIXTURE(LoadedStory, "every function of the modules survives extreme arguments") {
    const HeldSheet sheet("image/ui/adv.plist");
    ADVUserData::share()->setReplayFlg(true);
    const ByteBuffer script = Files::get().read(std::filesystem::absolute("tests/adv/extreme_calls.lua"));
    // The 1 proves that the script ran through to its last line and so defined its functions.
    REQUIRE(run(std::string(script.text()) + " return true") == 1);
    int rounds = 0;
    // The script itself decides how many rounds there are; any result but 1 ends them.
    for (; run("return nextRound()") == 1; ++rounds) {
        runFrames(2);
        // The touch in the middle of the window reaches whatever the round has put there, so
        // handlers made from extreme arguments get called too.
        Director::getInstance()->touchDown(0, Vec2(320, 568));
        Director::getInstance()->touchUp(0);
        runFrames();
        stage->removeAllChildren();
        // Other messages are allowed here, since odd arguments may well be complained about; a Lua
        // error is not.
        CHECK(errors().c_str() != Contains("Lua_Error"));
    }
    // Without this a script that stops at once would pass with nothing tried.
    CHECK(rounds > 0);
    ADVUserData::share()->clear();
}

TEST_CASE_FIXTURE(LoadedStory, "nothing that a script hands in brings the game down") {
    const HeldSheet sheet("image/ui/adv.plist");
    // Refusals show as nil or false, and values out of range are ignored: a grid of 3 by 1 has
    // columns 0 to 2, so 3 and -1 lie just outside. A node can't come under itself or its own
    // child, as a ring of parents would have no end. An action already in use can't be given to a
    // second owner, and a position that is no number becomes 0.
    for (
        const char* code : {
            "assert(select('#', cClass.CCStrPrint:create('a', '', 1)) == 0)",
            "assert(not cBase.Node.addChild(cBase.node(), cBase.wait(1)) and not cClass.CCStrPrint.skipPrint(a))",
            "assert(not a:addChild(a) and a:addChild(b) and not a:addChild(b) and not b:addChild(a))",
            "assert(e:addChild(a) and not e:addChild(a) and not b:addChild(e:getCurrScene()))",
            "e:getCurrScene():removeFromParent() assert(not e:addChild(e:getCurrScene()))",
            "local c = cClass.MyCCClippingNode:create() c:setStencilEX(c) c:setStencilEX(a) assert(not a:addChild(c)) "
            "e:addChild(c)",
            "assert(not cClass.CombineSprite:create(0, 3) and not cClass.CombineSprite:create(3, 128))",
            "local g = cClass.CombineSprite:create(3, 1) g:setSprite(3, 0, 'puw_l.png') g:setSprite(-1, 0, 'puw_l.png') "
            "g:setGridFlip(9, 9, true, true) g:setSpriteEnd() assert(not g:getGridSprite(0, 1e99))",
            "a:setPosition(0 / 0, 1 / 0) assert(a:getPosition().x == 0)",
            "local m = cBase.moveTo(0, 1, 1) assert(not cBase.together(m, m)) e:addChild(a) "
            "a:run(cBase.sequence(cBase.wait(0), m)) a:run(m) assert(not cBase.sequence(m))",
            "cClass.CCMyFollow:create(a):step(1)",
            "local s = cClass.ADVAudioManager:share() s:playBgm(1, true, 2) s:stopBgm(-1) s:bgmFadeOut(9, 1)",
            "assert(select(2, pcall(cFunc.createTitle)) == \"#ferror in function 'createTitle'.\")",
            "assert(select(2, pcall(cClass.ADVAudioManager.stopBgm)) == \"invalid 'self' in function 'stopBgm'\")",
        }) {
        CAPTURE(code);
        // A failed assert keeps the chunk from reaching its return, so the result isn't 1.
        CHECK(run(std::string("local e, a, b = cClass.AdvEngine:share(), cBase.node(), cBase.node() ") + code +
                  " return true") == 1);
        // A bad tree or action may do its harm only when it is updated or drawn, hence the frames.
        runFrames(3);
        CHECK(errors() == "");
    }

    // The variable is declared before it is assigned, so that the handler sees the local one and
    // can call its own action again. Each round passes through C++, and the nesting has to end in
    // a script error before the native stack runs out.
    run("local call call = cClass.CCCallFuncLuaInstant:create(cBase.handler(function() call:update(1) end)) "
        "call:update(1)");
    CHECK(errors().c_str() == Contains("nested too deeply"));
}

TEST_CASE_FIXTURE(LoadedStory, "endless recursion is a script error, whichever way it takes") {
    // The first way fills Lua's own stack. The others go down through coroutines or through
    // library functions that call back into the script, where it is the depth of nested calls that
    // must be limited.
    for (const char* body :
         {"f()", "coroutine.wrap(f)()", "('a'):gsub('a', f)", "load(f)", "print(setmetatable({}, {__tostring = f}))"}) {
        CAPTURE(body);
        // A local function is visible within its own body, which a local variable holding a
        // function would not be.
        run(std::string("local function f() ") + body + " end f()");
        CHECK(errors().c_str() == Contains("stack overflow"));
    }
}

TEST_CASE_FIXTURE(LoadedStory, "an error ends the story three frames later, like any end") {
    run("updates = 0  function advUpdate() updates = updates + 1 error('broken') end  function advEndStatus() end");
    engine()->startAdv();
    // The error falls in the first frame, and the end comes with the fourth. Its status is false,
    // and advUpdate isn't called again in between.
    runFrames(3);
    CHECK(ends.empty());
    runFrames(1);
    CHECK(ends == std::vector{false});
    CHECK(run("return updates") == 1);
    CHECK(errors().c_str() == Contains("[Lua_Error] calling function<advUpdate> : SCRIPT RUNTIME ERROR"));
    // A stop after the end must not report the end a second time.
    engine()->stopLua();
    CHECK(ends.size() == 1);
}

TEST_CASE_FIXTURE(LoadedStory, "a load that fails is tried once more after a reload") {
    run("function advLoad() return false, 'not now' end"); // the reload brings the true one back
    // Loading over a running story ends that story first, hence the one entry below.
    CHECK(engine()->initialize("script/Story/adv_prologue.luac"));
    CHECK(ends == std::vector{true}); // of the story before
    CHECK(errors() == "[Lua_Error] not now.\r\nReload OK__?\n");

    // A file that doesn't exist can't be helped by a reload, and the engine is left without a
    // story.
    CHECK_FALSE(engine()->initialize("script/Story/adv_absent.luac"));
    CHECK_FALSE(engine()->isRunning());
}

TEST_CASE_FIXTURE(LoadedStory, "a stop takes away what the script has made, however it comes") {
    runFrames();
    // Counts nodes that are alive anywhere, so one that has left the stage but is still held shows
    // up as well. The node and its touch handler below form such a ring, which removal from the
    // stage alone wouldn't undo.
    const int nodesBefore = Census::nodes;
    run(R"(function advStart()
               local node = cBase.node()
               cBase.onTouch(node, function() node:setVisible(false) end) -- each holds the other
               cClass.AdvEngine:share():addChild(node)
               cFunc.setSheduleSpeed(2)
               return true
           end
           function advUpdate() end)");
    engine()->startAdv();
    runFrames();
    REQUIRE(stage->getChildrenCount() == 1);

    // After 0.7 s the end is still to come and the frontmost child covers the middle of the
    // window. The 0.5 s that all the ways share then complete it.
    SUBCASE("by the notification, behind a fade") {
        NotificationCenter::getInstance()->postNotification(AdvEngineImpl::kStopNotification);
        runSeconds(0.7);
        CHECK(ends.empty());
        CHECK(stage->getChildren().back()->getBoundingBox().contains(Vec2(320, 568)));
    }
    SUBCASE("by the script") { run("function advUpdate() cClass.AdvEngine:share():stopLua() end"); }
    // The engine is deleted from within its own update, and the script goes on to make a node
    // afterwards; both must come through.
    SUBCASE("by the script deleting its own engine") {
        run("function advUpdate() cClass.AdvEngine:deleter() cBase.node() end");
    }
    runSeconds(0.5);
    CHECK(ends.size() == 1);
    engine(); // a deleted one comes back, with the node of its own that was counted
    CHECK(Census::nodes == nodesBefore);
    // The script had doubled the speed, which would otherwise stay with the rest of the game.
    CHECK(Director::getInstance()->getScheduler()->getTimeScale() == 1);
    CHECK(errors() == "");
}
