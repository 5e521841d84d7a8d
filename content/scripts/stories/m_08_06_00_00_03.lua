-- 千一個めの約束
cast "seo"

function scenario()
    place "palace_night"
    music(18)
    sei.serious "商人になってから、千の約束をしました。\nぜんぶ、守りました。それが、わたしの証でしたから。"
    mil "千も！？　すごい。"
    sei.serious "では、千一個めを。"
    tell "月が、水路をわたっていく。"
    sei.shy "あなたに、うそをつきません。\n……もう、三つめのうそは、言えません。"
    mil "三つめって……「あなたには、とくに興味がない」？"
    sei.shy "ええ。あれは、わたしの商売で、いちばんの、\n粗悪品でした。"
end
