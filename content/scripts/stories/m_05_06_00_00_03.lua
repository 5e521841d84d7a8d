-- ひらかない小箱
cast ""

function scenario()
    place "barracks_box"
    music(6)
    tell "アシェルの机に、小さな箱がある。\nカギ穴は、さびて、長いことあけていないみたいだ。"
    ash()
    mil "これ、なんの箱？"
    ash.wistful "母の形見だ。……誓いを立てる日に、あけろ、と。"
    mil "誓い？"
    ash.serious "騎士の誓いは、一生に一度だ。\n剣をささげる相手を、ひとり、決める。"
    mil "王様に？"
    ash.shy "……それは、人による。"
    tell "わたしは魔法のカギを、箱の上に置いた。\n彼はそれごと、棚にもどした。\nいつもより、ほんのすこし、手前のほうに。"
end
