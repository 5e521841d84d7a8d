-- 甘党騎士の休日
cast "ash mil"

function scenario()
    place "plaza"
    music(4)
    tell "休日の都。人気のケーキ屋に、あやしい男がいる。\n黒めがね、つけひげ、そして――背中に、大剣。"
    mil "アシェルさん。"
    ash.surprised "……ちがう。わたしは、旅の、粉屋だ。"
    mil "粉屋さんは、剣、いりますか？"
    ash.serious "……粉を、切る。"
    still(13)
    tell "ひとくち食べた瞬間、つけひげが、ぽとりと落ちた。"
    wait_for(1)
    end_still()
    place "plaza"
    ash.shy "…………しあわせの味が、する。"
    someone "店の女の子" "あ！　きしさまだ！　きしさま、いつものやつ？"
    ash.surprised "いつもの、とは、なんだ。はじめて来た。"
    someone "店の女の子" "はい、スタンプ、九個めだよ！　あと一個で、ホール！"
    mil.happy "あはははははっ！"
    ash.shy "……十個めは。……ふたりで、来る。"
end
