-- 嵐のあとの朝
cast "yua"

function scenario()
    place "harbour"
    music(1)
    yua()
    tell "嵐のあとの空は、洗いたてのシーツみたいだった。"
    if ask(761, "おかえりなさい", 762, "もう、むちゃしないで") == 761 then
        yua.surprised "……。"
        yua.shy "……た、ただ……。んん。まだ、むずかしいな。"
    else
        yua.happy "うん。約束する。……君が泣くほうが、嵐よりこわい。"
    end
    voice "港の人たち" "ユアン！　ばかやろう、よく帰った！"
    yua.wistful()
    tell "もみくちゃにされながら、彼ははじめて、\nうまく笑えない顔で笑っていた。"
end
