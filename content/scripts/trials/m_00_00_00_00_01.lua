-- The tour: shows and checks all that a script can call, also what no story needs. The developer's panel starts it.
cast "pok"

local function engine() return cClass.AdvEngine:share() end
local function picture(name) return "image/bg/adv/" .. name .. ".png" end
local function size(width, height) return { width = width, height = height } end
local function point(x, y) return { x = x, y = y } end
local function near(a, b) return math.abs(a - b) < 0.5 end
local function is_at(node, x, y) return near(node:getPosition().x, x) and near(node:getPosition().y, y) end

local shown = {}
local function show(node, x, y)
    node:setPosition(x, y)
    assert(engine():addChild(node, 2))
    shown[#shown + 1] = node
    return node
end

-- Says what is on show, waits for the tap, and clears the stage.
local function explain(text)
    tell(text)
    for _, node in ipairs(shown) do node:removeFromParent() end
    shown = {}
end

local function heart(x, y)
    local node = show(cFunc.createImage(picture("next"), 0, 0), x, y)
    node:setScale(3)
    return node
end

local function the_player()
    local player = cClass.ADVUserData:create()
    assert(player:getCoin() == 0 and player:getDia() == 0 and not player:isDownload())
    player:setDownload(true)
    assert(player:isDownload())
    player:setDownload(false)
    assert(player:getCallLuaFuncName() == "main")
    player:setCallLuaFuncName("tour")
    cClass.ADVUserData:deleter()
    assert(player:getCallLuaFuncName() == "tour" and not player:isReplayFlg() and not player:isFirstPlayFlg())
    player:setChoiceId(1)
    assert(player:getChoiceStatus(1) == 0 and player:getStoryStatus(1, false) == 0)
    cFunc.setIsTest(true)
    assert(cFunc.getIsTest() and cFunc.getPlatformType() == 2)
    cFunc.setIsTest(false)
    assert(cFunc.AP_MakePathCString(picture("next")):find("^/"))
    assert(cClass.__Double:new(1.5):clone():getValue() == cClass.__Double:create(1.5):getValue())
    assert(cFunc.getAdvEngine():DoLuaFile("script/none.luac") and engine():GetLuaError())
    explain(("ツアーのはじまり。\n%sさん、文字の速さは%d。\n%d年%d月%d日 %d:%02d"):format(player:getName(),
        player:getTextSpeed(), player:getYear() + 1900, player:getMonth(), player:getDay(), player:getHour(),
        player:getMinute()))
end

local function pictures()
    local sprites = cClass.ADVSpriteManager:create()
    sprites:loadCpk("image/adv_chara_01")
    sprites:loadTexture("emi_happy.png")
    sprites:loadSound("pok")
    sprites:loadPts("image/character/main/ruvo_b_001_001.pts")
    sprites:createTextureCache("") sprites:removeTextureCache("") sprites:loadEffect("") sprites:loadStill(1)
    sprites:onLoadImageEnd(cBase.array()) sprites:onLoadCharImageEnd(cBase.array()) sprites:allClear()

    local coords = cClass.CoordSystem
    local resolution = coords:getResolutionSize()
    coords:setResolutionSize(size(639, 960))
    assert(not coords:isHD())
    coords:setResolutionSize(size(640, 1136))
    coords:setWindowSize(coords:getWindowSize())
    assert(coords:isHD() and coords:getUIOriginPosX() == 0 and coords:getUIOriginPosY() == -284)
    local ground = cFunc.createBackGround(picture("library"))
    assert(is_at(ground, 0, 0))
    coords:setResolutionSize(resolution)

    local top_left = show(cBase.node(), 0, 1136)
    ground:setAnchorPoint(point(0, 1))
    top_left:addChild(ground)
    local title = cFunc.createTitle("")
    coords:setContentSize(title, 640, 120)
    coords:setPositionY(title, 120)
    top_left:addChild(title)
    local plate = cFunc.createWindow(picture("plate"), 0, 0)
    coords:setPosition(plate, point(0, -60))
    coords:setPositionX(plate, 320)
    top_left:addChild(plate)
    assert(is_at(title, 0, -120) and is_at(plate, 320, -60))
    show(sprites:createSprite("emi_happy.png"), 180, 640)
    show(cFunc.createImage("none.png", 200, 200), 400, 560)
    explain "背景、見出し、窓、絵。\nない絵は、名前のついた板になる。"
end

local function panels()
    local grid = cClass.CombineSprite:new()
    grid:initWithNormal(3, 1)
    for column = 0, 2 do grid:setSprite(column, 0, cFunc.createWindow(picture("next"), 0, 0)) end
    grid:setGridFlip(1, 0, false, true)
    grid:setSpriteEnd()
    assert(cClass.CoordSystem:getContentSize(grid).width == 3 * 34)
    grid:setContentSize(size(400, 32))
    grid:setOpacity(200)
    grid:setAnchorPoint(point(0.5, 0.5))
    assert(is_at(grid:getGridSprite(2, 0), 400 - 34, 0))
    show(grid, 320, 1040)
    cClass.CombineSprite:create(1, 1):initWithSize(3, 3, size(9, 9))

    local window = cClass.MyCCClippingNode:createWithSize(size(240, 240))
    local view = cFunc.createImage(picture("harbour"), 0, 0)
    view:setPosition(280, 240)
    window:addChild(view)
    show(window, 50, 940):setSkewX(8)
    window:setZOrder(3)
    assert(window:getSkewX() == 8 and window:getZOrder() == 3 and window:getAnchorPointInPoints().y == 240)
    assert(window:getStencilEX() and select("#", window:getPosition(0, 0)) == 0)

    local cut_out = cClass.MyCCClippingNode:new()
    assert(cut_out:init() and cut_out:initWithSize(size(1, 1)))
    cut_out:setContentSize(size(2, 2))
    cut_out:createTargetWithSize(size(2, 2))
    cut_out:setAnchorPoint(point(0, 0))
    cut_out:setStencilEX(cFunc.createImage(picture("pok_arms_calm"), 0, 0))
    cut_out:setAlphaThresholdEX(0.5)
    cut_out:setInvertedEX(false)
    cut_out:addChild(cFunc.createImage(picture("night_hill"), 0, 0))
    show(cut_out, 0, 0):setPosition(point(470, 700))
    cut_out:setScale(0.9) cut_out:setScaleX(0.8) cut_out:setScaleY(0.8) cut_out:setSkewY(0)
    cut_out:setPositionX(cut_out:getPositionX()) cut_out:setPositionY(cut_out:getPositionY())
    assert(not cut_out:isInvertedEX() and cut_out:getAlphaThresholdEX() == 0.5 and cut_out:getSkewY() == 0)
    assert(cut_out:getScale() == cut_out:getScaleX() and cut_out:getScaleY() < 0.9 and cut_out:getAnchorPoint().x == 0)
    assert(not cClass.MyCCClippingNode:create():getStencilEX())
    explain "のびる板と、切りぬき。"
end

local function letters()
    local x, printer = 60, cClass.CCStrPrint:create("<r>あか</r><g>みどり</g><b>あお</b>", "", 1, 0.03)
    printer:setWindowID(7)
    printer:registerStrPrintHandler(function(window, letter, flag)
        assert(window == 7 and flag == false)
        show(letter, x, 1000):setScale(1.5)
        x = x + 42
    end)
    printer:registerNewPageHandler(error) printer:registerWaitHandler(error)
    printer:registerNewLineHandler(cBase.handler(error))
    printer:changeStrPos(0)
    printer:setNewString("と<r>つづき</r>")
    printer:setPause(false)
    show(cBase.node(), 0, 0):run(printer)
    repeat wait_for(0) until printer:isDone()
    printer:unregisterScriptHandler()
    assert(not cClass.CCStrPrint:new():skipPrint() and cClass.CCStrPrint:create("", "", 1, 1, "g"))
    explain "一字ずつ、色をつけて。"
end

local function actions()
    local mover, shaker, waiter = heart(100, 900), heart(320, 800), heart(540, 900)
    mover:run(cClass.CCMoveByFlexible:create(0.5, point(100, 0)))
    mover:run(cClass.CCMoveByFlexible:create(0.5, point(0, 50)))
    shaker:run(cClass.CCShake:new(0.5, 20, 10, 0.05))

    local calls, last = 0, 0
    local wait = cClass.CCWaitAction:new(1)
    assert(wait:initWithDuration(-1))
    local once = cClass.CCCallFuncLuaInstant:new(cBase.handler(function() calls = calls + 1 end))
    once:setArray(cBase.array(mover))
    waiter:run(cBase.sequence(wait, once))
    local always = cClass.CCCallFuncLuaInterval:create(cBase.handler(function(part) last = part end), 0.5)
    waiter:run(always)

    local scenery = show(cBase.node(), 0, 0)
    local star = cFunc.createImage(picture("next"), 0, 0)
    star:setPosition(900, 900)
    scenery:addChild(star)
    scenery:run(cClass.CCMoveLookAt:create(star, 0.5, 0, 0))

    cFunc.nodeAllPause(mover)
    wait_for(0.2)
    assert(is_at(mover, 100, 900))
    cFunc.nodeAllResume(mover)
    cFunc.setSheduleSpeed(2)                   -- the end of the story sets it back
    wait_for(1)
    assert(is_at(mover, 200, 950) and is_at(shaker, 320, 800) and is_at(scenery, 320 - 900, 568 - 900))
    assert(calls == 0 and last == 1)
    wait:setEnd()
    local follow = cClass.CCMyFollow:create(star, { x = 0, y = 0, width = 1, height = 1 })
    scenery:run(follow)
    star:setPosition(0, 0)
    follow:step(0)
    assert(is_at(scenery, 320, 568))
    shaker:run(cClass.CCShake:create())
    wait_for(0.3)
    once:update(1) once:unregisterScriptHandler() once:update(1)
    always:update(0.5) always:unregisterScriptHandler() always:update(0)
    assert(calls == 2 and once:isDone() and last == 0.5)
    for _, unset in ipairs({ cClass.CCMoveLookAt:new(), cClass.CCMoveByFlexible:new(),
                             cClass.CCCallFuncLuaInterval:new(0), cClass.CCWaitAction:create(0) }) do
        waiter:run(unset)
    end
    explain "うごく、ゆれる、まつ、おいかける。"
end

local function buttons()
    local items = { cClass.CCMyMenuImage:create("panel_normal_w.png", "panel_normal_p.png", "") }
    for _, id in ipairs({ 15, 16, 24 }) do items[#items + 1] = cClass.CCMyMenuImage:createSelect(id) end
    for i, item in ipairs(items) do
        item:setName("sample")
        item:setPosition(0, -150 * i)
    end
    assert(not cClass.CCMyMenuImage:createSelect(1))
    show(cClass.CCMyMenu:createWithArray(cBase.array(unpack(items))), 320, 1150):setTouchPriority(0)
    explain "答えのボタン。\n好きな絵、LOVE、RUVO、おくりもの。"
end

local function sounds()
    local audio = cClass.ADVAudioManager:create()
    audio:playBgm(3, false, 1) audio:pauseBgm(1) audio:resumeBgm(1) audio:bgmFadeOut(1, 1) audio:stopBgm(1)
    audio:playUISe(2) audio:playSe("se_rain") audio:stopSe("se_rain", true)
    audio:loadVoice("pok") audio:playVoice("pok_laugh")
    cClass.ADVAudioManager:deleter()
    assert(audio:isPlayVoice())
    explain "音楽、効果音、声。"
    audio:stopVoice() audio:stopAll()
end

local function layers()
    local avatar = show(cClass.ADVPlayer:create(), 0, 0)
    avatar:preparationAvatar() avatar:setExpression(1)
    show(cClass.AdvReplayLayer:create(), 0, 0):setPageNumber(1)
    local still = show(cClass.ADVStillLayer:create(), 0, 0)
    still:setStillId(3)
    still:onNextStep()
    local confetti = show(cClass.AdvFlashMotionLayer:create(), 0, 1136)
    confetti:createActor("advef_kamihubuki/advef_kamihubuki", "advef_kamihubuki/advef_kamihubuki")
    confetti:play(true)
    wait_for(1.5)
    explain "スチルと、エフェクト。"
    confetti:stop()
end

function scenario()
    place "road"
    for _, station in ipairs({ the_player, pictures, panels, letters, actions, buttons, sounds, layers }) do
        station()
    end
    pok.happy "ツアーは、おしまいリン！"
    cClass.ADVSpriteManager:deleter()
    engine():stopLua()
end
