-- 雨やどりのティータイム
cast ""

function scenario()
    place "rainy_street"
    music(21)
    tell "花市の帰り、とつぜんの雨。\n軒下にかけこむと、先客がいた。"
    ash.serious()
    mil "あ、アシェルさん！"
    ash.serious "……お前か。ぬれているな。"
    asu.serious()
    tell "ふわり、と肩になにかがかかった。\n騎士団の、冬のマントだ。\nおもい。そして、あたたかい。"
    mil "アシェルさんが、ぬれちゃいます。"
    asu.serious "雪の国の生まれだ。雨は、あたたかい水だ。"
    mil.happy "ふふ、なんですかそれ。"
    tell "通りの傘も、まばらになった。\n雨だけが、石だたみの上でおどっている。"
    mil "そうだ。水筒にココアがあるんです。\nいっしょに飲みませんか？"
    asu.surprised "ココア。"
    tell "ほんの少し、声が高くなった。"
    sound "se_pour"
    asu.serious "……甘いものは、騎士には不要だ。"
    if ask(15, "じゃあ、半分こ", 16, "毒見をお願いします") == 15 then
        mil "じゃあ、半分こにしましょう。\n半分なら、半分だけ不要です。"
        asu.serious "……その理屈は、おかしい。"
        place "cocoa"
        tell "と言いながら、カップは、もう彼の手の中にある。"
        change "cocoa_is_good"
        voice "アシェル" "…………うまい。"
        mil "はい。"
        voice "アシェル" "……半分のはずが、もう、ない。"
        mil.happy "あははっ。いいですよ、ぜんぶ。\n鎧さんが、さむそうだったから。"
        place "rainy_street"
        effect "hearts"
        asu.happy "……ふ。"
        tell "笑った。いま、ちょっとだけ、笑った。\n雨の音が、急に大きくなった気がした。"
    else
        mil "では、毒見をお願いします。\nもし毒だったら、わたしが大変なので！"
        asu.serious "……なるほど。任務か。"
        place "cocoa"
        tell "彼はまじめな顔でうなずき、ひとくち飲み、\nまじめな顔で、もうひとくち飲んだ。"
        mil "どうですか？"
        voice "アシェル" "まだ判断できん。"
        mil "もう、半分ないですけど。"
        voice "アシェル" "慎重を期している。"
        place "rainy_street"
        asu.serious()
        tell "全部なくなってから、\n彼はおもおもしく「安全だ」と言った。"
    end
    place "plaza"
    sound "se_sparkle"
    music(18)
    tell "やがて雲が切れて、通りに光がもどった。"
    asu.serious "行く。……マントは、次でいい。"
    mil "次？"
    asu.shy "……次に、会うときだ。"
    leave(asu)
    tell "大またで去っていく背中に、花びらが一枚。\nマントからは、雪と、ほんの少し、ココアの匂いがした。"
end
