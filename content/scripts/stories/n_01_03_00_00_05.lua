-- ただいまの花
cast "emi mil"

function scenario()
    place "garden"
    music(15)
    tell "朝いちばんの馬車で、\nわたしは、丘に帰ってきた。"
    emi.surprised "……{name}？　旅は？"
    mil.happy "お休み！　花の名前、決めにきたの。"
    emi.shy "……そっか。うん。……おかえり。"
    tell "ふたりで、どろんこになって苗を植えた。\nポッケルは、じょうろの中で昼寝中だ。"
    emi.shy "名前、考えてたんだ。\n……「ただいま」って、どう？"
    mil "花の名前が、「ただいま」？"
    emi.happy "うん。だれかが帰ってきた日に、咲くように。"
    tell "旅は、まだつづく。\nでも、帰る場所に花が咲いていることを、わたしは知っている。"
end
