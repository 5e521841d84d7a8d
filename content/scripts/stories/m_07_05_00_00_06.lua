-- 嵐の夜の歌
cast "yua mil"

function scenario()
    place "storm"
    music(24)
    sound "se_rain"
    shake()
    tell "嵐は、いきなり来た。空と海が、ひっくりかえる。"
    yua.calling "{name}、マストにつかまれ！　なにがあっても、はなすな！"
    sound "se_crash"
    mil.surprised "ユアンさん！　灯りが、見えない！　どっちが陸！？"
    yua.sad "……わからない。風が、ぜんぶ、ちがうことを言ってる……！"
    yua.sad()
    tell "ふるえる背中。父をのみこんだのも、こんな夜だったのだろう。"
    mil.serious "♪ ねむれ、小さなかもめ　波がゆりかご！！"
    yua.surprised "……{name}？"
    mil.serious "歌って！　ユアンさん、歌って！　風にまけないくらい！"
    yua.calling "……♪ 星がみちびく、あの灯りまで――！！"
    quiet()
    tell "そのとき、はるか遠くで、だれかが歌を返した。\n灯台だ。港じゅうの人が、灯台で、歌っている。"
    music(20)
    yua.sad()
    tell "『♪ おかえり　おかえり　ここがおまえの港』"
    yua.sad "……最後の、歌詞だ。"
    yua.happy "……っ、はは。そっか。そうだったのか、父さん……！"
    tell "はやぶさ号は、歌のほうへ、まっすぐに舵をきった。"
end
