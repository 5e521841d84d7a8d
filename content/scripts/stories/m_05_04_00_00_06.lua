-- 北からの手紙
cast "ash mil"

function scenario()
    place "gear_night"
    music(21)
    ash.serious()
    tell "北のとりでから、手紙が来た。\n読むあいだ、アシェルの顔から、すっと色が消えた。"
    mil "……悪いしらせ？"
    ash.serious "父からだ。十年、一度もよこさなかった。"
    tell "『春の鐘は、もう鳴らぬ。都をたのむ』\nたった一行。"
    ash.sad()
    mil "春の鐘？"
    ash.sad "むかしは毎年鳴った。母が死んだ冬から、鳴らない。\n父は心をとざして、北へ行った。"
    ash.serious "おれは確かめに行く。ひとりで――"
    mil.serious "馬車、あります。パンも、ココアも。"
    ash.surprised "……危険だ。"
    mil "さむい思いはさせないって、\n言いましたよね。\nはなれたら、わたし、さむいです。"
    ash.serious()
    tell "長い沈黙のあと、彼は、深く息をはいた。"
    ash.shy "……お前には、勝てたためしがない。"
end
