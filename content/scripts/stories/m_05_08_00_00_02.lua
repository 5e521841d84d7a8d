-- 騎士の一生に一度
cast "ash mil"

function scenario()
    place "castle"
    music(20)
    tell "一年でいちばんさむい日に、\n一年でいちばんあたたかい部屋がある。"
    ash.serious "{name}。騎士の誓いは、一生に一度だ。"
    mil "うん。もう、もらいました。"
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
    place "castle"
    mil.shy "……ずるい。そんなの、言えたんですね。"
    ash.shy "……一週間、練習した。団員の前で。"
    mil.happy "あはははっ！　みんなの前で！？"
    sound "se_tower"
    tell "春の鐘が鳴る。冬のまんなかで。\n指輪のはまった手を、彼は、もう二度とはなさなかった。"
    ash.happy "おかえり。……おれの、あたたかい場所。"
end
