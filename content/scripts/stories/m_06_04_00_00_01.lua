-- 発明家のお手伝い
cast "fin mil"

function scenario()
    place "clock_room"
    music(12)
    fin.happy "助手ぼしゅう！　たった今！　合格！　おめでとう！"
    mil.surprised "まだ、なにも言ってないよ！？"
    fin "だって君、ぼくの「それ」が、どれかわかるんだもん。\n「それ」取って！"
    if ask(641, "はい、丸いの", 642, "どれか、わかんない！") == 641 then
        fin.surprised "ほらーーっ！　世界でひとりだよ、君！"
        tell "ほめ言葉が、ねじみたいに、ぽんぽん飛んでくる。"
    else
        fin.happy "あはは！　じゃあ、今日から「それ」の勉強だ！"
        tell "「それ」は三十七種類あった。\n夕方には、ぜんぶ、なぜかわかるようになっていた。"
    end
    fin.shy "助手ってさ、毎日、来るんだよ。……毎日ね。"
end
