-- 手をはなさないで
cast ""

function scenario()
    place "gear_bridge"
    music(24)
    tell "春が近づくと、川の氷が割れる。"
    sound "se_crash"
    shake()
    change "broken_bridge"
    tell "歯車橋がきしんで、足もとが消えた。"
    mil.surprised "きゃああっ！"
    quiet()
    change "under_the_bridge"
    voice "アシェル" "{name}っ！！"
    tell "腕いっぽん。マントをすてて、彼は橋からぶらさがっている。"
    voice "アシェル" "はなすな。ぜったいに、はなすな。"
    mil "アシェルさんまで、落ちちゃう……！"
    voice "アシェル" "落ちるなら、いっしょだ！\n……だが、おれは、落ちん！"
    shake()
    voice "先代団長" "引けえええっ！"
    change "hands_on_his_back"
    tell "騎士団みんなの手が、彼の背中をつかんだ。"
    music(18)
    change "broken_bridge"
    asu.sad()
    tell "橋のたもとで、しばらく、だれも話さなかった。\n抱きしめる腕が、ずっとふるえていた。"
    asu.sad "……たのむ。もう、はなさないで、くれ。"
    mil.shy "……はい。はなしません。"
end
