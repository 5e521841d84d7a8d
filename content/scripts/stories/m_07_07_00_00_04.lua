-- 帰る港
cast "yua"

function scenario()
    place "deck_before_town"
    music(2)
    tell "水平線に、白い町が見えてくる。\n港じゅうが、手をふっている。"
    yua.serious "練習しよう。……ただ。ただ……。\nただで、パンをもらえるかい？"
    pok.serious "ただは、だめだリン。"
    mil "おしい！　あと、二文字！"
    leave(pok)
    voice "港の人たち" "おかえりーーーっ！　ユアンーー！"
    yua.serious()
    tell "彼は大きく息をすった。\nとなりのわたしの手を、ぎゅっとにぎって。"
    yua.happy "ただいまーーーーーっ！！！"
    place "harbour"
    yua.happy()
    tell "港が、しんとした。それから、歓声がはじけた。\nその言葉を、みんな、ずっと待っていたのだ。"
    someone "魚市場の親方".happy "おせえんだよ！！\n何年、こっちにばっかり言わせる気だ！"
    yua.serious "ごめん、親方。でも、もうひとつ。\n父さんを、見つけたよ。\n遠い島で、いばって眠ってた。"
    yua.wistful "だから、これは、父さんのぶん。\n……ただいま。"
    tell "だれも、口をひらかなかった。\nやがて親方が、低い声で歌った。\n『おかえり。……おかえり』"
    leave(someone "魚市場の親方")
    yua.surprised "……そうか。\nそれで、二回あるのか。"
    yua.shy "……言えた。君のとなりだと、言えた。"
end
