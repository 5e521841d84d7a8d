-- つぎの一秒へ
cast ""

function scenario()
    place "clock_night"
    music(34)
    fin()
    tell "雪の夜。塔のてっぺんで、フィンが\n『これからの発明・百個』を書いている。\n今夜じゅうに、ぜんぶ書くのだという。"
    fin "一番は、もうきまってる。でも、まだひみつ。"
    local answer = ask(681, "ひみつを、知りたい", 682, "できるまで、待つね", 683, "どうして、いそぐの？")
    if answer == 681 then
        fin.shy "……あと、すこし。あと、すこしだけ、\nかっこよくなってから、言う。"
    elseif answer == 682 then
        fin.happy "うん！　君が待っててくれるなら、\n世界でいちばん、はやく作る！"
    else
        fin.surprised "え？　いそいでなんか……。"
        fin.wistful "ただ、夜って、すぐ終わっちゃうから。\nあしたの朝が、ちょっと、苦手なんだ。"
    end
    sound "se_clock"
    tell "カチ、コチ。つぎの一秒が、もう、そこまで来ている。"
end
