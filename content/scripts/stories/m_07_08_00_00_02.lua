-- 君という港
cast "yua mil"

function scenario()
    place "wagon_by_sea"
    music(13)
    tell "朝、エプロンがなくなっていた。\n花の都から、ずっとつけている、\n月うさぎの、ししゅうのエプロン。"
    pok.wink "ポッケルは、なにも知らないリン。\nミルク三本で、口どめされてるリン。"
    leave(pok)
    change "compass_for_an_apron"
    tell "かわりに置いてあったのは、銀の羅針盤。\n『迷子になった。さがしにきて』"
    mil "お父さんの形見を、また、こんな所に。\n……あれ？　針が、わたしをさしてない。"
    place "sea_city"
    sound "se_steps"
    tell "そうか。これは、持つ人の\n帰りたい場所をさすんだ。\n針について、貝がら小路をおりていく。"
    someone "魚市場の親方".happy "よう、娘さん！　あのねぼすけがな、\n七日も、日の出前に起きてやがる。\nこりゃ、嵐か、祝いごとだ！"
    tell "角をまがるたび、針は、くいっと向きを\n変える。なんて正直なんだろう。\n頬が熱くなって、最後は走った。"
    place "harbour"
    music(20)
    yua.happy "やあ。見つかっちゃった。\n……その針、どこをさしてる？"
    mil.shy "……故障だよ。きっとね。"
    yua.shy "あはは。ぼくのせりふだ。"
    tell "笑う彼の指先は、十本とも、\n針のあとだらけだった。"
    if chose(781) then
        yua.calm "水平線のむこうへ行きたいって、\n君は言ったね。\nだから、ふたりぶんの帆にした。"
    elseif chose(782) then
        yua.calm "この港が好きって、君は言ったね。\nあれから考えたんだ。\nぼくは、ここの何が好きなんだろうって。"
    end
    if chose(44) then
        yua.shy "いちばん大事なつぎあてはどれって、\n聞かれた日の答え。いま、見せるよ。"
    elseif chose(43) then
        yua.shy "君がはじめて、布をぬってくれた日から、\nほんとうは、わかってた気がする。"
    end
    yua.serious "{name}。帆の、最後の白いところ。\n帰る港のために、あけておいた場所。\nつぎあてが、きまったんだ。"
    sound "se_wind"
    still(9)
    tell "ひろげられた帆のまんなかに、\n月うさぎと、はやぶさが、\nならんでぬってある。"
    mil.surprised "わたしの、エプロン……！"
    yua.serious "ぼくの帰る港は、場所じゃなかった。"
    next_still()
    yua.shy "君だ。"
    next_still()
    effect "hearts"
    yua.shy "君のいるところが、\nぼくの「ただいま」だ。\n……好きだよ。でまかせは、なしで。"
    wait_for(1)
    end_still()
    place "harbour"
    yua.shy()
    mil.shy "……じゃあ、わたしも、言うね。\nこれから毎日、言うからね。"
    mil.happy "おかえり、ユアン。"
    yua.sad "……っ。"
    yua.happy "ただいま。\n……ただいま、{name}！"
    place "deck_night"
    music(33)
    tell "その夜、甲板で、あの子守歌を歌った。\nわたしのひざに頭をのせて、\n彼は、最後の一行まで起きていた。"
    yua.shy "羅針盤は、もう、しまっておくよ。\nふたりで持つと、おたがいをさして、\nちっとも、役に立たないからね。"
    mil.happy "じゃあ、行き先は風まかせだね。\n……エプロンは、べんしょうしてね。"
    tell "どこへでも行ける船に、\n帰る場所がひとつ。\nはやぶさ号は、世界でいちばん、\n自由な船になった。"
end
