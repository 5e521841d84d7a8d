-- 冬の舞踏会
cast ""

function scenario()
    place "castle"
    music(32)
    tell "冬の舞踏会。借りたリボンは、花の都の色。"
    pok.happy "団長、ちゃんとお姫さまに見えるリン！　口をとじてれば！"
    mil "ひとこと多い。"
    leave(pok)
    ash.surprised "…………。"
    mil "へ、変ですか？"
    ash.shy "…………いや。"
    tell "それきり、彼は動かない。\n曲がふたつ終わって、やっと、手がさしだされた。"
    ash.serious "おどりは……剣の、型と同じだ。\n一歩ふみこんで、まもる。"
    mil.happy "まもるんですか？　なにから？"
    ash.happy "……ほかの、さそいから。"
    tell "くるりとまわる。世界じゅうの灯りが、線になる。\nその真ん中で、青い瞳だけが、止まっていた。"
end
