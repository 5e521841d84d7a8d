-- 十二時のむこうがわ
cast ""

function scenario()
    place "clock_night"
    music(31)
    tell "文字盤の裏には、せまい通路がある。\n十二の数字の、むこうがわ。"
    fin "ここ、だれも来ないんだ。時間の、うらっかわ。"
    if ask(663, "ふたりだけの場所だね", 664, "すこし、さむいね") == 663 then
        fin.shy "……うん。いま、ふたりだけになった。"
    else
        fin "はい、上着。……ぼくの、油くさいけど。"
        mil.happy "フィンの匂いだ。"
        fin.shy "い、いま、そういうの、言う！？"
    end
    still(5)
    tell "ガラスごしの星空が、数字の影といっしょに、\nふたりの顔の上を、すべっていく。"
    wait_for(1)
    end_still()
    place "clock_night"
    fin.serious "ぼくね、ずっと、子どもでいたかったんだ。\n大人になったら、師匠のこと、思い出になっちゃうから。"
    fin.shy "でも、いまは……君の、となりが似あう人に、\nなりたい。"
    tell "十二時のむこうがわで、止まった針が、\nほんのすこし、ふるえた。"
end
