-- Calls every function of cBase, cClass and cFunc with arguments of every shape, a round for each extreme value.
-- What the calls make is put on the stage or run there, so that the frames after a round meet it.

local PICTURE = "image/bg/adv/next.png"
local ROUNDS = {
    { 0, "" }, { -1, "%n%s%s" }, { 1, PICTURE }, { 3, "\255\254<r\240" }, { 127, "advef_syutyu/advef_syutyu" },
    { 1e-30, "<" }, { 2 ^ 31, ("あ"):rep(300) }, { -2 ^ 31, "a\0b" }, { 1e300, "/" }, { -1e300, "." },
}
-- number, string, bool, table, function, object
local SHAPES = { "", "n", "nn", "nnn", "nnnn", "nb", "nbn", "nt", "nnt", "nns", "nnbb", "s", "sb", "sn", "snn", "ss",
                 "sss", "ssnn", "b", "t", "f", "o", "oo", "on", "onn", "onnn", "ot", "of", "nno" }
local ENDS_THE_TEST = { [cClass.AdvEngine.deleter] = true, [cClass.AdvEngine.stopLua] = true }
local engine = cClass.AdvEngine:share()

local function sorted_names(members)
    local names = {}
    for name in pairs(members) do
        if name ~= "__index" then names[#names + 1] = name end
    end
    table.sort(names)
    return names
end

local function make_objects()
    local sprite = cFunc.createImage(PICTURE, 1, 1)
    local objects = { cBase.node(), cBase.label("a", 20), sprite, cBase.button(cFunc.createImage(PICTURE, 1, 1)),
                      cBase.array(sprite), cBase.wait(1), cClass.CCMyFollow:create(sprite),
                      cClass.CCWaitAction:new(-1), cClass.CCShake:create(), cClass.__Double:new(1),
                      cClass.CCCallFuncLuaInstant:new(0), cClass.CCCallFuncLuaInterval:new(0),
                      cClass.CCMyMenu:createWithArray(cBase.array()), cClass.CombineSprite:create(1, 1) }
    for _, name in ipairs(sorted_names(cClass)) do
        local class = cClass[name]
        local make = rawget(class, "new") or rawget(class, "create") or rawget(class, "share")
        objects[#objects + 1] = make and make(class) or nil
    end
    return objects
end

local function show(made)
    if type(made) ~= "userdata" then return end
    local runner = made.isDone and cBase.node()
    engine:addChild(runner or made)
    if runner then runner:run(made) end
end

local function call_in_all_shapes(call, first, values, objects)
    for _, shape in ipairs(SHAPES) do
        for i = 1, shape:find("o") and #objects or 1 do
            values.o = objects[i]
            local arguments = { first }
            for kind in shape:gmatch(".") do arguments[#arguments + 1] = values[kind] end
            local ran, made = pcall(call, unpack(arguments))
            if ran then show(made) end
        end
    end
end

function nextRound()
    local round = table.remove(ROUNDS)
    if not round then return false end
    local number, objects = round[1], make_objects()
    local values = { n = number, s = round[2], b = true, f = function() end,
                     t = { x = number, y = number, width = number, height = number } }
    for _, module in ipairs({ cBase, cClass, cFunc }) do
        for _, name in ipairs(sorted_names(module)) do
            local member = module[name]
            if type(member) == "function" then call_in_all_shapes(member, nil, values, objects) end
            for _, method in ipairs(type(member) == "table" and sorted_names(member) or {}) do
                local call = member[method]
                if not ENDS_THE_TEST[call] then
                    call_in_all_shapes(call, member, values, objects)
                    for _, object in ipairs(objects) do
                        if object[method] == call then call_in_all_shapes(call, object, values, objects) end
                    end
                end
            end
        end
    end
    for _, object in ipairs(objects) do show(object) end
    collectgarbage()
    return true
end
