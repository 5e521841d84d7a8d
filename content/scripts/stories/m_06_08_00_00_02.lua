-- ふたりの秒針
cast "fin mil"

function scenario()
    place "clock_night"
    music(20)
    fin.serious "発明、一番。できたよ。"
    tell "小さな箱。あけると、ふたつの秒針だけがある時計。"
    fin "一分に一回、かさなるんだ。\nはなれても、ぜったい、また会う。そういう、時計。"
    still(6)
    fin.shy "ぼくは、{name}が好き。\n助手じゃなくて、となりの、秒針になって。"
    wait_for(1)
    end_still()
    place "clock_night"
    mil.shy "……一分って、けっこう、長いね。"
    fin.surprised "え！？　じゃ、じゃあ、三十秒！？　十秒！？"
    mil.happy "ふふっ。……はなれなければ、いいんじゃない？"
    fin.surprised "…………！！"
    fin.happy "君、天才！！"
    sound "se_tower"
    tell "十二時の鐘。ふたつの秒針がかさなって、\nそのまま、しばらく、だれも動かさなかった。"
end
