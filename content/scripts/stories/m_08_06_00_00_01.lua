-- 宮殿の裏口
cast "pok seo"

function scenario()
    place "canal"
    music(23)
    sei.serious()
    tell "名前のないカギは、宮殿の裏口をあけた。"
    if ask(861, "しのびあしで行こう", 862, "どうどうと行こう") == 861 then
        tell "ぬき足、さし足。\nポッケルの鈴が、ちりん。"
        pok.surprised "こ、これは、飾りだリン！"
    else
        mil "こんばんはーー！　パンの配達でーす！"
        sei.surprised "……あなたは、ときどき、天才ですね。"
    end
    place "palace_kitchen"
    someone "年老いた乳母".surprised()
    tell "砂糖の、こげた匂いがした。\n台所の老婆が、皿を落とした。"
    sei.sad()
    someone "年老いた乳母".surprised "……若さま。……セオさま、なのですか？"
    sei.sad "……おぼえて、いてくれたのですか。"
    someone "年老いた乳母".wistful "わすれるものですか。名前をつけたのは、わたしですもの。"
    music(18)
    sei.shy "……かならずもどると、申しましたから。"
    someone "年老いた乳母".wistful "ええ、ええ。八年、お待ちしました。\nお夜食が、すっかり冷めましたよ。"
    mil.surprised "あの、なべ！　こげてます！"
    someone "年老いた乳母" "こがしているのです。この匂いだけは、\nカギのかかった扉でも、通りますからね。"
    sei.surprised "…………わざと、だったのですか。"
    someone "年老いた乳母".wistful "「いま、まいりますよ」の、合図でした。\nあれから毎晩、こがしております。\n……どこかで、気づいてくださるかと。"
    sei.sad()
    tell "セオは、いちばん黒い菓子を取った。\nかりり、と、いい音がした。\n二つめは、なかなか飲みこめなかった。"
end
