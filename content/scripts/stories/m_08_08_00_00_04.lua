-- 仮面をはずして
cast ""

function scenario()
    place "spice_dawn_mask"
    music(34)
    tell "店のすみに、仮面がひとつ、かけてある。"
    sei "あれを、どうしましょう。"
    local answer = ask(881, "しまっておこう", 882, "また、つけてみたら？", 883, "もう、こわくない？")
    if answer == 881 then
        sei.happy "では、いちばん奥の引き出しに。\n……品名は、「ありがとう」で。"
    elseif answer == 882 then
        sei.wink "ええ。仮面の市場の夜だけは。\nあなたに、見つけてもらうために。"
    else
        sei.happy "平気です。……ええ、平気ですとも。"
        tell "きれいな笑顔だった。\n仮面のほうを、一度も、見なかった。"
    end
    tell "朝の光が、仮面のふちを、金色になぞっていく。"
end
