-- はじめての航海
cast "yua mil pok"

function scenario()
    place "deck"
    music(26)
    yua.happy "面舵いっぱい！　……って、どっちだっけ？"
    mil.surprised "船長ーーっ！？"
    yua.wink "冗談さ。さあ、{name}。はじめての航海だ。"
    tell "いかりが上がる。港が、うしろへすべっていく。\n足もとが、大きく、息をした。"
    mil.happy "すごい……！　世界が、ぜんぶ、前にある！"
    yua.happy "いい顔だ。……その顔、\n父さんにも、見せたかったな。"
    pok.sad "うっぷ……。ポッケル、副船長、やめるリン……。"
end
