-- 商人のつくりかた
cast "seo mil"

function scenario()
    place "spice_street"
    music(10)
    tell "仮面のないセオは、売り声が、ちいさい。"
    sei.shy "……い、いらっしゃい、ませ。"
    mil "わたしの初日より、ちいさい！"
    sei.sad "顔を見られながら話すのは、八年ぶりなのです。"
    mil.serious "よーし。おなかに力を入れて！　すうーーっ！"
    sei.calling "……いらっしゃいませっ！！"
    sound "se_surprise"
    someone "市場のおかみさん".surprised "あらまあ！　こんな男前が、かくれてたのかい！"
    sei.serious()
    tell "その日の売りあげは、いつもの五倍。\n彼は帳簿を見つめて、むずかしい顔で言った。"
    sei.shy "……仮面は、たいへんな損失でした。"
end
