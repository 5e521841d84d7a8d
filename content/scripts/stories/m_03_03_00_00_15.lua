-- 雪の国にのこる理由
cast "ash mil"

function scenario()
    place "courtyard"
    music(11)
    tell "雪まつりが終わった。\nキャラバンは、次の町へ行く日だ。"
    ash.wistful "……春まで、いればいい。"
    mil "え？"
    ash.shy "峠は雪がふかい。馬車には危険だ。\n騎士団として、出発は……\n許可、できない。"
    pok "今日は、すごくいい天気だリン。"
    ash.serious "……午後から、ふる。"
    ash.serious()
    tell "青空の下、彼はまっすぐ前を見て、\n耳だけを赤くしている。"
    mil.happy "……ふふ。じゃあ、ふりそうなので、\nもうすこし、お世話になります！"
    ash.happy "……ああ。"
    tell "その午後、雪はひとひらもふらなかった。"
end
