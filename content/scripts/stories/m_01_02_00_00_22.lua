-- 海の国へ
cast "yua mil pok"

function scenario()
    place "road"
    music(26)
    sound "se_cart"
    tell "馬車は南へ。\n風が、しょっぱくなってきた。"
    yua.happy "見えるかい、{name}！　あれが、海だ！"
    place "harbour"
    music(29)
    mil.surprised "……っ！　空が、下にもある！！"
    yua.happy "あはははっ！　いままで聞いた中で、\nいちばんいい海の説明だ！"
    pok.surprised "飲みほせない量のミルクだリン！"
    yua "ようこそ、コルタナへ。\n今日から君も、潮風の友だちさ。"
    yua.wistful()
    tell "そう言って笑うのに、水平線を見る彼の目は、\nいちばん遠くの、なにかをさがしていた。"
end
