-- いつかの待ち合わせ
cast "fin mil"

function scenario()
    place "gear_city"
    music(36)
    fin "はい、これ。旅のおまもり。懐中時計。"
    mil "わあ。……針が、止まってるよ？"
    fin.wink "うん。待ち合わせの時間に、あわせてあるから。"
    mil.happy "いつの？"
    fin.happy "いつか！　君が、ここに帰ってきた日の！"
    tell "キャラバンが走りだす。塔の上で、小さな影が、\nずっと、両手をふっている。"
    tell "耳にあてた時計は、しずかで、あたたかい。\nいつか、この針が、動きだす日まで。"
end
