-- 手をふる港
cast "yua mil"

function scenario()
    place "harbour"
    music(36)
    yua.happy "さあ、出航だ！　みやげは、なにがいい？"
    mil.happy "歌！　まだ、だれも知らないやつ！"
    yua "おやすいご用さ。……{name}も、元気で。"
    tell "彼は海へ、わたしは陸の道へ。\n手をふる港が、ふたりの、まんなかにある。"
    yua.shy "ぼくの帆には、君の布がある。\nどこにいても、赤と白が、目に入るんだ。"
    tell "船が、小さくなる。歌だけが、いつまでも近かった。"
end
