-- Ends in the middle of a line, like a file that was cut off.
cast ""
function scenario() tell "ここには、
