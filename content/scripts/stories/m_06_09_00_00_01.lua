-- 日曜日の発明
cast "fin mil pok"

function scenario()
    place "wagon"
    music(34)
    fin.happy "おはよう！　日曜日だよ！　発明していい日だよ！"
    mil.asleep "むにゃ……。毎日、してるでしょう……。"
    fin "今日のは特別！　じゃーん、全自動・朝ごはん器！"
    sound "se_crash"
    shake()
    tell "パンが飛び、卵がおどり、\nポッケルが、きれいにこんがり焼けた。帽子だけ。"
    pok.angry "ポッケルは、朝ごはんじゃないリン！！"
    mil.happy "あはははっ！　もう、目がさめた！"
    fin.happy "成功！！"
    mil "え？"
    fin.shy "これ、ほんとは、\n……君を笑わせて起こす機械、なんだ。"
    tell "ねじは、今日も一本あまった。\nふたりの棚の、いちばんいい場所に、ならべておく。"
end
