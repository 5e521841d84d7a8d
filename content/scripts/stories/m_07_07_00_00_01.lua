-- 船をおりる日
cast "yua"

function scenario()
    place "palace"
    music(21)
    yua.serious "船を、おりようと思うんだ。"
    if ask(771, "ほんとに、それでいい？", 772, "……うれしい") == 771 then
        yua.sad "……君は、いつも、痛いところに、やさしくさわるね。"
    else
        yua.happy "だろう？　毎日パンを焼こう。ぼくは皿を洗うよ。"
        tell "皿は、一日で六枚割れた。\n窓の外の海ばかり、見ているからだ。"
    end
    yua.wistful()
    tell "陸の上の彼は、笑っているのに、\n水からあがった魚みたいに、目のひかりが、すこし足りない。"
end
