-- ふたりの秒針
cast "fin mil"

function scenario()
    place "kettle_at_window"
    music(12)
    sound "se_knock"
    tell "夜の十一時半。窓をたたく音がする。\nあけると、湯わかし器が浮かんでいた。"
    pok.surprised "出たリン！　帽子をかくすリン！"
    leave(pok)
    tell "注ぎ口に、手紙がむすんである。\n『助手へ。最後の仕事です。\n十二時までに、塔へ来てください』"
    mil.sad "……最後？\nそれに、フィンが「ください」なんて。"
    place "gear_night"
    sound "se_run"
    tell "走った。わたしが通るたび、\n街灯がひとつずつ、先まわりしてともる。\n塔まで、光の道ができていく。"
    place "clock_night"
    music(20)
    sound "se_clock"
    fin.serious()
    tell "二百段の上に、フィンが立っていた。\nゴーグルが、みがいてある。\n鼻に、油がついていない。"
    mil "はあ、はあ……。最後って、なに？\nわたし、くびなの？"
    fin.surprised "ちがっ……あ、いや、ちがわない！\nちがわないけど、ちがうんだ！\n待って、順番に言うから！"
    if chose(681) then
        fin.shy "ひみつを知りたいって、言ったよね。\nもっとかっこよくなる予定だったけど、\nぼくのほうが、待てなくなっちゃった。"
    elseif chose(682) then
        fin.shy "できるまで待つって、言ってくれたよね。\nだから、世界でいちばん、はやく作った。"
    end
    fin.serious "発明、一番。できたよ。\n……ねじは、一本もあまらなかった。"
    tell "小さな箱。あけると、\nふたつの秒針だけがある時計。"
    mil "これじゃ、何時か、わからないよ？"
    fin.calm "いいんだ。何時でも。\n速さのちがう針が、二本。\nせっかちなほうが、ぼく。"
    fin.wistful "一分に一回、かさなるんだ。\nはなれても、ぜったい、また会う。\nそういう、時計。"
    if chose(673) then
        fin.shy "塔を直した夜、\nいっしょに回そうって言ってくれた。\nあの一秒を、何回でも作りたくて。"
    elseif chose(674) then
        fin.shy "塔を直した夜、\nフィンならできるって言ってくれた。\nだから、これも言える。……言うよ。"
    end
    tell "息つぎの前に三つ話す人が、\nゆっくり息をすって、\nひとつだけ、言った。"
    still(6)
    fin.shy "ぼくは、{name}が好き。"
    effect "hearts"
    fin.shy "助手じゃなくて、\nとなりの、秒針になって。"
    wait_for(1)
    end_still()
    place "clock_night"
    fin.shy()
    tell "箱の中で、二本の針がはなれていく。\nわたしの胸で、どっ、どっ、と音がする。\nこれは、直しちゃだめな音だ。"
    mil.shy "わたしも、フィンが好き。\n……でも、一分って、\nけっこう、長いね。"
    fin.surprised "え！？　じゃ、じゃあ、三十秒！？\n十秒！？　いま作りなおす！"
    mil.happy "ふふっ。\n……はなれなければ、いいんじゃない？"
    fin.shy()
    tell "工具にのびた手を、つかまえる。\n指のあいだに、指がはまった。\nどの歯車よりも、ぴったりと。"
    fin.happy "…………！！　君、天才！！"
    place "gear_night"
    music(34)
    sound "se_tower"
    tell "十二時の鐘が、町にふる。\n今日が終わって、あしたがはじまる。\n彼はもう、それをこわがらない。"
    fin.happy "発明は、あと九十九個あるんだ。\nぜんぶ、ふたり用だからね！"
    fin.shy()
    tell "ふたつの秒針がかさなった。\nふたつの影も、かさなって、\nそのまま、しばらく、動かなかった。"
end
