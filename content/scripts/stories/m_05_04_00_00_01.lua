-- 騎士団の小さな客人
cast "ash mil"

function scenario()
    place "barracks"
    music(11)
    tell "騎士団の詰所に、小さなパンの出店ができた。\n看板の字は、アシェルが書いた。定規で。"
    someone "若い騎士".happy "隊長！　出店の警護、ぼくにやらせてください！"
    ash.serious "不要だ。おれがいる。"
    someone "若い騎士".sad "でも隊長、きのうから、ずっと……。"
    ash.angry "おれが、いる。"
    leave(someone "若い騎士")
    mil "あの、アシェルさん。すわります？"
    if ask(541, "となり、あいてます", 542, "お仕事、いいんですか") == 541 then
        ash.shy "……警護は、近いほうがいい。"
        ash.serious()
        tell "ひじがふれる近さで、彼はまっすぐ前を見ている。\nパンが、いつもの三倍売れた。見物人のぶんだ。"
    else
        ash.serious "これが仕事だ。"
        pok "団長のつまみ食いを見はる仕事だリン？"
        ash.happy "……そうだ。"
        mil.angry "してません！　……ひとつしか！"
    end
    ash.serious "{name}。ここにいるあいだは、さむい思いはさせない。"
    tell "それは、約束の声だった。"
end
