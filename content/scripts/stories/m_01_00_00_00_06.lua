-- パン屋さんの大きな注文
cast ""

function scenario()
    place "village"
    music(5)
    someone "パン屋のブルノ".surprised "た、たいへんだ、{name}ちゃん！\n窯が！　うちの窯が、こわれちまった！"
    mil "ええっ！？　今日は、春祭りのパンの日じゃ……。"
    someone "パン屋のブルノ".surprised "二百個だ。夕方までに、二百個！"
    pok.surprised "にひゃく！？　ポッケルが三日で食べる量だリン！"
    mil "……三日で食べるんだ。"
    mil.serious "風車小屋の窯と、キャラバンの窯。\nふたつあれば……できる。やろう！"
    place "kneading"
    sound "se_run"
    tell "粉がまう。生地がはねる。\nポッケルは、ねり台の上で高速回転した。"
    voice "ポッケル" "うおおお！　ふみふみふみふみリン！"
    place "wagon"
    pok.happy()
    emi.happy "ふふ、足はちゃんと洗ったよね？"
    pok.shy "……。"
    mil "ポッケル。洗ったよね！？"
    pok.happy "……新しい手ぶくろを、四つはいてるリン！"
    place "village_dusk"
    music(19)
    sound "se_bell"
    tell "百九十八、百九十九……二百！\n夕方の鐘と、最後の一個がならんだ。"
    someone "パン屋のブルノ".happy "うまい……。丘の香りがする。\n{name}ちゃん。こいつは、もっと遠くまで届くパンだ。"
    tell "遠くまで。\nその言葉が、焼きたてみたいに胸にのこった。"
end
