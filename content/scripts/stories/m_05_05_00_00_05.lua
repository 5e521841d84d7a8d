-- 古い宝物庫
cast ""

function scenario()
    place "treasury"
    music(23)
    tell "古いとりでの宝物庫。白銀のカギが、音もなくまわる。"
    sound "se_door"
    mil "宝物……じゃない。ぜんぶ、日用品だ。\nお鍋、毛布、ちいさな靴……。"
    ash.surprised "……うちの、だ。むかしの。"
    tell "棚の奥に、ひとつだけ、青くひかる氷。\n中に、花が一輪、咲いたままでとじこめられている。"
    ash.serious "母の好きだった花だ。\n父は……捨てなかったのか。なにも。"
    tell "指でふれた氷は、火のそばでも、とけなかった。"
end
