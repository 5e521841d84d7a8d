-- フィンのうわさ
cast ""

function scenario()
    place "gear_night"
    music(12)
    someone "夜回りのおじさん" "時計塔の灯りがな、三日も消えんのじゃ。\nありゃ、幽霊のしわざじゃ。"
    pok.surprised "ゆ、ゆうれい！？　ポッケル、おなかが痛いリン！"
    place "clock_night"
    sound "se_clock"
    tell "ぎし、ぎし。\n塔の上で、白いものが、ゆらり。"
    fin.asleep "……ねじ……ねじを……くれ……。"
    mil.surprised "きゃあああ！　……って、フィン？"
    fin.surprised "はっ！　いま何日！？"
    mil "三日、寝てないでしょう！"
    fin.happy "だって、見て！　夜空の星と、同じ速さでまわる、\n天井ができたんだ！　流れ星つき！"
    sound "se_sparkle"
    tell "暗い塔いっぱいに、星がまわりだす。"
    fin.shy "この町の冬は、くもりが多いから。\n……星が見たいって\n言ってた子がいてさ。"
    fin.asleep()
    tell "それがだれのことか、聞くまえに、\n彼は、わたしの肩で、ことんと眠った。"
end
