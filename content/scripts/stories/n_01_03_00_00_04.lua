-- セオのうわさ
cast ""

function scenario()
    place "spice_street"
    music(14)
    someone "市場のおかみさん".happy "仮面の下は、世界一の美男子だよ！"
    someone "魚屋のおやじ" "いいや、おれは見たね。ひげもじゃの、熊だ！"
    pok.serious "ポッケルは、もうひとつ仮面があると思うリン。"
    mil "本人に、聞いてみよう。"
    seo.happy "ええ、どれも、正解です。"
    mil.angry "まじめに！"
    seo "では、まじめに。……この下には、\n甘いものを食べると、すぐに赤くなる顔があります。"
    tell "ためしに、はちみつパンをわたしてみた。"
    seo.shy "…………おいしい。"
    tell "仮面のふちから、ちょっとだけ見えた耳が、\nほんとうに、赤かった。"
    pok.happy "熊じゃ、なかったリン！"
end
