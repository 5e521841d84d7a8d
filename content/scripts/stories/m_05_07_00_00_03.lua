-- 手をはなさないで
cast ""

function scenario()
    place "gear_bridge"
    music(24)
    sound "se_wind"
    tell "春が近づくと、川の氷が割れる。\n歯車橋がきしんで、足もとが消えた。"
    mil.surprised "きゃああっ！"
    quiet()
    ash.angry "{name}っ！！"
    asu.angry()
    tell "腕いっぽん。マントをすてて、彼は橋からぶらさがっている。"
    asu.serious "はなすな。ぜったいに、はなすな。"
    mil "アシェルさんまで、落ちちゃう……！"
    asu.angry "落ちるなら、いっしょだ！\n……だが、おれは、落ちん！"
    shake()
    voice "先代団長" "引けえええっ！"
    asu.sad()
    tell "騎士団みんなの手が、彼の背中をつかんだ。"
    music(18)
    asu.sad()
    tell "橋の上で、しばらく、だれも話さなかった。\n抱きしめる腕が、ずっとふるえていた。"
    asu.sad "……たのむ。もう、はなさないで、くれ。"
    mil.shy "……はい。はなしません。"
end
