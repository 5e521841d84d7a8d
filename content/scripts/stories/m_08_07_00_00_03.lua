-- 夜明けの市場
cast "mil seo"

function scenario()
    place "spice_dawn"
    music(2)
    tell "夜明けの市場。店のあかりが、ひとつずつともる。"
    sei "おはようございます、{name}さん。"
    mil.happy "おはよう、セオさん。今日のおすすめは？"
    sei.shy "……朝やけの粉。やっと、名前がつきました。"
    mil.surprised "えっ。わたしも、ゆうべ決めたの！\nこの粉で焼いた、パンの名前！"
    sei.happy "おや。では、同時に出しましょう。\nかけひきは、なしで。"
    tell "札を一枚ずつ、ふせて置く。\n朝日が、台のふちまで来て、止まった。"
    mil "せーの！"
    tell "彼の札には、ていねいな字で。\n『{name}』"
    sei.surprised()
    tell "わたしの札には、はみだしそうな字で。\n『セオ』"
    mil.shy "……これ、売るの？"
    sei.serious "まさか。非売品です。\n……そちらは、まさか。"
    mil "売るよ？　パンだもん。\n一日に、百個は売らなくちゃ。"
    sei.shy "…………ぜんぶ、いただきます。"
    tell "その日、七番目の店は、\n開店いらい、はじめての赤字を出した。"
end
