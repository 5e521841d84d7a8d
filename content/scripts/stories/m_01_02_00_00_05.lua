-- 迷子の羊をさがせ
cast ""

function scenario()
    place "lookout"
    music(5)
    someone "羊かいのコル".sad "た、たすけてください……！\n羊が一ぴき、たりないんです！"
    mil "大変！　最後に見たのは？"
    someone "羊かいのコル".sad "数えていたら、眠ってしまって……。"
    pok.serious "羊かいに、いちばんむいてないリン。"
    place "brook"
    sound "se_run"
    tell "丘をこえ、野原をぬけて、\nわたしたちは走りまわった。"
    mil "はあ、はあ。\n……あ、いた！　川べりの、白いの！"
    pok.surprised "つかまえたリン！　……むぎゅっ！？"
    place "caught_by_the_flock"
    tell "「メエ」と鳴いたそれは、ポッケルをぺろりとなめ、\nそのまま群れへ、くわえて帰っていった。"
    place "brook"
    someone "羊かいのコル".happy "ああ、よかった。これで、ぴったりだ。"
    pok.angry "ぴったりじゃないリン！\nポッケルは、数に入らないリン！"
    mil.happy "あははははっ！"
    someone "羊かいのコル" "お礼に、毛糸の屋台はいかがです？\n羊が、ふえすぎてしまって。"
    if ask(29, "気もちだけで", 30, "ぜひ、ください！") == 29 then
        pok "そうリン。これ以上、なめられたくないリン。"
    else
        pok.sad "……ポッケルの毛は、売りものじゃないリン。"
    end
end
