-- なつめやしの木の下
cast "seo mil"

function scenario()
    place "sea_city"
    music(31)
    sei.wistful()
    tell "なつめやしの木の下。セオは、むかし話をした。"
    sei.wistful "砂の宮殿に、王子がいました。\n生まれた日に、兄が王になると、きまっていました。"
    sei.sad "だから王子は、いないことに、なりました。\n名前も、顔も、だれにも、おしえてはいけない。"
    mil.sad "……それって。"
    sei.wink "むかし話ですよ。"
    tell "彼は実をひとつとって、種をていねいに出し、\nわたしの手にのせた。"
    sei.shy "……この木は、わたしが植えました。名前のない子が。\n実がなったのは、今年がはじめてです。"
end
