-- キャラバン、はじめます
cast "mil pok emi"

function scenario()
    place "fountain"
    music(27)
    sound "se_crowd"
    tell "花の都アルメリア。\n屋根も、橋も、おじさんの帽子まで、花だらけだ。"
    mil.surprised "すごい……！\n噴水から、花びらが出てる！"
    pok.happy "お客さんだらけだリン！\nさあ団長、店びらきだリン！"
    mil.serious "よ、よーし。\n……い、いらっしゃいませ……。"
    tell "声は、噴水の音にまけた。"
    pok.serious "聞こえないリン。ありのあくびだリン。"
    emi "{name}。おなかに力を入れて。\nむかし、ぼくを木の上から\n呼んだときみたいに。"
    mil "あのときは、おりられなくて必死だったの！"
    emi.wink "いまも、けっこう必死でしょう？"
    mil.serious "…………すうーーーっ。"
    shake()
    mil.happy "いらっしゃいませーーーっ！！\nひだまりの丘のパン、焼きたてでーーす！！"
    sound "se_surprise"
    tell "広場じゅうの顔が、いっせいにこっちを向いた。\n鳩まで向いた。"
    someone "おしゃまな女の子".surprised "おかあさん、あのお店、くるまがついてる！"
    someone "絵描きの青年" "赤と白の屋根か。……いい絵になるなあ。"
    sound "se_sparkle"
    music(19)
    tell "ひとり、またひとり。\nパンをほおばった顔が、ふわっとほどけていく。"
    pok.surprised "団長、見るリン！　みんなの頭の上！"
    change "lights_of_love"
    tell "ぽわん。ぽわん。\n小さな光が、シャボン玉みたいにうかんで、消えた。"
    pok.happy "あれが「好き」の光だリン！\nあつめると、魔法のバルーンがふくらむリン！"
    mil "きれい……。\nこれ、わたしたちが、つくったの？"
    emi.happy "うん。君が焼いて、君が呼んだんだ。"
    mil.happy "……もう一回、呼んでくる！"
    tell "その日わたしは、のどがかれるまで笑った。\nキャラバン、はじめました。"
end
