-- 砂あらしの晩さん会
cast ""

function scenario()
    place "banquet"
    music(24)
    sound "se_wind"
    someone "コルタナの王".serious()
    tell "砂あらしの夜。宮殿の晩さん会。\n王の席には、セオによく似た、疲れた顔の人がいた。"
    someone "コルタナの王".serious "商人。そなたの香りは、母上の部屋の香りだ。……何者だ。"
    if ask(863, "わたしの大切な人です", 864, "世界一の商人です") == 863 then
        sei.surprised "{name}さん……！"
        tell "広間が、しんとする。\nわたしのひざは笑っていたけれど、声は、ふるえなかった。"
    else
        sei.happy "……ええ。世界一の商人です。ねぎられたことは、\nこのかたにしか、ありません。"
    end
    sei.serious "陛下。わたしは、なにも、もらいに来たのではありません。\n……ひとつ、返しにきました。"
    tell "差し出したのは、古い香炉。母の形見。"
    sei.surprised()
    someone "コルタナの王".sad "……弟よ。ずっと、さがしていたのだ。おいはらうためではなく。"
end
