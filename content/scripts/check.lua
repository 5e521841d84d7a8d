-- Plays every story without a game: luajit check.lua PACKAGE CUES STORY...
-- A stand-in for the engine knows the calls that stories may use, and which pictures and cues there are.
-- Each story is played once with the first and once with the last answer of every choice.

local package_folder, cues = arg[1], {}
for cue in arg[2]:gmatch("%S+") do cues[cue] = true end

local function fail(...) error(table.concat({ ... }), 0) end

local function strict(name, methods)
    return setmetatable(methods, { __index = function(_, key) fail(name, " has no ", tostring(key)) end })
end

local answers, letters, lines, last_y, finished
local function nothing() end

local function node()
    return strict("node", { setPosition = nothing, addChild = nothing, removeFromParent = nothing, setVisible = nothing,
                            setOpacity = nothing, setScale = nothing, setAnchorPoint = nothing, run = nothing,
                            stopActions = nothing })
end

local function printer(_, text, _, _, pace)
    assert(type(pace) == "number")
    local handler, printed = nil, false
    if text == "" then fail("an empty page never ends") end
    return strict("CCStrPrint", {
        registerStrPrintHandler = function(_, f) handler = f end,
        isDone = function() return printed end,
        step = nothing,
        skipPrint = function()
            for sign in text:gmatch("[%z\1-\127\194-\244][\128-\191]*") do
                local letter = node()
                letter.wide = #sign == 1 and 14 or 28
                letter.setPosition = function(_, x, y)
                    if y ~= last_y then lines, last_y = lines + 1, y end
                    if x + letter.wide > 606 then fail("a line is too long: ", text) end
                end
                handler(0, letter, false)
            end
            if lines > 4 then fail("more than four lines: ", text) end
            printed = true
        end,
    })
end

local function image(path)
    local file = io.open(package_folder .. "/" .. path)
    if not file then fail("no picture ", path) end
    file:close()
    return node()
end

local engine = strict("AdvEngine", {
    addChild = nothing, getCurrScene = node, GetLuaError = nothing,
    DoLuaFile = function(_, path)
        local chunk, text = loadfile(path)
        if not chunk then fail(text) end
        chunk()
        return true
    end,
})
local player = strict("ADVUserData", {
    getName = function() return "ミレミレミレ" end, getTextSpeed = function() return 2 end, setKeepScreen = nothing,
    setChoiceId = nothing, getChoiceStatus = function(_, id) return answers == "last" and id % 2 == 0 and 1 or 0 end,
})
local audio = strict("ADVAudioManager", {
    playBgm = function(_, number) if number < 1 or number > 36 then fail("no music ", number) end end,
    playSe = function(_, cue) if not cues[cue] then fail("no cue ", cue) end end,
    playVoice = function(_, cue) if not cues[cue] then fail("no cue ", cue) end end,
    bgmFadeOut = nothing, loadVoice = nothing, stopVoice = nothing,
})
local function shared(object) return { share = function() return object end } end
cClass = strict("cClass", {
    AdvEngine = shared(engine), ADVUserData = shared(player), ADVAudioManager = shared(audio),
    ADVSpriteManager = shared(strict("ADVSpriteManager", { loadSound = nothing })),
    CCStrPrint = { create = printer }, CCShake = { create = nothing },
    ADVStillLayer = { create = function()
        local still = node()
        still.setStillId = nothing
        return still
    end },
    CCMyMenuImage = { createSelect = function(_, id)
        local item = node()
        item.onTap = function(_, f) answers.offered[#answers.offered + 1] = f end
        return item
    end },
    CCMyMenu = { createWithItem = node },
    CoordSystem = { getContentSize = function(_, letter) return { width = letter.wide, height = 28 } end },
})
cFunc = strict("cFunc", { createImage = image })
cBase = strict("cBase", { fadeTo = nothing, moveTo = nothing, onTouch = function(_, f) answers.tap = f end })

dofile("common/ExplicitGlobals.lua")
assert(dofile("common/AdvMain.lua") == true and advInit(320, 480))

local function play(story, choice)
    answers = { offered = {} }
    assert(advLoad(story))
    if mainStartCheck() ~= true then fail("the story does not start") end
    userLoadResource()
    advStart()
    for _ = 1, 20000 do
        lines, last_y = 0, nil
        answers.tap("began", 0, 0)
        if #answers.offered > 0 then
            answers.offered[choice == "first" and 1 or #answers.offered]()
            answers.offered = {}
        end
        if advUpdate(1) then
            if advEndStatus() then fail("the end does not count") end
            return advEnd()
        end
    end
    fail("no end")
end

local broken = false
for i = 3, #arg do
    for _, choice in ipairs({ "first", "last" }) do
        local ok, text = pcall(play, arg[i], choice)
        if not ok then
            io.stderr:write(arg[i], ": ", tostring(text), "\n")
            broken = true
            break
        end
    end
end
os.exit(broken and 1 or 0)
