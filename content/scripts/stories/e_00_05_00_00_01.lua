-- キャラバンができるまで
cast ""

function scenario()
    place "night_hill"
    music(31)
    tell "むかしむかし。まだ、ポッケルが半人前だったころ。\n飛ぶ魔法に失敗して、パンの山に落ちた。"
    pok.sad "うう……。また、失敗したリン……。"
    tell "頭からささって、泣いていると、\nパン職人の若者が、ひっこぬいてくれた。"
    pok.sad()
    someone "若いパン職人".happy "おや、帽子をかぶった羊だ。半分、食べるかい？"
    pok.angry "羊じゃないリン！　……食べるリン。"
    sound "se_magic"
    tell "ひとくち食べたら、手のひらに、小さな風船がうかんだ。"
    pok.surprised "……できた。なんでだリン？"
    someone "若いパン職人".happy "うまいものを食べて、うれしかったからだろう。\n……なあ。うれしいを、もっとあつめに行かないか。"
    sound "se_cart"
    music(36)
    tell "「お前が団長だ」と、羊は言った。\n若者は荷馬車に、赤と白の屋根をはった。\nそれが、キャラバンのはじまり。"
    leave(someone "若いパン職人")
    pok.happy "そして、いまの団長は、あいつより、\nパンをこがすのが、じょうずだリン！"
    mil.angry "ポッケル！！"
end
