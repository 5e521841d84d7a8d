-- 名前のない島の地図
cast "yua mil pok"

function scenario()
    place "deck"
    music(34)
    yua.happy "見て、{name}！　おべんとう島が、地図にのった！"
    mil.surprised "ほんとの名前になっちゃった！？"
    yua "となりの島は「おかわり島」さ。ぼくがつけた。"
    tell "月うさぎの屋根をのせた船。\n世界でひとつの、海のキャラバンだ。"
    yua.shy "それでね。この、まだ白いところ。\n……ここには、ふたりの名前を、つけようと思うんだ。"
    mil "どんな島？"
    yua.wink "まだ、見つけてない。\n一生かけて、さがすのさ。……つきあってくれるかい？"
    mil.happy "もちろん、船長！"
    pok.happy "副船長も、いるリン！　酔いどめ、のんだリン！"
end
