-- ポッケルのひみつ
cast ""

function scenario()
    place "wagon_night"
    music(4)
    tell "洗いものをしていたら、ミルクびんの底に、\n小さな字を見つけた。"
    mil "『これをよんだひとは、ポッケルに、もういっぽん』……。"
    pok.surprised "な、なんて書いてあるリン？　ふしぎだリン！"
    mil "『ごほん、でもいい』"
    pok.happy "古代の、予言だリン！"
    mil "……この字、反省文の字と、同じだよ。"
    pok.asleep "……すう……すう……だリン……。"
end
