-- The stage of all stories: backgrounds, the cast, the text window and the answers.
--
-- A story is a file with a function `scenario`, written like a screenplay:
--
--     cast "emi pok"                       -- whose voices are heard; "" for none
--     function scenario()
--         place "garden"                   -- a picture of image/bg/adv/; `pan` comes down on it from the sky
--         change "garden_of_travels"       -- something there is different now; people and sounds stay
--         music(15)
--         sound "se_rain"                  -- in place of what is always heard there; until the next place or `quiet()`
--         tell "庭には、<r>朝つゆ</r>の匂いがした。"      -- <r>, <g> and <b> colour words
--         emi.happy "おはよう、{name}。"    -- a mood for this line; {name} is the heroine
--         someone "灯台もり".wistful "ほう。" -- one of the townsfolk, with a figure
--         voice "門番" "あぶない！"            -- heard, but not seen
--         stranger("銀の騎士", ash) "けがは。" -- Asher, who hasn't told his name yet
--         emi.sad()                        -- a mood alone, for what is told next: so he is there when asked
--         if ask(11, "手伝う", 12, "見ている") == 11 then ... end
--         if chose(15) then ... end        -- an answer given in an earlier story, if only on an earlier journey
--         if has_read(1010203) then ... end     -- an earlier story of this journey
--         effect "confetti"                -- or hearts, focus; smoke, out of which comes whoever is next
--         still(3) next_still() end_still()
--     end
--
-- `scenario` runs as a coroutine and yields commands; the game's own calls are made from `advUpdate`.

local HEIGHT = 1136
local LETTERS = 19                             -- of a line in the text window, which has four
local TEXT_X, TEXT_Y, LINE = 56, 900, 46       -- from the top left corner
local PACE = { 0.045, 0.02, 0.08 }             -- seconds a letter: normal, fast, slow
local FADE = 0.5                               -- seconds, from one picture of the whole screen to the next
local Z = { place = 0, hearts = 1, behind_counter = 2, counter = 3, raised_arms = 4, cast = 5, still = 6, effect = 7, window = 10, plate = 11,
            text = 12, comment = 15, comments = 20, answers = 30 }

Adv = {}                                       -- the story that plays, made anew by advLoad
mainStartCheck, scenario, resources = false, false, false

local function engine() return cClass.AdvEngine:share() end
local function player() return cClass.ADVUserData:share() end
local function audio() return cClass.ADVAudioManager:share() end
local function picture(name) return "image/bg/adv/" .. name .. ".png" end

-- Pictures ---------------------------------------------------------------------------------------------

local function put(node, x, y, z, parent)
    node:setPosition(x, HEIGHT - y)
    local holder = parent or engine()
    holder:addChild(node, z)
    return node
end

local function image(name, x, y, z, parent)
    return put(cFunc.createImage(picture(name), 100, 100), x, y, z, parent)
end

-- Answers a function that says whether it is over.
local function fade(node, from, to, seconds)
    local fading = cBase.fadeTo(seconds, to)
    node:setOpacity(from)
    node:run(fading)
    return function() return fading:isDone() end
end

-- A cream ground in a golden frame, of any size. One corner and two edges are mirrored for the others.
local function panel(width, height, x, y, z)
    local node = cClass.CombineSprite:createWithSize(3, 3, { width = width, height = height })
    for row = 0, 2 do
        for column = 0, 2 do
            local part = row == 1 and (column == 1 and "middle" or "side") or (column == 1 and "top" or "corner")
            node:setSprite(column, row, picture("window_" .. part), column == 2, row == 2)
        end
    end
    node:setSpriteEnd()
    node:setAnchorPoint({ x = 0.5, y = 0.5 })
    return put(node, x, y, z)
end

-- Movements --------------------------------------------------------------------------------------------

local function ease_in(part) return part ^ 2 end
local function ease_out(part) return 1 - (1 - part) ^ 3 end
local function spring(part) return 1 + 2.7 * (part - 1) ^ 3 + 1.7 * (part - 1) ^ 2 end      -- a little too far, and back

-- Calls change(part), with a part that grows from 0 to 1.
local function animate(node, seconds, ease, change)
    node:run(cClass.CCCallFuncLuaInterval:create(cBase.handler(function(part) change(ease(part)) end), seconds))
end

local function after(node, seconds, call)
    node:run(cBase.sequence(cBase.wait(seconds), cClass.CCCallFuncLuaInstant:create(cBase.handler(call))))
end

-- The cast ---------------------------------------------------------------------------------------------
-- An actor stands somewhere and is of some size. One of his bodies, and one of his heads behind its collar, move there
-- with his mood. Townsfolk have a single body, and their heads lie before it.

local CROWN_Y = 190                            -- of everyone, from the top of the screen
local COUNTER = { library = "library_counter", library_rain = "library_counter", library_night = "library_counter_night",
                  palace_front = "onlookers", palace_front_cheering = "onlookers" }
