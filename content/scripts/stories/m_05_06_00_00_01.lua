-- 雪明かりの帰り道
cast "ash mil"

function scenario()
    place "snow_night"
    music(11)
    tell "帰り道。雪明かりで、夜なのに、本が読めそうだ。"
    ash "……礼を言う。父が、食べた。"
    if ask(561, "手、つないでいいですか", 562, "お父さん、似てますね") == 561 then
        ash.shy "…………両手が、あいている。"
        mil.happy "かたっぽで、いいです。"
        tell "つないだ手を、彼は、剣よりもずっと大事そうに持った。"
    else
        ash.surprised "……似ていない。"
        mil "「甘すぎる」って言いながら、三切れ食べました。"
        ash.shy "……血は、あらそえんな。"
    end
    tell "足音がふたつ。きしり、きしり。\n都の灯りが、いつもより、あたたかい色に見えた。"
end
