-- 雲のかたち
cast ""

function scenario()
    place "shapes_of_clouds"
    music(10)
    yua.happy "あれは、くじら。"
    mil "あれは、食パン。"
    yua.wistful "あっちは、父さんの背中。"
    mil "……ほんとだ。肩車の形。"
    yua.happy "だろう？　乗ってるのは、ぼくさ。"
    change "loosened_clouds"
    tell "雲は、ゆっくりほどけて、海にまざった。\n彼はそれを、最後まで、笑って見ていた。"
end
