-- 剣とひだまり
cast ""

function scenario()
    place "courtyard"
    music(6)
    ash()
    tell "城の中庭の、日のあたる石段。\nアシェルは、剣の手入れをしている。"
    mil "その剣、重そう。"
    ash.wistful "父のものだ。……その前は、祖父の。"
    mil "じゃあ、守ってきたものも、受けつぐの？"
    ash.serious "……父は、守れなかった。\nだからおれは、まちがえない。"
    tell "刃にうつった空が、すこしだけ、くもった。"
    mil "ねえ。剣って、日なただと、まぶしいんですね。"
    ash.surprised "……え？"
    change "courtyard_mirrored_sun"
    mil "ほら、壁に、光のうさぎ。"
    sound "se_sparkle"
    tell "手首を動かすと、光がぴょんとはねる。\n騎士は大まじめに、それを三回、はねさせた。"
    ash.happy "……悪くない使い道だ。"
end
