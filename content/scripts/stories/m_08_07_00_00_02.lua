-- ほんとうの名前
cast ""

function scenario()
    place "palace"
    music(24)
    sep.serious()
    tell "お披露目の日。王子が、バルコニーに立つ。"
    voice "集まった人々" "お名前を！　お名前をお聞かせください！"
    if ask(873, "がんばれ、と手をふる", 874, "値切りの合図をする") == 873 then
        tell "人ごみのいちばんうしろで、わたしは、両手をふった。\n彼の目が、まっすぐに、ここを見つけた。"
    else
        sep.happy()
        tell "指を三本。「三割びき」の合図。\n王子は、ふきだして、仮面の笑いを、なくした。"
    end
    sep.serious()
    tell "王子の片手が、上着の裏へ行った。\nだれも知らない、ポケットのところへ。"
    sep.serious "わたしの名は、セオ。……それだけです。\n香辛料通りの、七番目の店の、セオです。"
    quiet()
    sound "se_crowd"
    music(27)
    sep.happy "本日、開店記念、三割びき！！"
    voice "集まった人々" "うおおおーーーっ！！"
    someone "コルタナの王".happy "……はははっ！　わが弟は、わたしより、商売がうまい！"
end
