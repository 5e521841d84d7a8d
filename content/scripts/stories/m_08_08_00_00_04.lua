-- 仮面をはずして
cast ""

function scenario()
    place "spice_street"
    music(34)
    tell "店のすみに、仮面がひとつ、かけてある。"
    sei "あれを、どうしましょう。"
    if ask(881, "しまっておこう", 882, "また、つけてみたら？") == 881 then
        sei.happy "では、いちばん奥の引き出しに。\n……中身は、ありがとう、で。"
    else
        sei.wink "ええ。仮面の市場の夜だけは。\nあなたに、見つけてもらうために。"
    end
    tell "朝の光が、仮面のふちを、金色になぞっていく。"
end
