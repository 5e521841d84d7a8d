-- 市場が眠るころ
cast "mil seo"

function scenario()
    place "spice_night"
    music(22)
    tell "市場が眠るころ。\nセオの店だけ、小さな灯りがついている。"
    seo()
    mil "旅に出るんですか？　荷物が、まとまってる。"
    seo.wistful "ええ。ひとところに、ひと季節もいると、\n値札が、はがれてしまうので。"
    mil.sad "……わたし、まだ、パンの名前を決めてません。"
    seo.surprised "あの、朝やけの粉の？"
    mil "次に会ったら、決めようと思ってたから。\nだから、行っちゃったら、困ります。"
    seo.serious()
    tell "長い、長い沈黙。\nやがて彼は、荷物のひもを、ほどきはじめた。"
    seo.shy "……それは、商売上、困りますね。\n名前のない商品は、売れませんから。"
end
