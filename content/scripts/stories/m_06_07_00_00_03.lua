-- 時計塔のうた
cast "fin mil"

function scenario()
    place "gear_city_at_three"
    music(27)
    tell "新しい時計塔は、三時になると、歌をうたう。\nちょっと調子のはずれた、楽しい歌。"
    voice "町の人たち" "あの歌を聞くと、おやつの時間だねえ。"
    fin.happy "ねじ一本、あまったからね！　そのぶん、はずれるんだ！"
    mil.surprised "また、あまったの！？"
    fin.wink "わざとだよ。\n……次に直しにくる、理由がいるでしょ？"
    tell "塔の上の職人は、もう、子どもみたいには笑わない。\n大人みたいに、子どものように、笑う。"
end
