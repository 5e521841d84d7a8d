-- 出発の朝
cast "pok mil emi"

function scenario()
    pan "mill_strange_sky"
    music(1)
    tell "出発の朝。\n丘の空は、見たことのない色をしていた。"
    pok.happy "忘れものはないリン？\nミルクと、ミルクと、それからミルク！"
    mil "パン種、着がえ、おじいちゃんの手帳。\n……うん。だいじょうぶ。"
    place "four_postcards"
    tell "手帳には、おじいちゃんあての\n絵はがきが四枚、はさんであった。"
    tell "時計職人の<b>フィン</b>、司書の<b>オスカー</b>。\n港の<b>カイ</b>に、仮面の商人<b>セオ</b>。\nこの人たちにも、会えるだろうか。"
    place "mill_strange_sky"
    sound "se_door"
    tell "窯の火を落として、戸にカギをかける。\n風車小屋がこんなにしずかなのは、\n生まれてはじめてだ。"
    tell "ふりむくと、村のみんなが\n丘をのぼってきていた。"
    someone "パン屋のブルノ".happy "丘のパンは、おれにまかせな！\n風車にも、ときどき油をさしとくよ！"
    someone "村のおばあさん" "つらくなったら、帰っておいで。\nつらくなくても、帰っておいで。"
    someone "食堂のママ".wink "アナタには、<r>心略図</r>を持たせるわ。\n大切な人に出会ったら、ひらくのよ♪"
    leave(someone "村のおばあさん")
    leave(someone "食堂のママ")
    tell "ひとり、またひとり、手をにぎってくれる。\nでも、いちばん見たい顔だけが、そこにない。"
    mil.sad "エミル、ねぼうかな。……めずらしい。"
    sound "se_run"
    emi.calling "{name}ーーっ！　まって！"
    mil.surprised "エミル！？　その荷物、なに！？"
    emi.shy "はあ、はあ……。花の、苗だよ。\n都の花市に、届けものがあるんだ。"
    mil "都まで、いっしょに？"
    emi.shy "たまたまだよ。たまたま。\n同じ日に、同じ方角で、\n席がひとつ、あいていたら……\nいいなって。"
    if has_read(1010005) and chose(11) then
        emi.shy "……それに、君が言ったんだよ。\n「エミルも、来る？」って。"
    elseif has_read(1010005) and chose(12) then
        emi.shy "……それに、見とどけたいんだ。\n君の「まだ、わからない」が、\nどんな芽を出すのか。"
    end
    pok.wink "席ならあるリン。団長のとなりだリン。"
    mil.happy "……ふふっ。\nご乗車、ありがとうございます！"
    emi.happy "うん。よろしくお願いします、団長さん。"
    sound "se_cart"
    effect "confetti"
    still(1)
    tell "車輪が、ことりと鳴って、まわりだす。"
    tell "ふりかえると、風車が小さく手をふっていた。\nいってらっしゃい、と聞こえた気がした。"
    end_still()
    place "road_dawn"
    music(36)
    emi "ねえ、{name}。"
    mil "うん？"
    emi.happy "行ってきますって、言おうか。\n……いっしょに。"
    tell "せーの、で息をすって。\nわたしたちの声は、丘を三つこえていった。"
end
