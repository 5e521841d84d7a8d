-- 雨の日の一冊
cast ""

function scenario()
    place "library_rain"
    music(21)
    tell "雨の日。古い本のあいだから、手紙が落ちた。"
    osc "……ああ、それ。三十年前の、忘れものです。"
    mil "『つぎの雨の日、この席で待っています』……。"
    osc.wistful "だれも、取りにきませんでした。"
    someone "白髪の婦人".surprised()
    tell "そのとき、白髪のご婦人が、雨をはらって入ってきた。\nそして、この席を見て、立ちどまった。"
    osc.surprised "……！"
    someone "白髪の婦人".surprised "まあ……。この本、まだ、あったのね。"
    tell "手紙をわたすと、彼女は、しずかに笑って言った。"
    someone "白髪の婦人".wistful "知っていたわ。だって、待っていたの、\nいまの、うちの主人ですもの。"
    osc.happy "……続きのある話で、よかった。\nこれで、今夜は、眠れます。"
end
