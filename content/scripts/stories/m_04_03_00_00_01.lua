-- 潮風の都へようこそ
cast "yua mil pok"

function scenario()
    place "sea_city"
    music(29)
    sound "se_sea"
    tell "海の国コルタナ。\n白い壁、色とりどりの布、だれかの歌声。"
    yua.happy "おーい、みんな！　ぼくの友だちが来たよ！"
    voice "港の人たち" "おかえり、ユアン！\nいらっしゃい、娘さん！"
    mil.surprised "ユアンさん、町じゅうが友だちなの？"
    yua.wink "片手で数えられるよ。\n……みんなの手も借りればね。"
    pok.happy "焼き魚が、かってにお皿にふえるリン！　天国だリン！"
    tell "たくさんの「おかえり」に、彼は手をふる。\nでも、「ただいま」とは、一度も言わなかった。"
end
