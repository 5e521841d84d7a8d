-- 看板をかけよう
cast ""

function scenario()
    place "making_the_sign"
    music(19)
    tell "店をとじたあと。\nランプの下で、エミルが板をけずっている。"
    mil "エミル、それは？"
    change "over_the_sign_calm"
    voice "エミル" "看板だよ。キャラバンの。\n名前、まだ書いてなかったでしょう。"
    mil "そっか。……名前かあ。"
    voice "ポッケル" "むにゃ……\n『ポッケルと下っぱたち』……リン。"
    mil "却下。"
    change "over_the_sign_happy"
    voice "エミル" "ふふ。寝言で、よかったね。"
    change "making_the_sign"
    tell "けずりくずが、ふわりと落ちる。\nエミルの手は、\n土をさわるときと同じように、やさしい。"
    change "over_the_sign_calm"
    voice "エミル" "ねえ、おぼえてる？\n八歳のとき、ふたりで「お店やさん」をしたこと。"
    mil.happy "おぼえてる！　葉っぱがお金で、\n売りものは、どろだんご！"
    voice "エミル" "お客さんは、ぼくひとりだったけどね。"
    mil "エミル、全部買ってくれたよね。\nポケットをどろだらけにして。"
    change "over_the_sign_shy"
    voice "エミル" "……だって、君が。\nひとつ売れるたびに、とびはねるから。"
    tell "ランプの火が、ちり、と鳴った。"
    change "over_the_sign_wistful"
    voice "エミル" "いまは、お客さんがいっぱいだ。\nうれしいのに、ちょっとだけ、さみしいんだ。……変だね。"
    mil.shy "……エミルのぶんは、いつも、とってあるよ。"
    change "over_the_sign_surprised"
    voice "エミル" "え？"
    mil "いちばん最初に焼けたやつ。\n毎朝、かごのいちばん下に入れてるの。\n……気づいてなかった？"
    change "over_the_sign_shy"
    voice "エミル" "……あれ、売れのこりかと思ってた。"
    mil.angry "ちがいますーー！"
    change "over_the_sign_happy"
    voice "エミル" "ふふ、あはは。……ごめん。\nうん。明日から、もっと味わって食べる。"
    music(2)
    place "finished_sign"
    tell "できあがった看板には、\n丘の花と、風車と、小さなうさぎの月。"
    mil "この月は？"
    voice "エミル" "ふたりでお店やさんをした日の、月。"
    voice "エミル" "板が、すこしあまったな。"
    if ask(25, "たきぎにしよう", 26, "ベンチがほしい") == 25 then
        voice "エミル" "うん。明日のパンが、木の匂いになるね。"
    else
        voice "エミル" "いいね。……ふたりがけに、しておくよ。"
    end
    tell "名前は『<r>月うさぎのキャラバン</r>』にした。\n次の朝いちばんのパンは、ふたつに割って食べた。"
end
