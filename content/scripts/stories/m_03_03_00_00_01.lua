-- 歯車の都へようこそ
cast "mil pok ash"

function scenario()
    place "gear_city"
    music(28)
    sound "se_clock"
    tell "歯車の都ベルグラン。\n町じゅうが、カチコチと息をしている。"
    mil.surprised "橋が動いた！　看板も動いた！\n……いま、家も動かなかった？"
    ash "角度を変えただけだ。\n昼は、日なたにむく。"
    pok.happy "家まで、日なたぼっこするリン！"
    ash.serious "宿は騎士団で用意した。\n……部屋に、ココアもある。"
    mil.happy "アシェルさんのぶんも？"
    ash.shy "……毒見が、必要だからな。"
    ash.happy()
    tell "雪の通りに、笑い声がふたつ。\n片方は、とても小さかったけれど、たしかに笑っていた。"
end
