-- 風車小屋の朝
cast "pok emi mil"

function scenario()
    pan "mill_dawn"
    music(1)
    tell "ひだまりの丘の朝は、\n風車のきしむ音ではじまる。"
    mil "ん……。もう、朝……？"
    tell "おじいちゃんがのこした風車小屋で、\nわたしはひとり、小さなパン窯の番をしている。"
    mil "粉よし、水よし、窯の火よし。\n今日もいい日になりそう！"
    sound "se_knock"
    emi.happy "おはよう、{name}。\nねぐせ、今日はチューリップみたいだね。"
    mil.surprised "えっ、うそ！　どこ！？"
    emi.wink "うしろ。……うん、咲いてる咲いてる。"
    tell "幼なじみのエミル。となりの庭の庭師で、\n毎朝こうして、花とからかいを届けにくる。"
    emi.happy "はい、今日のぶん。丘でいちばん早く咲いたんだ。\n君に見せようと思って。"
    mil "……ありがとう。きれい。"
    emi.shy "うん。……よかった。"
    tell "エミルは何か言いかけて、\nそのまま空を見あげた。"
    quiet()
    emi.surprised "ねえ、{name}。\nあれ……こっちに、落ちてきてない？"
    mil.surprised "鳥？　ううん、帽子？\n……帽子をかぶった、羊？"
    sound "se_fall"
    music(4)
    emi.surprised()
    tell "ひゅるるるるるる……"
    sound "se_crash"
    shake()
    change "feet_in_the_bread"
    emi.surprised()
    tell "どっしーーーん！！\nそれは、焼きたてのパンの山に、頭からささった。"
    emi.surprised "……{name}。\nパンから、足が生えてる。"
    mil.surprised "と、とりあえず、ひっこぬこう！\nせーのっ！"
    emi.surprised()
    sound "se_poof"
    effect "smoke"
    pok.surprised()
    change "mill_dawn"
    pok.surprised "ぷはーーーっ！！\nふかふかだリン！　命びろいしたリン！"
    pok.happy "このパン、最高の着地場所だリン！\n星みっつ、あげるリン！"
    emi.surprised()
    mil "しゃ、しゃべった……。"
    pok "ポッケルはポッケルだリン。\n旅の魔法使いだリン。ミルク、あるリン？"
    pok.shy()
    tell "……ずうずうしい。\nなのに、そのおなかが\n「ぐう」と鳴ったから。"
    mil "ふふっ。……いま、あたためるね。"
    sound "se_pour"
    pok.happy "んくっ、んくっ……ぷはー！\nこれは、<g>しあわせミルク</g>だリン！"
    music(2)
    pok.serious "決めたリン。お前、名前は？"
    mil "{name}。……どうして？"
    effect "focus"
    pok.happy "{name}！\n今日からお前が、<r>キャラバンの団長</r>だリン！"
    mil.surprised "……はい？"
    emi.surprised "……はい？"
    tell "風車がひとつ、大きくまわった。\nこれが、わたしの長い長い旅の、最初の朝だった。"
end
