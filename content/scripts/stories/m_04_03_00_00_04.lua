-- 港の用心棒カイ
cast ""

function scenario()
    place "harbour"
    music(17)
    kai.angry "こらあああっ！　そこの荷物、どろぼうかーーっ！！"
    mil.surprised "ひゃあっ！？　ち、ちがいます、わたしのです！"
    kai.surprised "……え。その馬車、じいさん団長の！？\nま、孫か！？　わりい！！\n声でかくて、わりい！！"
    tell "港の用心棒、カイ。絵はがきの字も大きかったが、\nあやまる声は、もっと大きい。"
    sound "se_cat"
    tell "そのとき、彼のふところから、「みい」と鳴いた。"
    mil "……いま、みいって。"
    kai.serious "……おれの、腹だ。"
    sound "se_cat"
    kat.serious()
    mil.happy "おなかから、しっぽが出てますよ。"
    kat.shy "……捨てられてたんだよ。言うなよ。\nおれは、こわい用心棒なんだからな……。"
    tell "その日から、店のミルクが毎日一本売れる。\n「ありがとな」は、とても小さな声だ。"
end
