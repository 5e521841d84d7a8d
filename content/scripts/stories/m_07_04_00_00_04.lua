-- 灯台もりのおじいさん
cast ""

function scenario()
    place "harbour_night"
    music(3)
    someone "灯台もり".calm()
    tell "灯台もりのおじいさんは、耳が遠い。"
    mil "船乗りの歌の、最後を、知りませんかーー！？"
    someone "灯台もり" "ほう。ブタの、さんぽかい。"
    yua.happy "あははは！　おじいさん、う・た！"
    someone "灯台もり".wistful "歌か。……ああ、あの男の歌じゃな。お前さんに、よう似た。"
    yua.surprised "……！"
    someone "灯台もり".wistful "毎晩、ここの灯りに手をふって、出ていった。\n最後の晩だけ、こう言うたよ。"
    yua.wistful()
    someone "灯台もり".wistful "「今夜の灯りは、息子のために、明るくしてくれ。\nあいつが、ちゃんと帰れるように」とな。"
    yua.weeping()
    tell "灯台の光が、ゆっくりとまわる。\nユアンの頬を、三回照らして、三回目は、ぬれていた。"
end
