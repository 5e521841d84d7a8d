-- 真夜中のねずみ
cast "fin"

function scenario()
    place "clock_night"
    music(4)
    fin.serious()
    tell "修理をはじめて三日。夜中に、部品がへっていく。"
    mil "どろぼう？"
    if ask(661, "見はりをしよう", 662, "チーズをおこう") == 661 then
        fin.shy()
        tell "ふたりで毛布にくるまって、息をひそめる。\n肩がふれて、どちらの心臓の音か、わからない。"
    else
        tell "チーズのかわりに、パンの耳。\n待つあいだに、フィンが半分食べた。"
    end
    sound "se_surprise"
    fin.surprised "いた！　……ねずみだ！"
    tell "歯車をかかえたねずみは、穴の奥で、\n子ねずみのゆりかごを作っていた。"
    fin.happy "……すごい。ぼくより、うまい。"
    mil "どうする？"
    fin.wink "新しい歯車、けずるよ。\nあれは、もう、いちばん大事なとこに、はまってる。"
end
