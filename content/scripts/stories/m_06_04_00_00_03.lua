-- 空とぶ湯わかし器
cast "fin pok"

function scenario()
    place "kettle_over_town"
    music(5)
    fin.happy "できたーー！　空とぶ湯わかし器！！"
    mil "なんで、飛ばしたの？"
    fin.surprised "……えっ。お湯が、冷めないうちに届くから？"
    sound "se_crash"
    shake()
    pok.surprised "ぎゃー！　ポッケルの帽子に、お湯が入ったリン！\n……あ、いい湯だリン。"
    sound "se_run"
    tell "湯わかし器は、屋根から屋根へ、逃げていく。\nふたりで、町じゅうを走った。"
    fin.happy "右！　つぎ左！　あはは、ぼくの計算どおり、\nぜんぜん言うこと聞かない！"
    tell "最後に着いたのは、病気のおばあさんの窓辺だった。\n「まあ、あったかいお茶が、飛んできた」"
    fin.surprised "…………。"
    fin.shy "ねえ、{name}。発明って、\n……こういうときの顔の、ためにあるんだね。"
    mil "うん。……フィンも、いま、いい顔してるよ。"
    fin.surprised "えっ、どんな！？　見たい！\nそうだ、空とぶ鏡を作ろう！"
    pok.serious "……つぎは、帽子をぬいでおくリン。"
end
