-- それぞれの雪道
cast "ash mil"

function scenario()
    place "snow_pass"
    music(36)
    tell "峠の分かれ道。雪が、音もなくふっている。"
    ash "……見送りは、ここまでだ。"
    mil "うん。ありがとう、アシェルさん。"
    tell "彼には都が、わたしには旅がある。\nそれは、かなしいことじゃないと、もう知っている。"
    ash.shy "冬になったら、ココアを二杯、いれる。\n……片方は、冷めるまで置いておく。"
    mil.happy "じゃあ、冷めないうちに、来ますね。\nりんごのタルト、持って。"
    still(14)
    ash.happy "……ああ。約束だ。"
    wait_for(1)
    end_still()
    place "snow_pass"
    tell "ふりかえると、まっ白な峠に、銀の騎士。\n手ぶくろは、片方だけ。わたしの手にも、片方だけ。"
end
