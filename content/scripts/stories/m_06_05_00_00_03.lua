-- 師匠ののこした図面
cast "osc fin"

function scenario()
    place "library"
    music(16)
    tell "扉の中には、大きな図面。\nでも、文字がむずかしすぎて、図書館へ走った。"
    osc.asleep "……んん。これは……\n古い職人文字……すう……。"
    fin.angry "寝ないで！　読んで！"
    osc.serious "『弟子へ。この時計は、十年で止まるように作った』"
    fin.surprised "……え？"
    osc.serious "『お前が、さわる勇気をもつまで、待つためだ。\n分解しろ。わしの時計を、お前の時計にしろ』"
    fin.weeping()
    tell "フィンは、口をぱくぱくさせて、\nそれから、図面に涙をこぼした。"
    osc.wistful()
    fin.weeping "……なんだよ、それ。……師匠の、ばか。\nねじ一本、ゆるめるのに、十年も……。"
    tell "わたしは、フィンの背中をなでた。\nぜんまいをまくように、ゆっくりと。"
end
