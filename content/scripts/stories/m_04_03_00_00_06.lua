-- 香辛料のなぞなぞ
cast ""

function scenario()
    place "spice_street"
    music(14)
    seo "なぞなぞです。あければあけるほど、\n中身がふえるものは？"
    if ask(47, "……心？", 48, "セオさんの仮面") == 47 then
        seo.surprised "…………。"
        seo.shy "困りました。用意した答えより、いい答えです。"
        mil "ほんとの答えは？"
        seo "「商人の財布」でした。\n……忘れてください。"
    else
        seo.surprised "おや。あけたことも、ないのに？"
        mil "あけなくても、ちょっとずつ、見えてますから。"
        seo.shy "……次から、のりを増やします。"
    end
    tell "おまけの小袋に、星の形の八角がひとつ。\nかぐと、遠い宮殿の、夜の匂いがした。"
end
