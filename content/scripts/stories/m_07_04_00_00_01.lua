-- 船長はねぼすけ
cast "yua mil pok"

function scenario()
    place "hammock"
    music(13)
    tell "船長は、ねぼすけだ。\nお日さまが三つぶん上がっても、ハンモックから出てこない。"
    if ask(741, "歌で起こす", 742, "パンの匂いで起こす") == 741 then
        mil "ヨーホー♪　朝だよ、ヨーホー♪"
        voice "ユアン".happy "……いい夢だ。人魚が、音をはずしてる。"
        mil.angry "起きてるでしょ！？"
        change "deck"
    else
        voice "ユアン".asleep "……くんくん。\n……東の風、りんごパン、ふたつ。"
        mil.happy "正解！　起きたらあげる！"
        change "deck"
        yua.surprised "起きた！"
    end
    yua "はやぶさ号へようこそ。\n本日の予定は、昼寝と、\n昼寝のあとの、昼寝だ。"
    pok.happy "最高の船だリン！　ポッケル、副船長になるリン！"
end
