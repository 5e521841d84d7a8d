-- 船乗りの落としもの
cast "yua mil"

function scenario()
    place "harbour"
    music(13)
    yua.surprised "羅針盤がない！　……まあ、いいか。"
    mil "よくないよ！？　お父さんの形見でしょう！"
    yua.happy "なくしたものは、風が持ってくるさ。ほら、あっちだ！"
    sound "se_run"
    tell "右へ、左へ。なぜか、寄り道ばかりする。\n焼き魚、貝がらの店、子どもたちとの、なわとび。"
    mil "……ユアンさん。ほんとに、さがしてる？"
    yua.wink "さがしてるよ。君が笑う場所をね。"
    place "harbour_dusk"
    tell "夕方、ベンチにすわると、わたしのかばんが、かちりと鳴った。"
    yua()
    mil.surprised "……あった！　なんで、わたしのかばんに！？"
    yua.shy "……朝、入れておいたんだ。\n一日、いっしょに歩く理由が、ほしくてさ。"
    mil.angry "もーーっ！！"
    yua.happy "あははは！　……針は、正しかっただろう？"
end
