-- Runs once, first of all. Later, a function that writes a global which no file has declared is an error:
-- nearly always a forgotten "local". Reading an unknown global still gives nil, the game looks names up so.
setmetatable(_G, {
    __newindex = function(globals, name, value)
        local writer = debug.getinfo(2, "S")
        if writer and writer.what ~= "main" and writer.what ~= "C" then
            error("assignment to undeclared global '" .. tostring(name) .. "'", 2)
        end
        rawset(globals, name, value)
    end,
})
