-- 水平線の約束
cast ""

function scenario()
    place "harbour_dusk"
    music(34)
    tell "夕なぎの港。水平線が、一本の糸みたいに光る。"
    yua "ねえ。あの線のむこうと、こっち、どっちが好き？"
    local answer = ask(781, "むこう側へ行きたい", 782, "この港が好き", 783, "ユアンさんは、どっち？")
    if answer == 781 then
        yua.happy "だと思った。帆は、もう、ぬってあるよ。"
    elseif answer == 782 then
        yua.shy "ぼくもさ。……最近、この桟橋の、きしむ音まで。"
    else
        yua.happy "ぼく？　あはは、ぼくはね……。"
        yua.wistful "……あれ。だれかに聞かれたの、\nはじめてだ。答えが、出てこないや。"
    end
    tell "波が、足もとで、返事を待っている。"
end
