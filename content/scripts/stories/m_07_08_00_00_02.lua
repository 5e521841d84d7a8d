-- 君という港
cast "yua mil"

function scenario()
    place "harbour"
    music(20)
    sound "se_sea"
    yua.serious "{name}。帆の、最後の白いところ。\nつぎあてが、きまったんだ。"
    tell "ひろげられた帆のまんなかに、\n月うさぎと、はやぶさが、ならんでぬってある。"
    still(9)
    yua.serious "ぼくの帰る港は、場所じゃなかった。"
    next_still()
    yua.shy "君だ。"
    next_still()
    effect "hearts"
    yua.shy "君のいるところが、ぼくの「ただいま」だ。"
    wait_for(1)
    end_still()
    place "harbour"
    mil.shy "……じゃあ、わたしも、言うね。"
    mil.happy "おかえり、ユアン。"
    yua.sad "……っ。"
    yua.happy "ただいま。……ただいま、{name}！"
    tell "どこへでも行ける船に、帰る場所がひとつ。\nはやぶさ号は、世界でいちばん、自由な船になった。"
end
