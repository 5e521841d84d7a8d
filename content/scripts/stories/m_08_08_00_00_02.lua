-- 千夜のそのさき
cast "seo mil"

function scenario()
    place "palace"
    music(20)
    sei.serious "千夜の物語は、千夜で終わります。\n……そのさきを、仕入れたいのです。"
    mil "そのさき？"
    still(11)
    sei.shy "なにも、かくしません。なにも、おまけしません。\nわたしを、まるごと。定価で、お願いできますか。"
    wait_for(1)
    end_still()
    place "palace"
    mil.shy "……お代は？"
    sei.serious "あなたの、これからの時間を。"
    mil.happy "高いなあ。……でも、\n大事なものは、値切らないって、言ったよね。"
    sei.surprised "…………。"
    sei.happy "……お買いあげ、ありがとうございます。\n返品は、一生、お受けできません。"
end