local RAISED_ARMS = { palace_front_cheering = "onlookers_cheering" }        -- over the onlookers at rest
local BEHIND_COUNTER = { osc = true, sep = true, oou = true }      -- librarian, prince and king; all others are before it
local COUNTER_Y, HEAD_AND_SHOULDERS = 722, 316 -- this much of him shows above it when he sleeps
local BODY_BELOW, HEAD_BELOW = 370, 175        -- the middles of the pictures below the crown
local MIDDLE, OFF_STAGE = 320, 900
local PAIR = { apart = 266, size = 0.82 }      -- raised hands just reach the edges of the screen
local ENTRANCE, BLINK, SMOKE_IS_THICK = 0.3, 0.07, 0.17      -- seconds
local EYES_STAY_OPEN = { 2, 5 }                -- seconds, in a calm face
local SILENT_PAGES = 2                         -- bring a face back to calm

local ARMS, VOICE = { --[[ARMS]] }, { --[[VOICES]] }    -- by mood; the build writes those of builder/heads.py here
local TOWNSFOLK = { --[[TOWNSFOLK]] }          -- looks by name, from builder/townsfolk.py
local IS_TOWNSFOLK = {}
for _, look in pairs(TOWNSFOLK) do IS_TOWNSFOLK[look] = true end
local IN_OTHER_CLOTHES = { asu = "ash", asd = "ash", asg = "ash", sem = "seo", sep = "seo", kat = "kai" }
local function person(look) return IN_OTHER_CLOTHES[look] or look end

local function words(text)
    local set = {}
    for word in text:gmatch("%S+") do set[word] = true end
    return set
end

-- Flowerpot, watch, book and spice jar stay at work: anywhere else a hand is needed, or would look strange with them.
local CARRIES_AT = {
    emi = words "mill_dawn tree_hill bean_balloon garden garden_of_travels lookout mill_strange_sky feet_in_the_bread",
    fin = words "clock_room clock_room_legs clock_room_stopped gear_city gear_city_at_three kettle_over_town",
    osc = words "library library_rain library_night",
    seo = words "spice_street spice_night spice_dawn spice_dawn_mask",
}

-- What a mood does to the whole figure. It never rises: its cut edge would show.
local POSTURE = { happy = { size = 1.03, sinks = 0 }, sad = { size = 1, sinks = 10 }, weeping = { size = 1, sinks = 10 } }
local UPRIGHT = { size = 1, sinks = 0 }

-- The light of a place on the cast: on the side that it falls on, and on the other one. Day leaves them as they are.
local DAY = { 0xFFFFFF, 0xFFFFFF }
local DAWN, DUSK = { 0xFFF4EA, 0xF8DDE6 }, { 0xFFE8D0, 0xECBAC4 }
local MOON, LAMPS, FIRE = { 0xF6ECFA, 0xBCA4CE }, { 0xFFEBD6, 0xCAA6C6 }, { 0xFFF1DA, 0xD8ACB6 }
local SNOW, SHADE, RAIN = { 0xFFFFFF, 0xE0DCF6 }, { 0xFFF9F4, 0xCAB4D4 }, { 0xF2EEF6, 0xD0C4DA }
local STORM = { 0xFBECE6, 0xB6A0CA }
local LIGHT = {
    mill_dawn = DAWN, road_dawn = DAWN, garden = DAWN, garden_of_travels = DAWN, spice_dawn = DAWN, spice_dawn_mask = DAWN,
    mill_strange_sky = DAWN, feet_in_the_bread = DAWN,
    road_dusk = DUSK, bottle_on_signpost = DUSK, mended_wagon = DUSK, lookout_dusk = DUSK, town_gate_dusk = DUSK, cape_dusk = DUSK, harbour_dusk = DUSK,
    village_dusk = DUSK,
    night_hill = MOON, snow_night = MOON, deck_night = MOON, harbour_night = MOON, canal = MOON, lamp_room = MOON,
    high_seat = MOON, clock_night = MOON, height_marks = MOON, height_marks_new = MOON,
    town_gate_night = LAMPS, gear_night = LAMPS, courtyard_night = LAMPS, palace_night = LAMPS, palace_feast = LAMPS,
    spice_night = LAMPS, masked_market = LAMPS, camp = LAMPS, library_night = LAMPS,
    wagon_night = LAMPS, wagon_snow_night = LAMPS, kettle_at_window = LAMPS, wagon_sea_night = LAMPS,
    palace_kitchen = FIRE, parlour = FIRE, hut = FIRE, banquet = FIRE, library = FIRE, library_rain = FIRE,
    gear_city = SNOW, gear_city_at_three = SNOW, gear_city_at_six = SNOW, gear_city_at_nine = SNOW,
    kettle_over_town = SNOW, gear_bridge = SNOW, broken_bridge = SNOW, snow_pass = SNOW, icefall = SNOW, belfry = SNOW,
    barracks = SNOW, barracks_cleared = SNOW, barracks_box = SNOW, barracks_ribbon = SNOW, courtyard = SNOW, courtyard_mirrored_sun = SNOW,
    treasury = SHADE, fort_room = SHADE, clock_room = SHADE, clock_room_legs = SHADE, clock_room_stopped = SHADE,
    height_marks_by_day = SHADE, height_marks_of_two = SHADE,
    castle = { 0xFFF2F2, 0xF0DCEA },
    rainy_street = RAIN, storm = STORM,
}
local LIT_FROM_THE_RIGHT = "lookout_dusk cape_dusk night_hill deck_night canal lamp_room high_seat " ..
    "clock_night height_marks height_marks_new gear_night wagon_night wagon_snow_night kettle_at_window wagon_sea_night " ..
    "camp palace_kitchen parlour hut library library_rain library_night"
