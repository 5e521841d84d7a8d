-- 星をかぞえる甲板
cast ""

function scenario()
    place "counting_stars"
    music(31)
    tell "夜の甲板に、ふたりで寝ころぶ。\n星が近い。手をのばせば、とどきそうだ。"
    voice "ユアン" "あの星は、ぼくらの言葉で「帰り道」。"
    mil "じゃあ、あっちの小さいのは？"
    change "naming_a_star"
    voice "ユアン" "あれは……いま、名前がついた。「{name}」だ。"
    mil.shy "かってに、つけていいの？"
    voice "ユアン" "見つけた人が、つけるのさ。\n海では、ずっとそうしてる。"
    change "counting_on"
    tell "波が、ゆっくりと船をゆらす。\nひじとひじが、ふれるか、ふれないか。"
    voice "ユアン" "ねえ。次の港へ行くとき、君は……\n……いや。\n星を、もう百個数えてから聞くよ。"
    place "under_his_cape"
    tell "八十二までは、おぼえている。\n目がさめたら、彼のマントが、かけてあった。"
end
