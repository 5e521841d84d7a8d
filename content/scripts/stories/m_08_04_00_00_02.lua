-- 三つのうそ
cast ""

function scenario()
    place "spice_night"
    music(14)
    seo "三つのうそを言います。あててください。\n一つ。わたしは、たまごが好き。"
    seo.serious "二つ。わたしは、さみしくない。\n三つ。あなたには、とくに興味がない。"
    if ask(843, "ぜんぶ、うそです", 844, "二つめが、うそ") == 843 then
        seo.surprised "……。三つとも、うそと申しあげたのは、わたしですよ？"
        mil "だから、三つめも、うそでしょう？"
        seo.shy "…………。本日は、閉店です。"
    else
        seo.surprised "……なぜ、そこを。"
        mil "そこだけ、笑ってなかったから。"
        seo.sad "……仮面の上から、見ないでください。"
    end
    tell "店じまいの早い夜だった。\nおまけの小袋は、いつもの、三倍あった。"
end
