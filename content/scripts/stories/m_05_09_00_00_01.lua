-- 春いちばんのタルト
cast "ash mil"

function scenario()
    place "garden"
    music(34)
    tell "春いちばんの朝。丘の風車小屋に、銀の騎士がいる。\nエプロンすがたで、眉間にしわをよせて。"
    ash.serious "粉、三百。砂糖、八十。……八十一。すまん、こぼれた。"
    mil "一グラムくらい、平気ですよ。"
    ash.serious "レシピは、約束だ。"
    sound "se_cat"
    tell "窓からポッケルが、りんごを一切れ、ぬすんでいった。"
    ash.angry "待て。証拠品だ！"
    sound "se_run"
    mil.happy "あははっ。……お父さんに、似てきましたね。"
    ash.shy "……そうか？"
    tell "焼きあがったタルトは、ちょっと、砂糖が多い。\nふたりで顔を見あわせて、同じことを言った。"
    ash.happy "「甘すぎる」。"
    tell "それは、うちの、いちばんのほめ言葉になった。"
end
