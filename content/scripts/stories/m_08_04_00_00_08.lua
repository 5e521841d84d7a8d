-- 仮面がおちた夜
cast ""

function scenario()
    place "palace"
    music(23)
    sound "se_run"
    tell "夜の水路を、だれかに追われて、セオが走ってくる。"
    seo.serious "{name}さん、こちらへ来ては、いけません！"
    sound "se_crash"
    shake()
    tell "かばうようにひきよせられて、ふたりで、壁の影へ。\n足音が、通りすぎていく。"
    quiet()
    tell "からん。"
    still(10)
    tell "石だたみに、仮面がひとつ。\nはじめて見る、ほんとうの顔が、すぐそこにあった。"
    wait_for(1)
    end_still()
    place "palace"
    music(18)
    sei.surprised "……見ないで、ください。"
    mil "……どうして？"
    sei.sad "見たら、あなたも、わたしを別の名前で呼ぶ。"
    mil "呼ばないよ。セオさんは、セオさんだもん。"
    tell "金の瞳が、ゆれた。\n彼は、仮面をひろわなかった。その夜は、もう。"
end
