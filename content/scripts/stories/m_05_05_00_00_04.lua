-- こおりの滝
cast ""

function scenario()
    place "icefall"
    music(28)
    tell "こおりの滝。流れる形のまま、時間だけが止まっている。"
    ash()
    mil "さわったら、動きだしそう。"
    ash.shy "子どものころ、そう思って、なめた。"
    mil "……どうなりました？"
    ash.serious "舌が、はりついた。"
    pok.surprised "ほーひうほほは！\nはやふ、ひっへほひはっはリン！"
    mil.surprised "ポッケルーーっ！？"
    tell "騎士は、あわてず、ぬるいココアをかけた。\n経験者は、たのもしい。"
end
