-- 看板のない店
cast "seo"

function scenario()
    place "spice_street"
    music(34)
    tell "その店には、看板がない。"
    sei "看板は、あなたが呼んでくださる声で、足りますから。"
    mil "セオーーーっ！　お客さん、五人！！"
    sei.happy "ただいま、まいります！"
    tell "香辛料と、焼きたてのパンの店。\nお客さんはみんな、帰りぎわに、同じことを言う。"
    someone "常連さん" "ここは、なんだか、うそがつけない店だねえ。"
    sei.shy "……ええ。店主が、もう、仕入れておりませんので。"
end
