-- 大人になる音
cast "fin pok"

function scenario()
    place "gear_night"
    music(18)
    fin.shy "ねえ、{name}。聞いて。変なんだ。\nここから、音がする。"
    mil "どんな音？"
    fin.shy "カチコチじゃなくて、どっ、どっ、って。\n君が来ると、はやくなる。こしょうかな。"
    pok.wink "それは、大人になる音だリン。"
    fin.surprised "直せる！？"
    pok.serious "直しちゃ、だめだリン。"
    fin.shy "……そっか。うん。……じゃあ、\nしばらく、このままにしとく。"
end
