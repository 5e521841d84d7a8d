-- 月のみちる海
cast "yua mil"

function scenario()
    place "harbour_night"
    music(20)
    sound "se_sea"
    tell "一年に一度、月がみちて、海がひかる夜。"
    still(8)
    tell "海にも空にも、月がひとつずつ。\n船は、そのまんなかに浮かんでいる。"
    next_still()
    yua.serious "{name}。ぼくは、友だちなら、世界中にいる。"
    next_still()
    yua.shy "でも、帰りたい人は……君だけなんだ。"
    wait_for(1)
    end_still()
    place "harbour_night"
    mil.shy "……羅針盤、こわれてなかったね。"
    yua.happy "ああ。ぼくより、ずっと正直者だ。"
    tell "つないだ手のあいだに、いびつな真珠がひとつ。\n転がらずに、ずっと、そこにあった。"
end
