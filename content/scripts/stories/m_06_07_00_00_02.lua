-- 秒針がかさなるとき
cast ""

function scenario()
    place "clock_night"
    music(25)
    fin.serious()
    tell "町の人がみんな、塔を見あげている。\nさいごの歯車が、はまる。"
    if ask(673, "いっしょに回そう", 674, "フィンなら、できる") == 673 then
        fin.happy "うん！　せーので、だよ。せーの――！"
    else
        fin.serious "……うん。見てて。\nぼくの、いちばんかっこいいとこ。"
    end
    quiet()
    fin.serious()
    tell "…………。"
    tell "…………。"
    sound "se_clock"
    fin.surprised "……うごいた。"
    sound "se_tower"
    shake()
    music(2)
    fin.happy "うごいたーーーっ！！　{name}、うごいたよ！！"
    tell "だきあげられて、ぐるぐるまわる。\nいつのまに、こんなに背が高くなったんだろう。"
    fin.shy()
    tell "秒針が、長い針に、かさなる。\n彼の顔が近い。……どちらも、目を、そらさなかった。"
end
