-- 雪わたりの峠
cast "ash mil"

function scenario()
    place "snow_pass"
    music(28)
    sound "se_wind"
    tell "雪わたりの峠。馬車の音も、雪が食べてしまう。"
    ash "この先は歩く。……はぐれるな。"
    if ask(551, "マントにつかまる", 552, "歌いながら行こう") == 551 then
        tell "マントのすそを、ぎゅっとにぎる。\n彼の歩幅が、いつのまにか、わたしの歩幅になった。"
        ash.shy "……そこだと、背中が、あたたかい。"
    else
        mil.happy "パンがふくらむ、朝がくる～♪"
        ash.serious "……朝が、くる。"
        mil.surprised "いま、歌いました？"
        ash.shy "点呼だ。"
    end
    tell "ふりかえると、足あとがふたすじ。\n途中から、ひとすじぶん、近くなっていた。"
end
