-- ねじまきのカギ
cast ""

function scenario()
    place "clock_night"
    music(23)
    fin.sad()
    tell "塔の奥に、小さな扉。\nカギは、もう、ない。"
    if ask(653, "作ればいいよ", 654, "扉に、聞いてみよう") == 653 then
        fin.surprised "……作る。そっか。ぼく、職人じゃん！"
    else
        fin "扉に？　……（こんこん）おーい。\n……うん。「ねじまきの形」だって！"
        mil.surprised "ほんとに聞こえたの！？"
    end
    tell "片目をつぶって、やすりを一晩。\n世界でひとつの、ねじまきのカギができた。"
    fin.serious "……こわい。あけたら、師匠がいないって、\nほんとになっちゃう。"
    mil "となりに、いるよ。"
    sound "se_door"
    tell "かちり。十年ぶんのほこりが、きらきら舞った。"
end
