-- 雪の国へ
cast "ash mil pok"

function scenario()
    place "road_dawn"
    music(26)
    sound "se_cart"
    tell "馬車は北へ。\n空気が、はっかのように、つんとしてくる。"
    ash.surprised "……本当に、来たのか。"
    mil.happy "招待状に、りんごの絵がありましたから！"
    ash.shy "……あれは、インクのしみだ。"
    pok.wink "葉っぱまでついた、器用なしみだリン。"
    place "snow_pass"
    music(28)
    tell "峠をこえたとたん、世界がまっ白になった。"
    mil.surprised "わあ……！　これ、ぜんぶ、雪？"
    ash "ああ。……はじめてか。"
    tell "手のひらにのせたひとひらが、すぐに水になる。"
    ash.serious "とけない雪も、ある。この国には。"
    mil "え？"
    ash.shy "……いや。足もとに気をつけろ。\n手を、出せ。"
    tell "手ぶくろごしの手は、大きくて、\nかたくて、思ったよりあたたかかった。"
end
