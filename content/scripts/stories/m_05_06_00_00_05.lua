-- 誓いの言葉
cast "ash mil"

function scenario()
    place "snow_night"
    music(20)
    tell "舞踏会をぬけだして、中庭へ。\n雪がふる。音楽が、遠い。"
    ash.serious "{name}。……箱を、あけた。"
    tell "手のひらに、古い銀の指輪。\n内がわに、ちいさく彫ってある。『あたたかい場所へ』"
    still(3)
    tell "彼は、雪の上に、ひざをついた。"
    next_still()
    ash.serious "おれは、口がうまくない。\nだから、騎士の言葉で言う。"
    next_still()
    ash.serious "この剣と、残りの冬を、お前にささげる。\nさむい朝も、こわい夜も、となりに立つ。"
    wait_for(1)
    end_still()
    place "snow_night"
    mil.shy "……冬、だけ？"
    ash.surprised "……え。"
    mil.happy "春も、夏も、秋も、ほしいです。"
    ash.happy "……ふ。ははっ。\n……ああ。ぜんぶ、やる。"
    tell "そのとき、だれもいない鐘楼で、\n鐘が、かすかに、ゆれた気がした。"
end
