-- 騎士と船乗り
cast ""

function scenario()
    place "plaza"
    music(10)
    ash.serious()
    yua.serious()
    tell "買いつけで都へもどった朝。\n店の前で、影がふたつ、にらみあっていた。"
    ash.serious "……順番だ。おれが先に並んでいた。"
    yua.happy "やあ、騎士さん。ぼくは夢の中から並んでたよ。"
    mil "おはようございます。\n……あの、開店、まだです。"
    ash.serious "待つ。"
    yua.happy "待とう。"
    tell "雪の国の騎士と、海の国の船乗り。\nふたりのあいだで、パンかごだけが湯気をあげている。"
    yua "ねえ。りんごのパンが、ひとつしかないよ。"
    ash.surprised "……なに。"
    if ask(19, "アシェルさんにわたす", 20, "三つに分ける") == 19 then
        mil "アシェルさん、どうぞ。\nいつも、これを見てるから。"
        ash.shy "……見ていない。視界に、入っただけだ。"
        yua.wink "ふうん？　耳まで、りんごの色だけど。"
        ash.shy "……日やけだ。"
    else
        mil "じゃあ、三つに分けましょう！\nわたしも、おなかすいてるし。"
        yua.happy "いいね。いちばん小さいのは、ぼくがもらうよ。"
        ash.serious "……いや。おれが、小さいほうを取る。"
        yua.surprised "えっ。"
        ash.serious "……お前のほうが、やせている。"
        yua.surprised "……君、いい人だなあ！？"
    end
    yua.happy()
    tell "店先に、三人。話すことは、あまりない。\nでも、次の日も、その次の日も、ふたりは並びに来た。"
end
