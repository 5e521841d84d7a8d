-- とけない氷
cast "ash"

function scenario()
    place "fort_room"
    music(22)
    someone "先代団長".serious()
    tell "とりでのいちばん奥。\n暖炉に火のない部屋で、老いた騎士が立っていた。"
    someone "先代団長".serious "帰れ。春は来ん。……来なくて、いい。"
    ash.angry "都には、人が住んでいる！\nあなたがとじた心の分まで、みな、こごえている！"
    someone "先代団長".sad "春が来れば、あれは、いなくなった冬だ。\n……わすれたくないのだ。"
    ash.serious()
    tell "だれも、動けない。わたしは、かばんをあけた。"
    mil "りんごのタルトです。\n……冷めてるけど、レシピは、ここにあったのを使いました。"
    ash.surprised "母の、字の……。"
    ash.surprised()
    tell "ひとくち。老いた騎士の手が、ふるえた。"
    someone "先代団長".sad "……甘すぎる。あれは、いつも、砂糖を入れすぎる。"
    quiet()
    sound "se_sparkle"
    music(18)
    tell "氷の花の、ふちがひとつぶ、しずくになって落ちた。\nそれは、十年ぶりの、春の音だった。"
end
