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
    ash.angry "十年！　なぜ、手紙をよこさなかった！"
    sound "se_sword"
    someone "先代団長".serious "書いた！　毎月、書いた！！"
    sound "se_sword"
    ash.angry "届いていない！！"
    sound "se_sword"
    someone "先代団長".serious "出して、おらん！！"
    ash.surprised "…………なぜです。"
    someone "先代団長".shy "……字が、ふるえた。\n定規をあてても、ふるえたのだ。"
    sound "se_sword"
    ash.sad()
    tell "打ちあう音が、だんだんゆっくりになる。\nいつのまにか、怒っている音ではなく、\n話しているような音になっていた。"
    someone "先代団長".sad "……背が、のびたな。"
    ash.sad "……十年、ですから。"
    sound "se_sword"
    place "swords_in_snow"
    tell "二本の剣が、同時に、雪に落ちた。"
    voice "先代団長" "……書くものは、持ってきた。"
    tell "帳面のあの一行に、名前が入った。\n定規のない、ふるえた字だった。"
    voice "アシェル" "……たしかに、受理した。"
end
