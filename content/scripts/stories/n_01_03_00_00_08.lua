-- 用心棒と子ねこ
cast "kai"

function scenario()
    place "harbour"
    music(17)
    kai.surprised "大変だああああ！！　ミケがいねええええ！！"
    mil "カイさん、声！　声で、港がゆれてる！"
    kai.sad()
    tell "子ねこのミケが、朝からいない。\nこわい用心棒は、いまにも泣きそうだ。"
    kai.sad "おれの声が、でけえから……。きらわれたのかも、しんねえ。"
    place "harbour_night"
    sound "se_run"
    tell "日がくれるまでさがした。桟橋の下、たるの中、魚市場の屋根。"
    kai.serious()
    mil "……しっ。聞こえる。"
    sound "se_cat"
    kai.surprised()
    tell "灯台のてっぺん。おりられなくなった、ちいさな影。"
    kai.serious "……まってろ。いま、行く。"
    tell "大きな男が、息をころして、一段ずつのぼる。\nそして、世界一小さな声で、言った。"
    place "lamp_room"
    kai.shy "……ミケ。だいじょうぶだ。おれだぞ。"
    sound "se_cat"
    music(18)
    kat.shy()
    tell "ふところに、もぐりこむ子ねこ。\n月明かりの下で、彼の顔は、まっ赤だった。"
    kat.shy "……なあ、{name}。おれ、お前にも、\n……いつか、この声で、言いてえことがある。"
    mil "いまじゃ、だめ？"
    kat.surprised "い、いま！？　む、むり！！　声が！　でかくなる！！"
    shake()
    place "harbour_night"
    tell "港じゅうの窓に、灯りがついた。"
end
