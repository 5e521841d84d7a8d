-- いかりをおろす日
cast "yua pok"

function scenario()
    place "harbour"
    music(26)
    tell "出航の朝。港のみんなが手をふっている。\nなのに、はやぶさ号は、いかりをおろしたままだ。"
    yua.wistful "変だな。風もいい。水も積んだ。\n……なのに、いかりが重いんだ。"
    mil "手伝うよ！　せーの、で……。"
    yua.shy "ちがうんだ、{name}。\n重いのは、ぼくの足のほうなんだよ。"
    tell "彼は帽子をとって、髪をくしゃりとかいた。"
    yua.happy "もうすこし、この港にいようと思う。\n君の店の、最初のお客で、最後のお客になるまで。"
    pok.serious "それは、閉店まで\n居すわるという意味だリン。"
    yua.happy "あはは！　そうとも言うね！"
end
