-- あまったねじの行き先
cast ""

function scenario()
    place "gear_city_at_three"
    music(12)
    fin()
    tell "フィンのポケットは重い。歩くと、しゃらしゃら鳴る。\nぜんぶ、あまったねじだ。"
    local answer = ask(643, "もったいないよ", 644, "捨てられないんだね")
    if answer == 643 then
        fin.surprised "もったいない……。そうだ！　もったいない市、やろう！"
    else
        fin.sad "……うん。だって、こいつらだって、\nどこかの、だれかの、大事な一本だったんだ。"
        mil "じゃあ、新しい居場所を、作ろうよ。"
    end
    fin.happy "よーし、さっそく！　……の前に、\nおなかすいた。いま何時？"
    if ask(645, "お昼、食べたばかりだよ", 646, "ちょうど三時だよ") == 645 then
        fin.surprised "えっ、食べた！？　……ほんとだ。\nねじに、パンくずがまざってる。"
    else
        fin.happy "やった！　じゃあこんど、とっておきの\n<r>三時のおやつ</r>の話をしてあげる。"
    end
    if answer == 643 then
        tell "蒸気市場にならんだ、ねじの首かざり、ねじの風鈴。\n夕方には、ぜんぶ売れて、かわりに笑い声があまった。"
    else
        place "wagon_snow_night"
        tell "その夜、ねじは小さな星になって、\nキャラバンの天井で、しゃらんと光った。"
    end
    fin.shy "ぼくも、よく言われたんだ。ひとり、あまってるって。\n……いまは、ぴったりはまってる気がする。"
end
