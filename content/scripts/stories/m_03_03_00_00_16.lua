-- 時計塔のてっぺんで
cast "fin mil"

function scenario()
    place "clock_night"
    music(31)
    sound "se_clock"
    fin.happy "{name}！　早く早く！\nいま、いちばんいいとこ！"
    tell "手を引かれて、時計塔のてっぺんへ。\n文字盤のむこうに、町の灯りと、星。"
    mil.surprised "わあ……。どこまでが町で、どこからが空？"
    fin.shy "でしょ！？　ぼくの、ひみつの時間。\n……だれかに見せたの、はじめて。"
    fin.shy "ねえ。次の町に行っちゃうの？"
    mil "……キャラバンだから。"
    fin.serious "じゃあさ。ぼくの発明が、ぜんぶできるまで！\nあと百個くらい！"
    mil.happy "百個！？　何年かかるの、それ。"
    fin.shy "……うん。それくらい、いてよ。"
    tell "カチ、コチ。\n同じ秒を聞きながら、わたしは、うなずいていた。"
end
