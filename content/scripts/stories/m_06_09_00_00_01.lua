-- 日曜日の発明
cast "fin mil pok"

function scenario()
    place "wagon_in_snow"
    music(12)
    fin.happy "おはよう！　日曜日だよ！\n発明していい日だよ！"
    mil.asleep "むにゃ……。毎日、してるでしょう……。"
    fin.wink "今日のは特別！\nじゃーん、全自動・朝ごはん器！"
    sound "se_crash"
    shake()
    tell "パンが飛び、卵がおどり、\nポッケルが、きれいにこんがり焼けた。\n帽子だけ。"
    pok.angry "ポッケルは、朝ごはんじゃないリン！！"
    mil.happy "あはははっ！　もう、目がさめた！"
    leave(pok)
    fin.happy "成功！！"
    mil "え？"
    fin.shy "これ、ほんとは、\n……君を笑わせて起こす機械、なんだ。"
    fin.calm "だって今日は、約束の日でしょ！\n一年たったら、また背をはかるって。\nほら、ふみ台も、作っておいたよ！"
    mil "わあ。……ふつうの、ふみ台だ。"
    fin.happy "うん、ふつうだよ！　歩くだけ！"
    place "gear_city"
    music(5)
    sound "se_run"
    tell "わたしを乗せて、ふみ台は走った。\n動く橋を三つとびこえ、ココア屋の前で、\n行列のいちばんうしろに、ならんだ。"
    mil.surprised "フィーン！\nこの子、塔に行くんだよね！？"
    fin.happy "行くよ！　ただ、ぼくの作るものって、\nみんな、より道がすきなんだ！"
    place "height_marks_by_day"
    music(31)
    sound "se_clock"
    tell "ココアを飲んで、二百段をのぼって、\n文字盤の裏の、せまい通路へ。\n柱には、彼の背たけの傷がならんでいる。"
    if chose(663) then
        fin.shy "去年、ふたりだけの場所だねって、\n言ってくれたでしょ。だから今日は、\nねずみの一家に、出かけてもらった。"
    elseif chose(664) then
        fin.shy "はい、上着。去年、ここは\nすこしさむいって言ってたから。\n……洗ったのに、まだ油くさいや。"
    else
        fin.calm "ぼくの立つところ、しるしをつけたよ。\n去年のかかとと、一ミリもずれない。\n実験は、正確にやらなくちゃ！"
    end
    tell "かかとをつけて、まっすぐ。\n頭の上に、ねじまわしで線をひく。\n去年の線と、ぴったり、かさなった。"
    fin.sad "……のびてない。どうしよう。\nふみ台、ぼくが十センチのびる計算で、\n作っちゃったのに。"
    fin.surprised "それで、目の高さがそろうはずで……。\nたいへんだ、十センチもあまっちゃう！"
    tell "ためしに、乗ってみた。\n目の高さは、たしかに、そろわない。\nそろったのは、彼のおでこと、\nわたしのくちびるだった。"
    quiet()
    sound "se_heart"
    fin.shy()
    tell "そろったものは、しかたがない。\n背のびをしないで、キスをした。"
    fin.shy "…………。\n……計算、あってた。"
    music(18)
    fin.happy "つ、つぎは、君の番！\nはい、かかとをつけて、まっすぐ！"
    change "height_marks_of_two"
    tell "彼の線は、子どものころでとぎれて、\n去年まで、十年ぶん、なにもない。\nわたしの線は、そのなにもないところの、\nちょうど、まんなかに入った。"
    fin.shy "……そこ、ずっと、あいてたんだ。"
    place "wagon_snow_night"
    music(34)
    fin.asleep "むにゃ……。あしたも、日曜日……。"
    tell "ねじは、今日も一本あまった。\nふたりの棚の、いちばんいい場所に、\nならべておく。"
end
