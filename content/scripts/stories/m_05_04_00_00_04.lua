-- りんごのタルト事件
cast ""

function scenario()
    place "gear_city"
    music(4)
    tell "事件は、おやつの時間に起きた。\n窓で冷ましていた、りんごのタルトが、消えた。"
    pok.surprised "ポッケルじゃないリン！　まだ！"
    mil.serious "まだ、って言った。……でも、足あとがある。\n大きい。ブーツ。歩幅が、とてもきちんとしてる。"
    tell "足あとは、まっすぐ詰所の裏へ。\n角をまがると――"
    still(2)
    tell "口のはしに、ひとかけら。\n銀の騎士が、皿を持って固まっていた。"
    wait_for(1)
    end_still()
    place "barracks"
    ash.serious "……取り調べを受ける。"
    mil "理由を、どうぞ。"
    ash.sad "窓から、落ちそうだった。救助した。\n……救助したら、匂いがした。"
    mil.happy "あははははっ！　それ、あなたのぶんですよ？"
    ash.surprised "……なに？"
    mil "お皿の裏、見て。"
    tell "『アシェルさんへ。いつもありがとう』\n彼は三回読んで、それから、両手で顔をおおった。"
    ash.shy "……すまない。\n……うまかった。とても。"
end
