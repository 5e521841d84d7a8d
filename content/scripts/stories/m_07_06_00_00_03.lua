-- 真珠とり
cast ""

function scenario()
    place "deck"
    music(29)
    tell "真珠とりに、連れていってもらった。"
    yua.serious "いいかい、{name}。息をすって、目をとじて、\n海に「おじゃまします」って言うんだ。"
    mil "おじゃましま……ごぼぼぼ。"
    sound "se_splash"
    yua.surprised "言うのは、もぐる前だよ！！"
    tell "ひとつだけ、とれた。いびつで、ちいさな真珠。"
    yua.happy "まんまるより、いいよ。転がって、いなくならない。"
end
