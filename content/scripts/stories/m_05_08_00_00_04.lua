-- ふたりの冬じたく
cast ""

function scenario()
    place "parlour"
    music(34)
    ash.serious()
    tell "春は来た。そして、また次の冬が来る。\nふたりの冬じたく。彼はさっきから、\n窓に目ばりをしている。"
    ash "毛布は、足りるか。\n……薪は、ここでいいか。"
    local answer = ask(581, "ずっと、ここにいたい", 582, "旅も、つづけたい", 583, "どうして、目ばりを？")
    if answer == 581 then
        ash.surprised "……。"
        ash.shy "部屋は、ある。\n……じつは、去年から、あけてある。"
    elseif answer == 582 then
        ash "……知っている。お前の馬車は、止まらん。"
        ash.serious "だから、馬を、一頭買った。"
    else
        ash.serious "……すきま風は、体に悪い。"
        tell "窓のすきまを、彼はもう一度、\n指でたしかめた。三度めだった。"
    end
    tell "窓の外に、初雪。\nふたりの物語は、もうすぐ、ひとつの答えにたどりつく。"
end
