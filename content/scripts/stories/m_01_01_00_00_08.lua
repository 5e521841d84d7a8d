-- 都のあかりをあとに
cast "pok mil emi"

function scenario()
    place "lookout_dusk"
    music(3)
    tell "花の都で、ひと月。\n今日、わたしたちは国境へ旅立つ。"
    pok.happy "バルーンも、お客さんも、たくさんふくらんだリン！"
    mil "うん。……さみしいね、ちょっとだけ。"
    emi.surprised "{name}。あれ、見て。"
    sound "se_surprise"
    tell "ふりかえると、都の窓に、\nひとつ、またひとつと灯りがともる。"
    tell "パン屋の窓、花屋の窓、白ひげのおじいさんの窓。\nみんな、こっちに向かって\nランプをふっている。"
    voice "遠くの声" "月うさぎのキャラバーン！\nまたこいよーーっ！"
    mil.happy "…………っ、はーーーい！！"
    music(36)
    pok.weeping "ぐすっ。……ミルクが、目に入ったリン。"
    emi.happy "ぼくは、いちど丘に帰るよ。庭が待ってるから。\nでも、すぐに追いつく。花が咲くより早くね。"
    mil "……うん。待ってる。\n待つの、とくいになるね。"
    emi.shy "ふふ。……それは、ぼくの役だよ。"
    sound "se_steps"
    asu.serious "……間にあったか。"
    mil.surprised "アシェルさん！　あの、お借りしたマント……。"
    asu.shy "やる。せんべつだ。\n……国境の夜は、冷える。"
    if chose(15) then asu.shy "ココアの礼だ。……半分ぶんの、な。" end
    if ask(21, "また、会えますか？", 22, "見まわり、ご苦労さまです") == 21 then
        effect "hearts"
        asu.shy "……国境までは、おれの持ち場だ。\nいやでも、会う。"
    else
        asu.happy "……ああ。見まわりだ。\nお前の前では、肩の力がぬけるな。"
    end
    place "bottle_on_signpost"
    tell "灯りがひとつずつ、遠くなる。\nそのぶん、空の星が、近くなる。"
    pok.surprised()
    tell "道しるべの上に、ミルクのびんが一本。\n肉球の判こが、おしてある。"
    pok.wistful "……からっぽだリン。\nあいつ、つめたいミルクは、\nずっと飲めなかったのに……リン。"
    mil "とけたんだね。お友だちの、氷。"
    pok.shy "……ポッケルの魔法じゃないリン。\nだれかが、あいつの扉を、\nちゃんと、たたいたんだリン。"
    mil.happy "じゃあ、わたしたちも、たたきに行こう。\n遠くの扉を、ひとつずつ。"
    pok.happy "さあ団長。次の町では、どんな「好き」に会えるリン？"
    sound "se_cart"
    tell "手帳の、次のまっ白なページに、\nわたしは一行、書いた。"
    tell "『花の都アルメリア。\nいちばんのおみやげは、またね、の声』"
end
