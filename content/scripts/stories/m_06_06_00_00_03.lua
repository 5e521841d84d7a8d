-- 大人になる音
cast "fin pok"

function scenario()
    place "gear_night"
    music(18)
    fin.shy "ねえ、{name}。聞いて。変なんだ。\nここから、音がする。"
    mil "どんな音？"
    fin.shy "カチコチじゃなくて、どっ、どっ、って。\n君が来ると、はやくなる。こしょうかな。"
    fin.serious "だから、実験する！\n君は、あの街灯まで、はなれて。\n十歩から、一歩ずつ、近づいて！"
    pok.serious "ポッケルは、記録係だリン。"
    tell "彼は胸に、油さしのじょうごをあてた。\nわたしは、そろそろと歩きだす。"
    fin "十歩、ふつう。九歩、ふつう。\n八歩……あれ。七歩、はやい！"
    mil "ふふっ。まだ、遠いよ？"
    fin.surprised "わ、笑わないで！　いま、はねた！"
    sound "se_dish"
    fin.shy()
    tell "三歩で、彼は数えるのをわすれた。\n一歩で、じょうごが、からんと落ちた。"
    fin.serious "く、くらべる用に、君のもはかる！\n……あれ？　君のも、はやいよ。"
    mil.shy "……歩いたから、だよ。十歩も。"
    pok.wink "それは、大人になる音だリン。"
    fin.surprised "直せる！？"
    pok.serious "直しちゃ、だめだリン。"
    fin.shy "……そっか。うん。……じゃあ、\nしばらく、このままにしとく。"
end
