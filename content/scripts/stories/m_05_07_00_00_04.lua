-- 春をよぶ鐘
cast "ash"

function scenario()
    place "belfry"
    music(2)
    ash.serious()
    someone "先代団長".calm()
    tell "鐘楼に、三人。父と、息子と、わたし。"
    someone "先代団長".sad "氷は、わしの心だ。……だが、綱を引く手が、足りん。"
    ash.shy "……なら、ここに。"
    tell "大きな手。かたい手。粉のついた手。\nひとつの綱に、三つの手がかさなった。"
    ash.serious "{name}。合図を。"
    mil "うん。……せーのっ！！"
    sound "se_tower"
    shake()
    tell "――ごおおおん。"
    tell "都じゅうの屋根から、いっせいに雪がすべり落ちた。\n窓があく。だれかが笑う。土の匂いがする。"
    ash.happy "……聞こえるか、母さん。"
    tell "十年ぶりの春は、ココアみたいに、\nゆっくり、甘く、町をとかしていった。"
end
