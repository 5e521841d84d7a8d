-- 白い森の足あと
cast ""

function scenario()
    place "snow_forest"
    music(23)
    tell "白い森で、足あとを見つけた。\n小さい。子どもの、はだしの足あと。"
    pok.surprised "こ、こんな雪の中で、はだしだリン……？"
    if ask(553, "追いかけよう", 554, "名前を呼んでみよう") == 553 then
        sound "se_run"
        tell "走って、走って。足あとは、切り株で消えた。\n上に、小さな木ぼりの騎士がひとつ。"
    else
        mil "ねえ！　だれか、いるのーー？"
        tell "返事は、こだまと、鈴のような笑い声。\n切り株の上に、小さな木ぼりの騎士が、置かれていた。"
    end
    ash.surprised "……これは。おれが、なくしたものだ。六つのとき。"
    if has_read(1050505) then
        mil "ほんとうに、この森だったんですね。"
    else
        mil "こんな、森の中で？"
    end
    ash "まよった。靴が片方、雪にうまって、\nもう片方は、ぬいだ。\n……そのほうが、左右がそろう。"
    pok.serious "団長。さっきの足あとだけど、\n角を、直角にまがってたリン。"
    tell "わたしとポッケルは、同じ人を見あげた。"
    ash.serious "……おれは、大人だ。"
    leave(pok)
    ash.wistful()
    change "snow_forest_stump"
    tell "森はしんとしている。\n彼は、木の騎士の雪を、指ではらった。"
    ash.sad "……母が、彫ってくれた。"
    ash.wistful "あの日、母が見つけてくれたのは、\nおれだけだった。こいつは、ずっと、\nここで、むかえを待っていたのか。"
    ash.shy "……待たせた。"
    tell "騎士は、小さな騎士に頭をさげて、\nそっと、胸にしまった。"
end
