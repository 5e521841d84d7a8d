-- 花まつりの前夜
cast ""

function scenario()
    place "town_gate_night"
    music(27)
    tell "花まつりの前の夜。都じゅうの花が、明日を待っている。"
    emi "この花かざり、今夜のうちに、千個つくるんだ。"
    mil.surprised "せん！？　いま、何個？"
    emi.happy "えーと……三十二。"
    sound "se_run"
    ash.serious "……警護の、ついでだ。"
    yua.happy "歌いながらなら、すぐさ！"
    fin.happy "花かざり機、もってきたよ！　たぶん安全！"
    tell "ひとり、またひとり。気がつけば、みんないる。"
    kai.shy "お、おれ、こういう、ちいせえの、とくいなんだ……。"
    osc.asleep "……すう……千個め……すう……。"
    seo "材料は、おまけしておきますよ。"
    emi.happy "……ふふ。\n君の旅って、すごいね、{name}。"
    mil "え？"
    emi.happy "だって、ひとりずつ、連れて帰ってきたんだもの。"
    tell "夜明け前。千個の花かざりが、風にゆれた。\nまつりは、もう、はじまっていたのかもしれない。"
end
