-- 国境の市場
cast "pok mil"

function scenario()
    place "market"
    music(27)
    tell "国境の市場。雪の国の毛皮と、海の国の真珠が、\nとなりどうしで値切りあっている。"
    pok.surprised "団長！　ミルクが、七種類もあるリン！！"
    mil.happy "ポッケル、よだれ。よだれふいて。"
    someone "市場のおかみさん".happy "あら、月うさぎのキャラバン！\n都からの旅人が、みんなうわさしてたよ。"
    mil.shy "えへへ……。うわさになっちゃった。"
    pok.serious "なんて言ってたリン？\n偉大な魔法使いの話リン？"
    someone "市場のおかみさん".happy "よく食べる羊がいるって。"
    pok.angry "…………。"
    place "among_barrels"
    tell "その日のポッケルは、七種類ぜんぶをやけ飲みして、\nまんまるになって、樽にまざっていた。"
end
