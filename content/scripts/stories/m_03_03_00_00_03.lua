-- 騎士団の朝げいこ
cast ""

function scenario()
    place "courtyard"
    music(17)
    ash.serious()
    tell "朝の詰所。\nアシェルは雪の中で、もう剣をふっていた。"
    mil "おはようございます！　朝ごはんの配達です。"
    ash.serious "……九十九。……百。早いな。"
    if ask(35, "手、見せてください", 36, "わたしもやってみたい") == 35 then
        tell "手ぶくろをとった手は、まめだらけ。\n古いのも、新しいのも、たくさん。"
        mil "痛くないんですか？"
        ash.shy "……お前の手にも、やけどの跡がある。"
        mil "これは窯の。……ほんとだ。おそろいですね。"
        ash.shy "……ああ。"
    else
        ash.surprised "持てるのか。"
        mil.serious "パンこね歴、十年です。……えいっ！"
        shake()
        tell "木剣は飛んで、雪だるまの鼻になった。"
        ash.happy "……ふっ。いい腕だ。"
    end
    tell "その日の配達代は、なぜか多かった。\n包み紙には『また明日』とだけあった。"
end