for name in LIT_FROM_THE_RIGHT:gmatch("%S+") do LIGHT[name] = { LIGHT[name][2], LIGHT[name][1] } end

local function is_behind_counter(look) return BEHIND_COUNTER[look] and COUNTER[Adv.place_name] end

-- Puts a picture of the actor in the place of the one before.
local function show_part(actor, part, name, below, z)
    if actor[part] then actor[part]:removeFromParent() end
    local node = cFunc.createLitImage(picture(name), unpack(LIGHT[Adv.place_name] or DAY))
    node:setPosition(0, -below)
    actor.figure:addChild(node, z)
    actor[part] = node
end

local function show_head(actor, mood)
    show_part(actor, "head", actor.look .. "_" .. mood, HEAD_BELOW, IS_TOWNSFOLK[actor.look] and 2 or 0)
end

-- It ends with the head that it waits on: whoever changes his mood blinks no more.
local function keep_blinking(actor)
    after(actor.head, math.random(unpack(EYES_STAY_OPEN)), function()
        show_head(actor, "blink")
        after(actor.head, BLINK, function()
            show_head(actor, "calm")
            keep_blinking(actor)
        end)
    end)
end

-- Whoever falls asleep away from a counter has a blanket around him. Pokkel has his wool.
local function cover(actor, mood)
    if mood == "asleep" and actor.look ~= "pok" and not is_behind_counter(actor.look) then
        show_part(actor, "blanket", "blanket", BODY_BELOW, 2)
    elseif actor.blanket then
        actor.blanket:removeFromParent()
        actor.blanket = nil
    end
end

local function body_of(look, mood)
    if IS_TOWNSFOLK[look] then return look .. "_arms_calm" end
    local workplaces = CARRIES_AT[person(look)]
    local is_away = workplaces and not workplaces[Adv.place_name]
    return look .. (is_away and "_empty_" or "_arms_") .. ARMS[mood]
end

local function show(actor, mood)
    show_head(actor, mood)
    cover(actor, mood)
    if mood == "calm" then keep_blinking(actor) end
    local body = body_of(actor.look, mood)
    if body == actor.shown_body then return end
    actor.shown_body = body
    show_part(actor, "body", body, BODY_BELOW, 1)
end

local function take_posture(actor, mood)
    local before, now = actor.posture, POSTURE[mood] or UPRIGHT
    actor.posture = now
    animate(actor.figure, 0.25, spring, function(part)
        actor.figure:setScale(before.size + (now.size - before.size) * part)
        actor.figure:setPosition(0, -before.sinks - (now.sinks - before.sinks) * part)
    end)
end

local function crown_of(actor, size)
    if actor.mood == "asleep" and is_behind_counter(actor.look) then return COUNTER_Y - HEAD_AND_SHOULDERS * size end
    return CROWN_Y
end

-- He sets out from where he is seen: he may still be on his way to another place.
local function go(actor, x, size, ease)
    local y = crown_of(actor, size)
    if actor.x == x and actor.y == y and actor.size == size then return end
    actor.x, actor.y, actor.size = x, y, size
    local from, from_size = actor.stand:getPosition(), actor.stand:getScale()
    animate(actor.stand, ENTRANCE, ease or ease_out, function(part)
        actor.stand:setPosition(from.x + (x - from.x) * part, from.y + (HEIGHT - y - from.y) * part)
        actor.stand:setScale(from_size + (size - from_size) * part)
    end)
end

-- Faces never fade through each other: the eyes shut for a moment, and open in the new mood.
local function set_mood(actor, mood)
    if actor.mood == mood then return end
    actor.mood = mood
    show_head(actor, "between")
    after(actor.head, BLINK, function() show(actor, mood) end)
    take_posture(actor, mood)
    go(actor, actor.x, actor.size)
end

-- Where somebody stands, and of what size: one in the middle, two side by side.
local function place_among(count, place)
    if count == 1 then return MIDDLE, 1 end
    return MIDDLE + (place - 1.5) * PAIR.apart, PAIR.size
end

