-- 都のあかりをあとに
cast "pok mil emi"

function scenario()
    place "lookout_dusk"
    music(3)
    tell "花の都で、ひと月。\n明日、わたしたちは国境へ向かう。"
    pok.happy "バルーンも、お客さんも、たくさんふくらんだリン！"
    mil "うん。……さみしいね、ちょっとだけ。"
    emi.surprised "{name}。あれ、見て。"
    sound "se_surprise"
    tell "ふりかえると、都の窓に、ひとつ、またひとつ、\n灯りがともっていく。"
    tell "パン屋の窓、花屋の窓、白ひげのおじいさんの窓。\nみんな、こっちに向かって\nランプをふっている。"
    someone "遠くの声" "月うさぎーー！　またこいよーーっ！"
    mil.happy "…………っ、はーーーい！！"
    music(36)
    pok.shy "ぐすっ。……ミルクが、目に入ったリン。"
    emi.happy "ぼくは、いちど丘に帰るよ。庭が待ってるから。\nでも、すぐに追いつく。花が咲くより早くね。"
    mil "……うん。待ってる。待つの、とくいになる。"
    emi.shy "ふふ。……それは、ぼくの役だよ。"
    sound "se_steps"
    ash.serious "……間にあったか。"
    mil.surprised "アシェルさん！　あの、お借りしたマント……。"
    ash.shy "やる。せんべつだ。\n……国境の夜は、冷える。"
    if chose(15) then ash.shy "ココアの礼だ。……半分ぶんの、な。" end
    if ask(21, "また、会えますか？", 22, "見まわり、ご苦労さまです") == 21 then
        effect "hearts"
        ash.shy "……国境までは、おれの持ち場だ。\nいやでも、会う。"
    else
        ash.happy "……ああ。見まわりだ。\nお前の前では、肩の力がぬけるな。"
    end
    leave(ash)
    tell "灯りがひとつずつ、遠くなる。\nそのぶん、空の星が、近くなる。"
    pok.serious "さあ団長。次の町では、どんな「好き」に会えるリン？"
    sound "se_cart"
    tell "まっ白だった手帳に、わたしは最初の一行を書いた。"
    tell "『花の都アルメリア。\nいちばんのおみやげは、またね、の声』"
end
