-- 香りの手がかり
cast "seo"

function scenario()
    place "spice_street"
    music(23)
    tell "追ってきた男たちが、落としていった布。\nかすかに、香りがする。"
    sei.serious "乳香、没薬、青い蓮。……宮殿だけの調合です。"
    if ask(851, "宮殿に、なにがあるの？", 852, "話したくなったらでいい") == 851 then
        sei.sad "わたしが、うまれた部屋があります。"
    else
        sei.surprised "……値切らないのですね。"
        mil "大事なものは、値切らないよ。"
    end
    sei.wistful "香りは、うそをつきません。\nだから、わたしは\n香りを売ることにしたのです。"
end
