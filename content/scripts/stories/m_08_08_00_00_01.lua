-- また、ごひいきに
cast "seo"

function scenario()
    place "spice_street"
    music(36)
    sei.happy "お包みしました。旅のぶん、ひと月。"
    mil "え、多いよ！？"
    sei.wink "なくなるころ、また、買いにいらしてください。\n商人は、そうやって約束をするのです。"
    tell "キャラバンの中は、彼の香りでいっぱいだ。\n角をまがっても、町を出ても、まだ、そばにいる。"
    sei "またのお越しを。……かならず、ですよ。"
end
