-- 古いキャラバンをなおそう
cast ""

function scenario()
    place "village_wagon"
    music(10)
    tell "村の広場のはずれに、古い荷馬車がある。\nおじいちゃんのキャラバンだ。"
    mil "屋根はやぶれて、車輪はきしんで……。\n動くかなあ、これ。"
    sound "se_crash"
    shake()
    tell "さわっただけで、扉がはずれた。"
    pok.serious "……伸びしろしかないリン。"
    emi.happy "布は、うちの庭の日よけが使えるよ。\n赤と白の、しましまのやつ。"
    mil "えっ、いいの？　大事なものじゃ……。"
    emi "花は日かげを選べるけど、\nお客さんは選べないからね。"
    sound "se_cart"
    tell "とんとん、ぬいぬい、ぺたぺた。\n気がつけば、村じゅうの人が\n手を貸してくれていた。"
    someone "大工のおじさん" "お前さんのじいさんには、世話になったからな。\n車輪のくせは、おれの手がおぼえとる。"
    someone "村のおばあさん".happy "中にクッションを置いておいたよ。\n長旅は、おしりが勝負さ。"
    place "mended_wagon"
    sound "se_sparkle"
    mil "……きれい。本当に、きれい。"
    tell "夕日をあびた屋根は、むかし絵本で見たとおりの、\n旅のお店の色をしていた。"
    pok.surprised "おお……。おおお……！"
    pok.happy "お店だリン！　お店が、車輪にのってるリン！"
    emi.wistful "これなら、どこへでも行けるね。"
    mil "うん。……エミル？"
    emi.happy "なんでもない。\nさあ、ペンキのついた鼻をふこうか、団長さん。"
end
