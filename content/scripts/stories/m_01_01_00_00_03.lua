-- しあわせミルクの魔法
cast ""

function scenario()
    place "wagon"
    music(4)
    pok.serious "今日は、魔法の授業だリン。\nポッケル先生とよぶリン。"
    mil "はい、先生。どうしてミルクくさいんですか。"
    pok.serious "……威厳のかおりだリン。"
    pok.serious "いいリン？　お客さんの「好き」をあつめて、\nバルーンにためるリン。"
    sound "se_magic"
    pok.happy "いっぱいになったら、魔法だリン！\nそこに、しあわせミルクをそえると……"
    mil "そえると？"
    pok.happy "ポッケルが、おいしいリン！"
    mil "…………。"
    pok.surprised "じょ、冗談だリン！　お客さんがどっと来るリン！\nお祭りになるリン！"
    sound "se_poof"
    shake()
    music(9)
    pok.surprised()
    tell "ぽぽぽぽんっ！\n言いおわる前に、荷馬車の外に行列ができていた。"
    emi.surprised "{name}、大変だ！　お客さんが橋の向こうまで！"
    mil.surprised "先生！　いま、飲みました！？"
    pok.shy "……実演だリン。"
    place "three_lines"
    tell "その夜、わたしたちは\n二日ぶんのパンを焼き、\n先生は反省文を三行書いた。"
    tell "『おいしかったです。\nまたのみたいです。\nリン』"
end
