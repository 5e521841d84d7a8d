-- 風まかせの船乗りユアン
cast ""
local sailor = stranger("船乗り", yua)
function scenario()
    place "flying_sign"
    music(13)
    tell "風の強い日だった。\n看板が飛ばされて、市場の上をくるくる舞っていく。"
    mil.surprised "ま、まって！　うちの月うさぎーーっ！"
    sound "se_run"
    change "caught_sign"
    tell "屋根から屋根へ、青い影が、歌いながら走った。\nひょいと看板をつかまえて、空から、わたしの前へ。"
    change "market"
    sailor.happy "やあ！　このうさぎは、君の知りあいかい？"
    mil "は、はい！　うちの看板です！"
    sailor "道理で。\nずっと「あっちの子のところへ」って、\n風の中で言ってたよ。"
    mil "……看板が？"
    sailor.wink "ぼくの耳は、風の言葉がわかるんだ。\nまあ、半分くらいは、でまかせだけど。"
    if has_read(1010202) then
        tell "日にやけた頬。潮の匂い。\nこの声……焚き火の夜の、あの歌だ。"
        mil "あの、もしかして、あの夜の歌……。"
    else
        tell "日にやけた頬。潮の匂い。\n屋根の上の、低くてきれいな歌は、この人だ。"
        mil "あの、もしかして、いまの歌……。"
    end
    sailor.surprised "おや、聞かれてたのか。\nまいったな。あれは、ひとりのときの歌なのに。"
    if ask(17, "すごくきれいでした", 18, "さみしい歌でしたね") == 17 then
        sailor.surprised "……。"
        sailor.happy "あはは！　君、まっすぐ言うね。\nこんなにまっすぐな風は、ひさしぶりだ。"
        mil.shy "へ、変でしたか？"
        sailor.shy "いいや。……追い風だよ。"
    else
        sailor "……さみしい？"
        tell "笑った形のまま、\n彼の口もとが、すこしだけ止まった。"
        sailor.wistful "みんな、陽気な歌だって言うのにな。\n……君は、耳がいい。"
        sailor.happy "気に入った！　今日はパンを、十個もらおう！"
    end
    yua "ユアン。海の国の船乗りさ。\n陸では、ただの迷子だけどね。"
    pok.serious "団長。こいつ、ふたことめには、くどくリン。"
    yua.happy "ひどいな、羊くん。ほめ言葉は、水と同じさ。\n黙ってもってると、重いだろう？"
    sound "se_sparkle"
    tell "手をふって去りながら、彼は口笛を吹いた。\nさっきの歌が、今度はちょっと、明るく聞こえた。"
end
