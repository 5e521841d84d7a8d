-- 名前のないカギ
cast ""

function scenario()
    place "sea_city"
    music(30)
    tell "セオが首からさげていた、名前のないカギ。"
    sei.serious "これを、あなたに。……どこのカギかは、言えません。"
    if ask(853, "大事にします", 854, "いつか、いっしょに使おう") == 853 then
        sei.shy "大事にしなくていいのです。\n……なくさないで、いてくだされば。"
    else
        sei.surprised "いっしょに。……その値段は、つけられませんね。"
    end
    tell "カギは、いつも人の体温であたたかい。\nかぐと、星と、砂と、すこしだけ、涙の匂いがした。"
end
