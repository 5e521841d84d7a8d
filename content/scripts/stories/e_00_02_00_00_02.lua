-- 花まつりの花火
cast ""

function scenario()
    place "night_hill"
    music(31)
    emi "こっち。ころばないでね。"
    tell "花火の音が、遠くで鳴りはじめる。\n手を引かれてのぼったのは、都を見おろす、大きな木。"
    mil.surprised "わあ……！　ぜんぶ、見える！"
    emi.shy "子どものころ、約束したんだ。おぼえてない？\n「いちばん花火の見える木を、さがしておく」って。"
    mil "……エミル、ずっと、さがしてたの？"
    emi "うん。九本めで、見つけた。"
    sound "se_firework"
    still(12)
    tell "夜空に咲く、大きな花。\n見上げる横顔が、赤に、金に、青に、そまっていく。"
    wait_for(1)
    end_still()
    place "night_hill"
    emi.shy "ねえ。いま、花火、見てた？"
    mil.shy "……エミルは？"
    emi.happy "ふふ。……ぼくも、見てなかった。"
    sound "se_firework"
    tell "最後のひとつが、いちばん大きく咲いて、\nふたりの顔を、同じ色にした。"
end
