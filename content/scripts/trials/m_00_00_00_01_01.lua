-- Refuses to start.
function mainStartCheck() return false end
function scenario() tell "ここには、こない。" end
