-- Runs before every story ("Load") and after an error ("All").
local how = ...
if how == "All" then
    local engine = cClass.AdvEngine:share()
    if not engine:DoLuaFile("script/Main/AdvMain.luac") then
        return false, engine:GetLuaError()
    end
end
return true
