-- アシェルのうわさ
cast ""

function scenario()
    place "plaza"
    music(4)
    someone "うわさ好きのおばさん".happy "聞いた？　銀の騎士さま、毎週水曜に、\n裏通りへ消えるんですって。きっと、秘密の恋人よ！"
    pok.serious "団長。これは、事件だリン。"
    leave(someone "うわさ好きのおばさん")
    tell "水曜日。わたしたちは、樽のかげから見はった。"
    sound "se_steps"
    ash.serious "…………。"
    tell "右を見て、左を見て、騎士は小さな扉をたたく。"
    voice "扉の声" "合言葉は？"
    ash.serious "「生クリームは、二倍」。"
    pok.surprised "ケーキ屋の、会員だリン！！"
    ash.surprised "っ、だれだ！？"
    mil.happy "……あ。こ、こんにちは。\n通りすがりの、樽です。"
    ash.serious()
    tell "三秒の沈黙。彼は、ものすごく真剣な顔で言った。"
    ash.shy "……紹介制だ。ひとり、紹介できる。\n……入るか。"
    tell "うわさは、こう変わった。\n『銀の騎士さまは、毎週水曜、だれかと裏通りへ消える』"
end
