-- しずかな鐘
cast "ash"

function scenario()
    place "belfry"
    music(21)
    tell "鐘楼の鐘は、ゆれても、鳴らない。\n中の舌が、凍りついているのだという。"
    ash.serious "誓いは立てた。なのに、なぜだ。\n……いや。舌が、はりついたときは。"
    mil "……ぬるい、ココア？"
    sound "se_pour"
    ash.serious()
    tell "騎士は、あわてず、鐘の舌にかけた。\n鐘は、鳴らなかった。\nただ、とても、いい匂いになった。"
    pok.happy "なめても、いいリン？"
    mil.surprised "だめーーっ！！"
    leave(pok)
    if ask(571, "まだ、ひとり足りない", 572, "いっしょに考えよう") == 571 then
        mil "春を待ってる人が、もうひとり、\n下にいるんです。お父さん。"
        ash.surprised "……父が、都に？"
    else
        tell "ふたりで、鐘のまわりを三周した。\n三周目に、刻まれた文字を、わたしが見つけた。"
        mil "『許す者の手で鳴れ』……って、書いてある。"
        ash.surprised "許す……。"
    end
    tell "窓の下の広場に、ひとり、\n北から歩いてきた老騎士が、立っていた。"
    ash.serious()
    mil "手に、なにか持ってます。\n剣と……ペン？"
    ash.surprised "…………署名か。\nあの峠を、そのために、こえたのか。"
    ash.sad "……おれは、まだ、許していない。\n父も、自分も。"
end
