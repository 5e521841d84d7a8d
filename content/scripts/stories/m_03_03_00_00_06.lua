-- 分解されたオルゴール
cast ""

function scenario()
    place "clock_room"
    music(12)
    fin.sad "……やっちゃった。"
    tell "机の上に、ばらばらのオルゴール。\nフィンが、めずらしく、しょんぼりしている。"
    fin.sad "おばあちゃんのなんだって。直してって言われて、\n分解したら、もっと直せると思って……。"
    if ask(37, "直るまで手伝うよ", 38, "まず、あやまろう") == 37 then
        fin.surprised "……朝まで、かかるよ？"
        mil "パン屋は、朝に強いの。"
        fin.shy "……君といると、手がふるえないや。"
    else
        fin.sad "……うん。こわいけど。\n{name}、うしろに、いてくれる？"
        mil "うん。いるよ。"
        fin.shy "うしろじゃなくて、\n……となりが、いいな。"
    end
    sound "se_clock"
    tell "夜明け。オルゴールは、前よりすこし、\nゆっくり歌うようになった。"
    fin.happy "おばあちゃんが、言ってた。\n若いころに聞いた、速さだって！"
end
