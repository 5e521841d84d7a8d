-- 波まの小さな島
cast "yua"

function scenario()
    place "island"
    music(29)
    yua.happy()
    tell "三日目の朝、名前のない小さな島についた。"
    if ask(751, "探検しよう！", 752, "砂浜でお昼寝") == 751 then
        tell "島は、十分で一周できた。\nもう一周した。手をつないで、もう一周した。"
    else
        tell "ヤシの影に、ハンモックがひとつ。\n定員ひとり。……ふたりで、落ちた。"
    end
    yua "地図にない島だ。名前、つけるかい？"
    mil "うーん。……「おべんとう島」！"
    yua.happy "あはははっ！　世界一、おなかのすく地図になるな！"
end
