-- 帆をつくろう夜
cast ""

function scenario()
    place "deck"
    music(18)
    tell "夜の甲板。ランプの下で、破れた帆をつくろう。"
    still(7)
    tell "めずらしく真剣な顔。\nしゃべらない彼の、まつげの影が長い。"
    wait_for(1)
    end_still()
    place "deck"
    yua "……いたっ。"
    mil "かして。ほら、指。"
    yua.shy "……針より、こっちのほうが、困るな。"
    tell "つぎあてにしたのは、しましまの、赤と白。\nはやぶさ号の胸で、いちばん目立つ場所に。"
end
