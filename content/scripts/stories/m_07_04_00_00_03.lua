-- 歌をわすれた日
cast ""

function scenario()
    place "deck"
    music(21)
    tell "その日、ユアンは歌わなかった。"
    yua.wistful "……歌詞がね、ひとつ、思い出せないんだ。\n父さんが歌ってた歌の、いちばん最後。"
    mil "大事なところ？"
    yua.sad "たぶんね。いつも、そこで眠っちゃってたから。"
    yua.wistful()
    tell "笑ってみせる顔が、波のあいだで、小さく見える。"
    mil "じゃあ、さがそう。港じゅうの人に聞いて！"
    yua.surprised "……君は、いつも、走りだすのが早いな。"
    mil.happy "パンが焦げる前に走るのが、くせなの！"
end
