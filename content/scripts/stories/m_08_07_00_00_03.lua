-- 夜明けの市場
cast "mil seo"

function scenario()
    place "spice_dawn"
    music(2)
    tell "夜明けの市場。店のあかりが、ひとつずつともる。"
    sei "おはようございます、{name}さん。"
    mil.happy "おはよう、セオさん。今日のおすすめは？"
    sei.shy "……朝やけの粉。やっと、名前がつきました。"
    mil "え、なんて？"
    tell "札には、ていねいな字で。\n『{name}』"
    mil.shy "……これ、売るの？"
    sei.serious "まさか。非売品です。"
end
