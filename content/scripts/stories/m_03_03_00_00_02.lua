-- 時計塔のフィン
cast ""

function scenario()
    place "clock_room_legs"
    music(12)
    sound "se_clock"
    tell "時計塔のてっぺん。\n歯車の山から、足が二本、生えていた。"
    pok()
    mil "……この国でも、足は生えるんだね。"
    pok "季節だリン。"
    change "clock_room"
    fin.happy "ぷはっ！　あ、お客さん！　ちょうどよかった！\nそこのねじ、取って！　ちがう、右の、もっと丸いの！"
    mil "は、はい！　これ？"
    fin.surprised "それそれ！　すごい、\n一発でわかった人、はじめて！"
    tell "油のついた鼻。きらきらした目。\n絵はがきのフィンは、息つぎの前に三つ話す。"
    fin.wink "あの馬車、絵はがき友だちの団長のだ！\nてことは君、お孫さん！？\nねえ、車輪、分解していい？\nもどすから！　だいたい！"
    if ask(33, "いっしょにやろう", 34, "だいたいは、だめ！") == 33 then
        fin.surprised "……いっしょに？　ぼくと？"
        fin.happy "みんな、こわれるからって、逃げるのに！\n君、さいっこうだよ！"
        tell "車輪は、ふたりで分解して、組みたてた。\nなぜか、前より軽くまわった。\nねじは、一本あまった。"
    else
        fin.happy "あははっ！　じゃあ、ぜったい！　ぜったいもどす！"
        tell "車輪は、ちゃんともどった。\n坂道で、かってに前より速くなった。"
        mil.surprised "なんか、ついてる！　湯気の出る箱がついてる！"
        fin.wink "おまけ！"
    end
    fin.wistful "ぼくね、この塔の時計だけは、分解したことないんだ。"
    mil "どうして？"
    fin.sad "……止まるのが、こわいから。"
    leave(fin)
    change "clock_room_legs"
    tell "すぐに彼は、いつもの顔で笑って、\nまた歯車の山に、頭からつっこんでいった。"
end
