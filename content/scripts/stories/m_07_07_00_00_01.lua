-- 船をおりる日
cast "yua"

function scenario()
    place "wagon_by_sea"
    music(21)
    yua.serious "船を、おりようと思うんだ。"
    if ask(771, "ほんとに、それでいい？", 772, "……うれしい") == 771 then
        yua.sad "……君は、いつも、痛いところに、やさしくさわるね。"
    else
        yua.happy "だろう？　毎日パンを焼こう。ぼくは皿を洗うよ。"
        tell "皿は、一日で六枚割れた。\n窓の外の海ばかり、見ているからだ。"
    end
    yua.happy "そうだ、羊くん。\n今日から、君が船長だ。"
    pok.sad "……いらないリン。\nポッケルは、副船長がいいリン。"
    yua.surprised "どうして？　船長のほうが、えらいのに。"
    pok.sad "副なら、となりに、だれかいるリン。"
    leave(pok)
    yua.shy()
    tell "その夜、彼は陸のベッドにもぐった。\n「ゆれないって、いいね」と言って。\n次の朝、ベッドは、からっぽだった。"
    place "hammock"
    tell "はやぶさ号の、いつもの場所で見つけた。"
    mil "……船、おりたんじゃなかったの？"
    voice "ユアン" "おりたよ。\n……ねぼけて、まちがえたんだ。"
    tell "ねぼけた人は、枕と毛布と、\n二日ぶんの水を、運びこんでいた。"
    place "wagon_by_sea"
    yua.wistful()
    tell "陸の上の彼は、笑っているのに、\n水からあがった魚みたいに、目のひかりが、すこし足りない。"
end
