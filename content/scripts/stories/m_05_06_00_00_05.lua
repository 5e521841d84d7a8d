-- 誓いの言葉
cast "ash mil"

function scenario()
    place "castle"
    music(32)
    ash.serious()
    tell "舞踏会も、終わりに近いころ。\nアシェルは、さっきから何度も、\n胸のポケットに手をやっている。"
    mil "アシェルさん、ぐあいが悪いんですか？\nケーキのお皿、三回も素通りしました。"
    ash.serious "……のどを、通らん。"
    mil.surprised "たいへん。お医者さまを――"
    ash.shy "ちがう。……外へ、出ないか。\nここは、人が多すぎる。"
    place "courtyard_night"
    music(20)
    sound "se_steps"
    tell "広間をぬけだして、中庭へ。\n雪がふる。音楽が、遠い。"
    if chose(561) then
        ash.shy "とりでからの帰り道、お前は、\n手をつないでいいかと聞いたな。\nあれから、剣が軽くて困っている。"
    elseif chose(562) then
        ash.serious "とりでからの帰り道、お前は、\nおれが父に似ていると言ったな。\n……あれから、ずっと考えていた。"
    end
    ash.sad "父は、大事なものをなくして凍った。\nだからおれは、はじめから、\nなにも持たずにいようと思っていた。"
    mil "……いまも、ですか？"
    ash.calm "手おくれだ。朝、パンの匂いがすると、\n足が勝手に、そっちへ向く。"
    ash.serious "{name}。……母の箱を、あけた。\n一生に一度、誓いを立てる日に\nあけろと言われていた箱だ。"
    tell "手のひらに、古い銀の指輪。\n内がわに、ちいさく彫ってある。\n『あたたかい場所へ』"
    still(3)
    tell "彼は、雪の上に、ひざをついた。"
    next_still()
    ash.serious "おれは、口がうまくない。\nだから、騎士の言葉で言う。"
    next_still()
    ash.serious "この剣と、残りの冬を、\nお前にささげる。\nさむい朝も、こわい夜も、\nとなりに立つ。"
    wait_for(1)
    end_still()
    place "courtyard_night"
    ash.serious()
    tell "雪が、彼のまつげにとまって、とけた。\nこの人は、とけるまで、\nまばたきもしないで待っている。"
    mil.shy "……冬、だけ？"
    ash.surprised "……え。"
    mil.happy "春も、夏も、秋も、ほしいです。"
    ash.happy "……ふ。ははっ。\n……ああ。ぜんぶ、やる。"
    mil.shy "じゃあ、わたしも誓います。\n剣はないから、毎朝のパンで。\nわたしも、となりに立ちます。"
    tell "指輪は、ずっとにぎられていたせいで、\n焼きたてみたいに、あたたかかった。"
    ash.shy "……ケーキは、まだ残っているか。\n急に、のどを通る気がしてきた。"
    sound "se_bell"
    tell "笑いながら、手をひいて立たせる。\nそのとき、だれもいない鐘楼で、\n鐘が、かすかに、ゆれた気がした。"
end
