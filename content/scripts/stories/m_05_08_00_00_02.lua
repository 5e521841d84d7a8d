-- 騎士の一生に一度
cast "ash mil"

function scenario()
    place "gear_city"
    music(11)
    tell "一年でいちばんさむい日。\nこの一週間、アシェルは店に来ない。\n騎士団のみんなも、目をそらす。"
    mil.sad "……わたし、なにかしたかな。\nタルトのお砂糖、へらしたから？"
    someone "先代団長".serious "それは重罪だが、ちがう。\n……娘さん。これを、あずかってきた。"
    tell "銀の封筒。『今夜、城の南の間へ』。\nすみのりんごの絵は、\n前より、すこしだけ、うまい。"
    someone "先代団長".sad "わしは、あれの母親に、\nとうとう言えずじまいだった。\n……最後まで、聞いてやってくれ。"
    place "parlour"
    music(20)
    ash()
    tell "一年でいちばんさむい日に、\n一年でいちばんあたたかい部屋がある。\n暖炉の前で、彼は待っていた。"
    mil.surprised "アシェルさん、見回りは？"
    ash.calm "代わってもらった。\n今夜の持ち場は、ここだ。"
    if chose(581) then
        ash.shy "ずっとここにいたい、と言ったな。\nあの晩は、うれしくて眠れなかった。\n薪を、三年ぶん割った。"
    elseif chose(582) then
        ash "旅もつづけたい、と言ったな。\nなら、おれの持ち場は、その道の上だ。\n地図は、もう頭に入れた。"
    end
    if chose(15) then
        ash.shy "雨の軒下で、お前は、半分こと言った。\nあれから、なにを食べても、\nお前の半分のことを考える。"
    elseif chose(16) then
        ash.shy "雨の軒下で、毒見をたのまれたな。\n安全だと言ったが、あれは誤りだった。\n……いまだに、効いている。"
    end
    ash.serious "{name}。\n騎士の誓いは、一生に一度だ。"
    mil "うん。もう、もらいました。"
    ash.serious "あれは、守るという約束だ。\nなぜ守りたいのかを、まだ言っていない。"
    ash.shy "……だから、これは、騎士ではなく、\nただの男の言葉だ。"
    still(4)
    ash.serious "好きだ。"
    next_still()
    ash.serious "甘いものより。朝の光より。"
    next_still()
    effect "hearts"
    ash.shy "……お前のいる冬が、おれの、春だ。"
    wait_for(1)
    end_still()
    place "parlour"
    ash.shy()
    mil.shy "……ずるい。\nそんなの、言えたんですね。"
    ash.shy "……一週間、練習した。団員の前で。"
    mil.happy "あはははっ！　みんなの前で！？"
    ash.shy()
    tell "笑ったら、涙がこぼれた。\n彼の指が、こまったように、\nそれをひとつずつ、ぬぐっていく。"
    mil.shy "わたしは、練習してないから、\nそのまま言いますね。\n……大好きです、アシェル。"
    ash.surprised "…………。\n……返事をもらう練習は、していない。"
    place "gear_night"
    music(34)
    sound "se_tower"
    tell "外へ出ると、春の鐘が鳴りだした。\n冬のまんなかで。綱をひいているのは、\n十二人の騎士と、老騎士がひとり。"
    ash.shy "……あいつら。明日は、素ぶり千回だ。"
    tell "そう言いながら、マントの中で、\n指輪のはまった手をさがしあてる。\nその手を、彼はもう二度とはなさない。"
    ash.happy "おかえり。\n……おれの、あたたかい場所。"
end
