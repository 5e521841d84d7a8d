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
    leave(pok)
    ash.surprised "……これは。おれが、なくしたものだ。六つのとき。"
    ash.wistful()
    change "snow_forest_stump"
    tell "森はしんとしている。\n彼は木の騎士を、そっと、胸にしまった。"
    ash.sad "……母が、彫ってくれた。"
end
