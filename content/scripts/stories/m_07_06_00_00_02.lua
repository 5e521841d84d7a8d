-- 砂の宮殿の招待
cast ""

function scenario()
    place "palace_night"
    music(30)
    tell "歌で嵐をこえた船乗りのうわさは、\n砂の宮殿まで届いた。晩さんの招待だ。"
    yua.shy "宮殿なんて、くつのはき方も、わからないよ。"
    if ask(763, "いつもどおりで", 764, "おめかししよう！") == 763 then
        yua.happy "じゃあ、はだしで行こう！"
        someone "コルタナの王".happy()
        tell "王さまは大よろこびで、自分もくつをぬいだ。"
    else
        yua.shy "……くつが、きつい。でも君が、そんなにきれいなら、\nぼくも、がまんしないとね。"
    end
    someone "コルタナの王".happy "歌い手よ、この宮殿に住まぬか。金も、船も、やろう。"
    yua.happy "ありがとう。でも、ぼくの帰り道は、\n……もっと、パンの匂いがするんだ。"
end
