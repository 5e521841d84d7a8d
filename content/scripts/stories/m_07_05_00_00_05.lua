-- 羅針盤の裏ぶた
cast ""

function scenario()
    place "compass_back"
    music(23)
    tell "羅針盤の裏ぶたに、小さなカギ穴。\nカギは、まわった。"
    sound "se_door"
    change "deck"
    yua.surprised "……紙だ。父さんの、字だ。"
    tell "『息子へ。この針は、北をささない。\nお前の、帰りたい場所をさす』"
    yua.wistful "……ずっと、こわれてると、思ってた。\nぐるぐるまわって、どこも、ささなかったから。"
    mil "いまは？"
    tell "針は、ぴたりと止まって、まっすぐに、\nわたしの胸を、さしていた。"
    yua.shy "…………故障だよ。きっとね。"
end