local function arrange()
    for place, actor in ipairs(Adv.actors) do go(actor, place_among(#Adv.actors, place)) end
end

local function send_off(place)
    local actor = table.remove(Adv.actors, place)
    local is_left = actor.stand:getPosition().x < MIDDLE
    go(actor, is_left and MIDDLE - OFF_STAGE or MIDDLE + OFF_STAGE, actor.size, ease_in)
    after(actor.stand, ENTRANCE, function() actor.stand:removeFromParent() end)
end

local function actor_of(look)
    for place, actor in ipairs(Adv.actors) do
        if person(actor.look) == person(look) then return actor, place end
    end
end

-- Where the next one will stand. There is room for two.
local function place_of_next()
    local count = math.min(#Adv.actors + 1, 2)
    return place_among(count, count)
end

-- Whoever comes out of smoke is there as soon as it hides him.
local function come_out_of_smoke(actor)
    Adv.smoke = false
    actor.stand:setVisible(false)
    after(actor.stand, SMOKE_IS_THICK, function() actor.stand:setVisible(true) end)
end

-- Brings someone onto the stage. Who has been silent longest makes way.
local function enter(look, mood)
    local x, size = OFF_STAGE, 1
    if Adv.smoke then x, size = place_of_next() end
    if #Adv.actors == 2 then
        send_off(Adv.actors[1].seen < Adv.actors[2].seen and 1 or 2)
    end
    local actor = { look = look, mood = mood, posture = POSTURE[mood] or UPRIGHT, x = x, size = size }
    actor.y = crown_of(actor, size)
    local depth = is_behind_counter(look) and Z.behind_counter or Z.cast
    actor.stand, actor.figure = put(cBase.node(), x, actor.y, depth, Adv.stage), cBase.node()
    actor.stand:setScale(size)
    if Adv.smoke then come_out_of_smoke(actor) end
    actor.stand:addChild(actor.figure, 0)
    actor.figure:setScale(actor.posture.size)
    actor.figure:setPosition(0, -actor.posture.sinks)
    show(actor, mood)
    table.insert(Adv.actors, actor)
    arrange()
    return actor
end

-- Who speaks is calm unless the line names a mood. So is who has been silent for a while, but for a sleeper.
local function show_mood(look, mood, page)
    mood = mood or "calm"
    local actor = actor_of(look)
    if actor and actor.look ~= look then actor.look, actor.mood = look end     -- he changes his clothes
    if actor then set_mood(actor, mood) else actor = enter(look, mood) end
    actor.seen = page
end

local function calm_the_silent()
    for _, actor in ipairs(Adv.actors) do
        if Adv.pages - actor.seen >= SILENT_PAGES and actor.mood ~= "asleep" then set_mood(actor, "calm") end
    end
end

-- Text -------------------------------------------------------------------------------------------------

local SIGN = "[%z\1-\127\194-\244][\128-\191]*"

-- Its letters, and its colour tags in one piece each.
local function signs_of(text)
    local signs, at = {}, 1
    while at <= #text do
        local sign = text:match("^</?[rgb]>", at) or text:match("^" .. SIGN, at) or text:sub(at, at)
        signs[#signs + 1], at = sign, at + #sign
    end
    return signs
end

local function set_of(text)
    local set = {}
    for _, sign in ipairs(signs_of(text)) do set[sign] = true end
    return set
end

local NOT_FIRST, PAUSES = set_of("、。！？…」』）ーっゃゅょッャュョ　"), set_of("、。！？　")

-- The letter that begins the next line when the last one no longer fits: best of all one after a pause.
local function break_of(letters, line_start)
    local SHORTEST_LINE = 6
    for first = #letters, line_start + SHORTEST_LINE, -1 do
        if PAUSES[letters[first - 1]] and not NOT_FIRST[letters[first]] then return first end
    end
    local first = #letters
    while NOT_FIRST[letters[first]] and first > line_start + 1 do first = first - 1 end
    return first
end

-- The text without its line breaks, and the letters that begin a new line.
local function laid_out(text)
    local letters, breaks, width, line_start = {}, {}, 0, 1
    for _, sign in ipairs(signs_of(text)) do
        local wide = #sign == 1 and 0.5 or 1
        if sign == "\n" then
            breaks[#letters + 1], width, line_start = true, 0, #letters + 1
        elseif not sign:find("^<.+>$") then
            letters[#letters + 1] = sign
            width = width + wide
            if width > LETTERS then
                local first = break_of(letters, line_start)
                breaks[first], line_start = true, first
                width = 0
                for i = first, #letters do width = width + (#letters[i] == 1 and 0.5 or 1) end
            end
        end
    end
    return (text:gsub("\n", "")), breaks
end

-- A "<" in the heroine's name would count as a colour tag.
local function heroine()
    return (player():getName():gsub("<", "＜"))
end

local function with_name(text)
    return (text:gsub("{name}", heroine))
end

-- Writes a short text around the middle x, y of a node, smaller where there is less room.
local function write_on(node, text, x, y, room)
    local line, letters, width = cBase.node(), {}, 0
    local printer = cClass.CCStrPrint:create(text, "", 1, 0.01)
    printer:registerStrPrintHandler(function(_, letter) letters[#letters + 1] = letter end)
    printer:skipPrint()
    for _, letter in ipairs(letters) do width = width + cClass.CoordSystem:getContentSize(letter).width end
    local left = -width / 2
    for _, letter in ipairs(letters) do
        letter:setPosition(left, 14)
        line:addChild(letter, 0)
        left = left + cClass.CoordSystem:getContentSize(letter).width
    end
    line:setScale(math.min(1, room / width))
    line:setPosition(x, y)
    node:addChild(line, 5)
    return line
end

local function clear_text()
    for _, letter in ipairs(Adv.letters) do letter:removeFromParent() end
    Adv.letters = {}
end

local function show_name(name)
    if name == Adv.name then return end
    if Adv.name_line then Adv.name_line:removeFromParent() end
    Adv.name, Adv.name_line = name, nil
    Adv.plate:setVisible(name ~= nil)
    if name then Adv.name_line = write_on(Adv.plate, name, 144, 33, 244) end
end

-- The readers' comments --------------------------------------------------------------------------------

local function caption(parent, text, x, y, red, green, blue)
    local label = cBase.label(text, 22)
    label:setColor(red, green, blue)
    label:setPosition(x, y)
    parent:addChild(label)
    return label
end

-- In a story that is read again they fly over its pages.
local function open_comments()
    Adv.comments = cClass.AdvReplayLayer:create()
    engine():addChild(Adv.comments, Z.comments)
    Adv.comment_menu = put(cClass.CCMyMenu:createWithArray(cBase.array()), 0, HEIGHT, Z.comment)
end

local function comment_button(name, x, y, on_tap)
    local item = cBase.button(cFunc.createImage(picture(name), 100, 100))
    item:setName(name)
    item:onTap(on_tap)
    return put(item, x, y, Z.comment, Adv.comment_menu)
end

-- The row above the window, where the player writes one. What he has begun goes on from one window to the next.
local function new_comment_row()
    local SENT = 3                             -- the effect's number
    local begun = Adv.draft and Adv.draft:getString() or ""
    local field = comment_button("comment_field", 258, 798, function() Adv.comments:createCommentKeyboard() end)
    local send = comment_button("comment_send", 568, 798, function()
        audio():playUISe(SENT)
        Adv.comments:sendComment()
    end)
    caption(send, "送信", 60, 31, 255, 255, 255)
    Adv.hint = caption(field, "このページにコメントする", 246, 31, 150, 140, 160)
    Adv.draft = caption(field, begun, 246, 31, 27, 41, 120)
    Adv.comments:setCommentLabel(Adv.draft)
    return { field, send }
end

-- Pages ------------------------------------------------------------------------------------------------

-- It can't be seen before something is said.
local function open_page()
    Adv.letters, Adv.name, Adv.name_line = {}, nil, nil
    Adv.window = panel(628, 256, 320, 988, Z.window)
    Adv.plate = image("plate", 166, 866, Z.plate)
    Adv.next = image("next", 580, 1080, Z.text)
    Adv.comment_row = Adv.comments and new_comment_row() or {}
    for _, part in ipairs({ Adv.window, Adv.plate, Adv.next, unpack(Adv.comment_row) }) do part:setVisible(false) end
end

-- The line on which the story has the page that it is at: the same page has the same number after other answers.
local function page_number()
    local story = debug.getinfo(scenario, "S").source
    local level = 0
    repeat
        level = level + 1
        local caller = debug.getinfo(Adv.script, level, "Sl")
    until caller.source == story
    return debug.getinfo(Adv.script, level, "l").currentline
end

-- Prints a page letter by letter; a tap shows the rest, the next one turns the page.
local function print_page(text)
    clear_text()
    if Adv.comments then Adv.comments:setPageNumber(page_number()) end
    Adv.window:setVisible(true)
    for _, item in ipairs(Adv.comment_row) do item:setVisible(true) end
    Adv.next:setVisible(false)
    local letters, breaks = laid_out(with_name(text))
    local count, x, y = 0, TEXT_X, TEXT_Y
    local printer = cClass.CCStrPrint:create(letters, "", 1, PACE[player():getTextSpeed()] or PACE[1])
    printer:registerStrPrintHandler(function(_, letter)
        count = count + 1
        if breaks[count] then x, y = TEXT_X, y + LINE end
        Adv.letters[count] = put(letter, x, y, Z.text)
        x = x + cClass.CoordSystem:getContentSize(letter).width
    end)
    Adv.printer = printer
    return function(seconds, tapped)
        if printer:isDone() then
            Adv.next:setVisible(true)
            return tapped
        end
        if tapped then printer:skipPrint() else printer:step(seconds) end
    end
end

-- Commands ---------------------------------------------------------------------------------------------
-- Each answers a function that says, frame by frame, whether it is over, or nothing when it is done at once.

local commands = {}

local function wait(seconds)
    return function(passed)
        seconds = seconds - passed
        return seconds <= 0
    end
end

-- Sounds that go on by themselves, and the places that have them. A room without any is quiet.
local LASTING = {
    se_birds = "mill mill_dawn mill_strange_sky tree_hill capes_behind_tree brook caught_by_the_flock garden " ..
        "garden_of_travels seedling watering watering_on village village_wagon mended_wagon road road_dawn lookout " ..
        "known_back shapes_of_clouds",
    se_crickets = "village_dusk road_dusk lookout_dusk night_hill high_seat town_gate_night making_the_sign",
    se_brook = "fountain canal palace palace_night palace_feast",
    se_crowd = "plaza market town_gate town_gate_dusk sea_city spice_street spice_night masked_market palace_front " ..
        "palace_front_cheering compass_among_shells flying_sign giant_tuna among_barrels",
    se_sea = "harbour harbour_dusk harbour_night deck deck_before_town deck_night island grave_hill cape_dusk lamp_room " ..
        "hammock counting_stars under_his_cape on_her_lap wagon_by_sea wagon_sea_night",
    se_wind = "gear_city gear_city_at_three gear_city_at_six gear_city_at_nine gear_night gear_bridge broken_bridge " ..
        "kettle_over_town snow_pass snow_night snow_forest swords_in_snow red_cape wilted_flower icefall belfry " ..
        "wagon_in_snow wagon_snow_night",
    se_fire = "camp hut parlour palace_kitchen library library_night",
    se_rain = "rainy_street library_rain storm cocoa",
}
local SOUND_OF = {}
for cue, places in pairs(LASTING) do
    for name in places:gmatch("%S+") do SOUND_OF[name] = cue end
end

-- All fall silent, but for one that may go on.
local function hush(kept)
    local lasting = {}
    for _, cue in ipairs(Adv.lasting) do
        if cue == kept then lasting[1] = cue else audio():stopSe(cue, true) end
    end
    Adv.lasting, Adv.expected = lasting, nil
end

local function begin_sound(cue)
    if LASTING[cue] then
        if Adv.expected then hush(cue) end     -- also what went on from the place before
        Adv.lasting[#Adv.lasting + 1] = cue
    end
    audio():playSe(cue)
end

-- A place is heard from its first page on, unless the story has given it another sound by then.
local function hear_place()
    if Adv.expected then begin_sound(Adv.expected) end
end

local function clear_stage()
    for _, actor in ipairs(Adv.actors) do actor.stand:removeFromParent() end
    Adv.actors = {}
end

-- A counter, or the arms over it. The picture before goes only when the new one has come: nobody is seen through them.
local function show_front(layer, name)
    local before = Adv.fronts[layer]
    if name == (before and before.name) then return end
    Adv.fronts[layer] = name and { name = name, picture = image(name, 320, HEIGHT / 2, Z[layer], Adv.stage) }
    if name then fade(Adv.fronts[layer].picture, 0, 255, FADE) end
    if not before then return end
    if not name then fade(before.picture, 255, 0, FADE) end
    after(before.picture, FADE, function() before.picture:removeFromParent() end)
end

local function show_place(name)
    local before = Adv.place
    Adv.place, Adv.place_name = cFunc.createImage(picture(name), 100, 100), name
    put(Adv.place, 320, HEIGHT / 2, Z.place, Adv.stage)
    local over = fade(Adv.place, 0, 255, FADE)
    show_front("counter", COUNTER[name])
    show_front("raised_arms", RAISED_ARMS[name])
    return function()
        if not over() then return false end
        if before then before:removeFromParent() end
        return true
    end
end

-- The new stage comes over the one before, where everything stands still until it can no longer be seen. So does the
-- last page, which hides where the figures end; its buttons take no taps there, out of their menu.
local function change_stage(name)
    local before = Adv.stage
    for _, parts in ipairs({ { Adv.window, Adv.plate, Adv.next }, Adv.comment_row, Adv.letters }) do
        for _, node in ipairs(parts) do
            node:removeFromParent()
            before:addChild(node)
        end
    end
    cFunc.nodeAllPause(before)
    open_page()
    Adv.stage = put(cBase.node(), 0, HEIGHT, 0)
    Adv.actors, Adv.fronts, Adv.place, Adv.still = {}, {}, nil, nil
    local over = name and show_place(name) or wait(FADE)      -- a story may begin with a still
    return function(passed)
        if not over(passed) then return false end
        before:removeFromParent()
        return true
    end
end

function commands.place(name)
    hush(SOUND_OF[name])
    Adv.expected = SOUND_OF[name]
    return change_stage(name)
end

-- The last place alone stays behind the rewards.
function commands.close()
    if not Adv.place_name then return end
    local over = change_stage(Adv.place_name)
    for _, front in pairs(Adv.fronts) do front.picture:removeFromParent() end
    return over
end

-- Its light falls on those who are there, and what they carry may not belong there.
function commands.change(name)
    local over = show_place(name)
    for _, actor in ipairs(Adv.actors) do
        actor.shown_body = nil
        show(actor, actor.mood)
    end
    return over
end

-- The view comes down from the sky while it widens to the whole place. The story goes on meanwhile.
function commands.pan(name)
    local ZOOM, SECONDS = 1.5, 4
    local over = commands.place(name)
    local view = Adv.place
    view:setScale(ZOOM)
    view:setPosition(320, HEIGHT - HEIGHT * ZOOM / 2)
    local widen = cBase.handler(function(part) view:setScale(ZOOM - (ZOOM - 1) * part) end)
    view:run(cBase.together(cClass.CCCallFuncLuaInterval:create(widen, SECONDS),
                            cClass.CCMoveLookAt:create(view, SECONDS, 0, 0)))
    return over
end

function commands.say(name, look, mood, sheet, text)
    Adv.pages = Adv.pages + 1
    hear_place()
    if look then show_mood(look, mood, Adv.pages) end
    calm_the_silent()
    show_name(name and with_name(name))
    if sheet and mood and Adv.voices[sheet] then
        audio():stopVoice()
        audio():playVoice(sheet .. "_" .. VOICE[mood])
    end
    return print_page(text)
end

function commands.feel(look, mood) show_mood(look, mood, Adv.pages + 1) end

function commands.ask(...)
    local SPRINGS, STAYS = 0.25, 0.3           -- seconds
    local LOWEST, APART = 700, 112             -- three answers leave the mouth free
    local CHOSEN = 5                           -- the effect's number
    local answers, picked = { ... }, nil
    local menus = {}
    for i = 1, #answers, 2 do
        local id = answers[i]
        local item = cClass.CCMyMenuImage:createSelect(id)
        if item then
            write_on(item, answers[i + 1], 281, 62, 480)
            local menu = put(cClass.CCMyMenu:createWithItem(item), 320, LOWEST - APART * (#answers - 1 - i) / 2, Z.answers)
            menus[#menus + 1] = menu
            item:setScale(0)
            animate(item, SPRINGS, spring, function(part) item:setScale(part) end)
            item:onTap(function()
                if picked then return end
                picked = id
                audio():playUISe(CHOSEN)
                for _, other in ipairs(menus) do other:setVisible(other == menu) end
                animate(item, SPRINGS, spring, function(part) item:setScale(1 + 0.08 * part) end)
            end)
        end
    end
    if #menus == 0 then                        -- without records of the master data the first answer holds
        Adv.answer = answers[1]
        return
    end
    local over = wait(STAYS)
    return function(passed)
        if not picked or not over(passed) then return false end
        for _, menu in ipairs(menus) do menu:removeFromParent() end
        player():setChoiceId(picked)
        Adv.answer = picked
        return true
    end
end

function commands.leave(look)
    local _, place = actor_of(look)
    if not place then return end
    send_off(place)
    arrange()
end

-- People shake with the place. It is a little larger meanwhile, or its swinging would bare the edges of the screen.
function commands.shake()
    local SECONDS, ROOM = 0.5, 1.02
    Adv.stage:run(cClass.CCShake:create(SECONDS, 8, 5, 0.06))
    local views = { Adv.place }
    for _, front in pairs(Adv.fronts) do views[#views + 1] = front.picture end
    for _, view in ipairs(views) do
        view:setScale(ROOM)
        after(view, SECONDS, function() view:setScale(1) end)
    end
    return wait(SECONDS)
end

-- It lies over the place at which the story goes on, and over those who speak meanwhile.
function commands.still(id)
    local over = change_stage(Adv.place_name)
    Adv.still = cClass.ADVStillLayer:create()
    Adv.stage:addChild(Adv.still, Z.still)
    Adv.still:setStillId(id)
    fade(Adv.still, 0, 255, FADE)
    return over
end

function commands.nextStill() Adv.still:onNextStep() end

-- A place that follows at once comes over the still instead.
function commands.endStill()
    local still = Adv.still
    if not still then return end
    Adv.still = nil
    clear_stage()
    fade(still, 255, 0, FADE)
    after(still, FADE, function() still:removeFromParent() end)
end

local EFFECTS = { confetti = { "advef_kamihubuki", 4 }, hearts = { "advef_loveruvo", 3 },   -- and their seconds
                  focus = { "advef_syutyu", 1 }, smoke = { "advef_pokksmoke", 1 } }

function commands.effect(name)
    local file, seconds = unpack(EFFECTS[name])
    local layer = cClass.AdvFlashMotionLayer:create()
    if name == "hearts" then                   -- behind the cast; they go with the place, or with the still
        local holder = Adv.still or Adv.stage
        holder:addChild(layer, Z.hearts)
    else
        engine():addChild(layer, Z.effect)
    end
    layer:createActor(file .. "/" .. file, file .. "/" .. file)
    layer:play()
    if name == "smoke" then
        Adv.smoke = true
        layer:setPosition(place_of_next() - MIDDLE, HEIGHT)
    end
    after(layer, seconds, function() layer:removeFromParent() end)
end

commands.wait = wait
function commands.music(number) audio():playBgm(number, true, 0) end

function commands.quiet()
    audio():bgmFadeOut(0, 1)
    hush()
end

commands.sound = begin_sound

-- The words of a screenplay ----------------------------------------------------------------------------

local function command(name)
    return function(...) return coroutine.yield({ name, ... }) end
end

place, pan, change = command("place"), command("pan"), command("change")
ask, wait_for = command("ask"), command("wait")
shake, effect = command("shake"), command("effect")
music, quiet, sound = command("music"), command("quiet"), command("sound")
next_still, end_still = command("nextStill"), command("endStill")

function still(id)
    command("still")(id)
    wait_for(0.5)                              -- it is seen before anything is said
end

function chose(id) return player():getChoiceStatus(id) == 1 end
function has_read(story) return player():getStoryStatus(story, true) == 1 end

function tell(text) command("say")(nil, nil, nil, nil, text) end

-- Who speaks: `emi "..."`, or with a mood `emi.happy "..."`. Without a look nobody is seen.
local sheets = {}                              -- of the voices, by name
local function speaker(name, look, sheet)
    sheets[name] = sheets[name] or sheet
    local function line(mood)
        return function(text)
            if text then command("say")(name, look, mood, sheet, text) else command("feel")(look, mood) end
        end
    end
    return setmetatable({ look = look or false, sheet = sheet }, {
        __call = function(_, text) line(nil)(text) end,
        __index = function(_, mood) return line(mood) end,
    })
end

mil = speaker("{name}", nil, "mil")
emi, pok = speaker("エミル", "emi", "emi"), speaker("ポッケル", "pok", "pok")
ash, fin, osc = speaker("アシェル", "ash", "ash"), speaker("フィン", "fin", "fin"), speaker("オスカー", "osc", "osc")
yua, kai = speaker("ユアン", "yua", "yua"), speaker("カイ", "kai", "kai")
seo = speaker("セオ", "sem", "seo")             -- with his mask
sei = speaker("セオ", "seo", "seo")             -- without it
sep = speaker("セオ", "sep", "seo")             -- as a prince
asu = speaker("アシェル", "asu", "ash")         -- without his cape
asd = speaker("アシェル", "asd", "ash")         -- in disguise
asg = speaker("アシェル", "asg", "ash")         -- when the moustache has fallen off
kat = speaker("カイ", "kat", "kai")             -- with a kitten in his shirt
mim = speaker("歌うたいのミモザ", "mim", "mim")

-- One of the townsfolk, and somebody who is heard but not seen: from afar, or many at once.
function someone(name) return speaker(name, assert(TOWNSFOLK[name], name .. " has no figure")) end
function voice(name) return speaker(name, nil, sheets[name]) end
function stranger(name, who) return speaker(name, who.look, who.sheet) end

function leave(who) command("leave")(who.look) end

-- Declares whose voices a story needs, and that it is ready to be played.
function cast(names)
    resources = {}
    for name in names:gmatch("%a+") do resources[#resources + 1] = name end
    mainStartCheck = function() return true end
end

-- What the game calls ----------------------------------------------------------------------------------

function advInit() return true end

function advLoad(path)
    Adv = { actors = {}, fronts = {}, lasting = {}, voices = {}, pages = 0 }
    mainStartCheck, scenario, resources = false, false, false
    if not engine():DoLuaFile(path) then return false, engine():GetLuaError() end
    if type(scenario) ~= "function" then return false, "no scenario() in " .. path end
    return true
end

function InitLoadResource() return true end

function userLoadResource()
    for _, sheet in ipairs(resources or {}) do
        cClass.ADVSpriteManager:share():loadSound(sheet)
    end
    return true
end

function advStart()
    Adv.started = true
    Adv.script = coroutine.create(function()
        scenario()
        command("close")()
    end)
    for _, sheet in ipairs(resources or {}) do
        audio():loadVoice(sheet)
        Adv.voices[sheet] = true
    end
    Adv.stage = put(cBase.node(), 0, HEIGHT, 0)
    if player():isReplayFlg() then open_comments() end
    open_page()
    cBase.onTouch(engine():getCurrScene(), function(phase)
        if phase == "began" then Adv.tapped = true end
    end)
    player():setKeepScreen(true)
    return true
end

function advUpdate(seconds)
    local tapped = Adv.tapped
    Adv.tapped = false
    if Adv.comments then Adv.hint:setVisible(Adv.draft:getString() == "") end
    if Adv.busy and not Adv.busy(seconds, tapped) then return false end
    Adv.busy = nil
    local ok, next = coroutine.resume(Adv.script, Adv.answer)
    if not ok then error(next, 0) end
    if not Adv.script then return true end     -- the story has stopped itself
    if coroutine.status(Adv.script) == "dead" then
        Adv.finished = true
        return true
    end
    Adv.busy = commands[next[1]](unpack(next, 2, 7))
    return false
end

-- False is the end that the server rewards; whoever leaves earlier answers true.
function advEndStatus() return not Adv.finished end

-- Also called after a load without a start. Only the last place stays, seen and heard behind the rewards: it goes with
-- the scene.
function advEnd()
    if Adv.finished and Adv.place_name then
        local last = cFunc.createImage(picture(Adv.place_name), 100, 100)
        last:setPosition(320, HEIGHT / 2)
        engine():getCurrScene():addChild(last, -1)
    elseif Adv.started then
        hush()
    end
    if Adv.started then player():setKeepScreen(false) end
    Adv = {}
    return true
end

function setInterruptFunction() end
function keyDownFunc() end
function keyUpFunc() end
return true
