-- Breaks after an answer that would be rewarded.
cast ""
function scenario()
    place "garden"
    ask(11, "エミルも、来る？")
    os.exit(1)
end
