-- 丘の上の木のひみつ
cast ""

function scenario()
    place "tree_hill"
    music(3)
    tell "丘の上の大きな木。\nおじいちゃんが、よく昼寝をしていた場所。"
    pok "{name}。この木、うろの中に箱があるリン。"
    mil.surprised "箱？　……わたし、毎日のぼってたのに。"
    pok.happy "ミルクの匂いがしたリン！\n魔法使いの鼻は、だませないリン！"
    sound "se_door"
    change "first_page"
    tell "錆びた箱の中には、一冊の古い手帳。\n最初のページに、おじいちゃんの字があった。"
    tell "『月うさぎの夜、ふしぎな羊が空から落ちてきた。\nパンの山に、頭からささった』"
    pok.shy()
    mil "…………。"
    mil "ポッケル？"
    pok.surprised "ひ、ひとちがいだリン！　羊ちがいだリン！"
    tell "『羊は言った。お前が団長だ、と』"
    pok.shy()
    mil "ポッケル。"
    pok.sad "……そうだリン。\nあいつは、ポッケルの最初の団長だリン。"
    pok.sad "おいていかれたんじゃないリン。\nあいつは帰ったんだリン。\n……小さな孫が、待ってるからって。"
    change "last_page"
    tell "手帳の最後のページは、まっ白だった。\nすみに、ひとことだけ。"
    pok.wistful()
    tell "『つづきは、あの子が書くだろう』"
    quiet()
    mil.sad "……おじいちゃん。"
    music(2)
    pok.wistful()
    tell "丘の向こうで、街道が光っている。\nわたしは、しばらくそれを見て、それから――"
    mil.serious "ポッケル。えんぴつ、持ってる？"
    pok.happy "……！　もちろんだリン！"
end
