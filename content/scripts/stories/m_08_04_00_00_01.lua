-- 仮面の市場
cast "seo mil"

function scenario()
    place "masked_market"
    music(14)
    tell "月に一度の、仮面の市場。\n今夜は、だれもが仮面をつけて、名前を言わない。"
    seo.happy "こんばんは、名なしのお嬢さん。"
    if ask(841, "こんばんは、セオさん", 842, "どちらさまでしょう") == 841 then
        seo.surprised "おや。こんなに人がいて、なぜ、わたしだと？"
        mil "声と、それから、手。さわるとき、いつも先に、\n「いいですか」って止まるから。"
        seo.shy "……手は、かくし忘れていました。"
    else
        seo.wink "通りすがりの、正直者です。"
        mil.happy "あ、ぜったい、セオさんだ。"
        seo.happy "ふふ……。それは、ほめ言葉ですね？"
    end
    tell "灯りの下を、ふたつの仮面がならんで歩く。\nだれでもない夜は、ふしぎと、いちばん、ふたりらしい。"
end
