-- 宮殿の裏口
cast "pok seo"

function scenario()
    place "palace_kitchen"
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
    leave(pok)
    someone "年老いた乳母".surprised()
    tell "砂糖の、こげた匂いがした。\n台所の老婆が、皿を落とした。"
    sei.sad()
    someone "年老いた乳母".surprised "……若さま。……セオさま、なのですか？"
    sei.sad "……おぼえて、いてくれたのですか。"
    someone "年老いた乳母".wistful "わすれるものですか。名前をつけたのは、わたしですもの。"
end
