-- ひとりの決闘
cast ""

function scenario()
    place "courtyard"
    music(24)
    ash.serious()
    someone "先代団長".serious()
    tell "『決着は剣で』。父と息子は、同じことを言った。\n似たものどうしだ。"
    if ask(573, "見とどける", 574, "けがは、だめです！") == 573 then
        ash.serious "……いてくれるか。"
        mil "はい。となりに立つって、わたしも、約束しましたから。"
    else
        ash.surprised "……努力する。"
        someone "先代団長".serious "……努力する。"
    end
    place "courtyard"
    sound "se_sword"
    effect "focus"
    shake()
    tell "打ちあう音は、はじめ、怒っていた。\nそのうち、だんだん、話しているような音になった。"
    sound "se_sword"
    ash.sad()
    someone "先代団長".sad "……背が、のびたな。"
    ash.sad "……十年、ですから。"
    sound "se_sword"
    place "swords_in_snow"
    tell "二本の剣が、同時に、雪に落ちた。"
end
