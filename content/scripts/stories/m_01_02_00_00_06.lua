-- 見はらし台のお弁当
cast ""

function scenario()
    place "known_back"
    music(15)
    tell "見はらし台に、知っている背中があった。"
    place "lookout"
    emi.happy()
    mil.surprised "エミル！？　庭は？　いつ来たの？"
    emi.happy "やあ、{name}。\n花のほうが、ぼくより三日早かったよ。"
    place "first_flower"
    tell "そっとひらいた箱の中に、もうひとつの鉢。\nうすももいろの、小さな花が咲いている。"
    mil "これ、三年待ってた、あの……！"
    place "lookout"
    emi.happy "うん。いちばんに見せたくて、\n鉢ごと走ってきた。"
    tell "ふたりでお弁当をひろげる。\n彼のたまご焼きは、むかしから、ちょっと甘い。"
    emi "旅の話、聞かせて。新しい友だちのことも。"
    mil "うん！　騎士さんと、船乗りさんとね……"
    tell "わたしが話すあいだ、エミルはずっと笑っていた。\nフォークは、ほとんど動いていなかった。"
    emi.wistful "……いい人たちだね。\n君が、そんな顔で話すんだから。"
    mil "どんな顔？"
    emi.shy "教えない。……ぼくが見ていたいから。"
    music(18)
    tell "風が吹いて、花がゆれた。\n幼なじみの横顔が、今日は、すこし遠くて、近い。"
    emi "ねえ。この花の名前、まだないんだ。"
    mil "じゃあ、つけなくちゃ。"
    emi.happy "うん。……君が旅から帰ったら、いっしょに決めよう。"
    if has_read(1010005) and chose(12) then emi.wink "「まだ、わからない」でも、いいからね。\n待つのは、とくいなんだ。" end
end
