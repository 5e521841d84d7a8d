-- 雪わたりの峠
cast "ash mil"

function scenario()
    place "snow_pass"
    music(28)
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
    leave(ash)
    tell "手ぶくろの雪を、はたいただけだった。\n顔をあげると、彼の背中がない。\n足あとは、もう、うすくなりかけている。"
    mil.surprised "アシェルさーん！"
    tell "声も、雪が食べてしまった。\nわたしは、かばんをさぐって、\n水筒のふたを、あけた。"
    sound "se_steps"
    ash.serious "……ココアの匂いがした。"
    mil.happy "届くように、風上に立ちました。"
    ash.shy "……団の笛より、よく届くな。"
    ash.serious "隊列を変える。お前が、前だ。"
    mil "でも、わたし、道を知りませんよ？"
    ash.shy "……見えるところにいろ、\nと言っている。"
    tell "ふりかえると、足あとがふたすじ。\n前とうしろのはずが、途中から、\nとなりどうしになっていた。"
end
