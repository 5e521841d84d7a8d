-- 銀の騎士アシェル
cast ""
local knight = stranger("銀の騎士", ash)
function scenario()
    place "town_gate"
    music(10)
    tell "星くずのカギで、あの木箱があいた。\n中には、花市の地図が一枚。\n大門に、肉球のしるしがついている。"
    tell "その大門は、朝から人だかり。\n雪の国の騎士団が、花市の警護に来ているらしい。"
    pok()
    mil "うう、見えない……。\nポッケル、なにか見える？"
    pok.sad "おしりだリン。どこを見ても、おしりだリン。"
    sound "se_crash"
    music(24)
    pok.surprised()
    voice "門番" "あぶない！　荷車のブレーキが！"
    tell "坂の上から、花を山と積んだ荷車が、\nまっすぐに、こっちへ――"
    pok.surprised()
    mil.surprised "っ……！"
    sound "se_sword"
    quiet()
    place "red_cape"
    tell "風が鳴った。\n目をあけると、赤いマントの背中があった。"
    music(11)
    voice "銀の騎士" "……けがは。"
    tell "荷車の前輪に、鞘に入ったままの剣が一本。\nそれだけで、ぴたりと止めている。"
    place "town_gate"
    pok.surprised()
    knight.serious()
    mil "な、ないです。ありがとう、ございます……。"
    knight.serious "ならいい。"
    tell "雪みたいな髪に、花びらがいくつもふりつもる。\nそのまま去ろうとして、彼は足をとめた。"
    knight.serious "……その、かご。"
    mil "え？　あ、りんごのパンです。\nお砂糖を、ちょっと多めにして……。"
    knight.serious "…………。"
    tell "顔は、まったく動かない。\nなのに目だけが、かごについて、右へ左へ動く。"
    mil "……食べますか？"
    knight.shy "……警護中だ。"
    sound "se_sad"
    tell "ぐう。\n……ポッケルのおなかでは、なかった。"
    knight.shy "……鎧の音だ。"
    mil.happy "ふふっ。じゃあ、鎧さんのぶん。\n助けてもらったお礼です。"
    knight.serious()
    tell "騎士はしばらくパンをにらみ、それから、\n宝石でも受けとるみたいに、両手で受けとった。"
    ash.serious "アシェルだ。……借りは、返す。"
    pok.wink "お礼に借りをつくる人、はじめて見たリン。"
end
