-- 帰る港
cast "yua"

function scenario()
    place "deck_before_town"
    music(2)
    sound "se_sea"
    tell "水平線に、白い町が見えてくる。\n港じゅうが、手をふっている。"
    voice "港の人たち" "おかえりーーーっ！　ユアンーー！"
    yua.serious()
    tell "彼は大きく息をすった。\nとなりのわたしの手を、ぎゅっとにぎって。"
    yua.happy "ただいまーーーーーっ！！！"
    place "harbour"
    yua.happy()
    tell "港が、しんとした。それから、歓声がはじけた。\nその言葉を、みんな、ずっと待っていたのだ。"
    yua.shy "……言えた。君のとなりだと、言えた。"
end
