-- かくしごとのへたな人
cast ""

function scenario()
    place "barracks"
    music(4)
    ash.shy()
    tell "この三日、アシェルの様子がおかしい。\n目があうと、柱にかくれる。柱は、彼より細い。"
    mil "アシェルさん、なにか、かくしてます？"
    ash.serious "いや。なにも。\n背中には、とくに、なにも。"
    change "barracks_ribbon"
    tell "背中から、リボンが、はみでている。"
    change "barracks"
    pok.wink "見えてないことに、してあげるリン。"
    mil "そ、そうですね！　なにも見えない！"
    ash.calm "……そうか。よかった。"
    place "snow_night"
    music(18)
    ash.shy "{name}。これを。……市場で、落ちていた。"
    mil.happy "リボンつきで？"
    ash.shy "……リボンつきで。"
    tell "毛糸の手ぶくろ。左右の大きさが、すこしちがう。\n市場には、落ちていない種類の、あたたかさだった。"
end
