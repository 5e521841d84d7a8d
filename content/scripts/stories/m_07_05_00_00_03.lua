-- 船乗りの子守歌
cast ""

function scenario()
    place "deck_night"
    music(33)
    yua()
    tell "眠れない夜。甲板で、ユアンが歌っている。\n低くて、ゆっくりの、子守歌。"
    mil "……きれい。これが、お父さんの歌？"
    yua.wistful "うん。ここまでは、おぼえてる。"
    yua.wistful "♪ ねむれ、小さなかもめ　波がゆりかご\n　　星がみちびく　あの灯りまで……"
    yua.sad "……このあと、いつも、眠っちゃったんだ。"
    mil "じゃあ今夜は、わたしが起きてるね。\nユアンさんが眠るまで。"
    yua.surprised "……君が？"
    yua.wistful()
    tell "へたな歌で、つづきを、でたらめに歌った。\nパンとミルクの出てくる、子守歌。"
    place "on_her_lap"
    tell "いつのまにか、ひざの上が、あたたかく重くなっていた。\nうそみたいに、しずかな寝息だった。"
end
