-- 時計職人と三時のおやつ
cast ""

function scenario()
    place "gear_city_at_three"
    music(12)
    sound "se_bell"
    tell "三時の鐘が、今日は、四回鳴った。"
    fin.surprised "あっ、しまった。おやつの時間を、一回ふやしちゃった。"
    mil "……わざと？"
    fin.wink "きのう、君が「おやつ、もう一回あればな」って、言ったから。"
    tell "町の人は、だれも文句を言わなかった。\n四回めの鐘のあと、どの窓からも、お茶の匂いがした。"
    fin.shy "あしたは、「会える時間」を、ふやしてみる？"
end
