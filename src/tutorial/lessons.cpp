// Everything Pokkel teaches. The comments tell what the player sees behind him: he and the arrow keep clear of
// what a page is about. Steps 1, 2 and 15 have no pages.
#include "tutorial/lessons.h"

namespace {

constexpr int kAny = Lesson::kAnySubStep;

// Where he speaks.
constexpr int kTop = 1000; // above a usual dialog, below the header bar
constexpr int kHigh = 820;
constexpr int kUnderKey = 780;    // between a magic's reward and the words of its dialog
constexpr int kUnderCharge = 680; // in the free middle of a balloon's dialog
constexpr int kMiddle = 620;
constexpr int kOverClose = 405; // above the button that closes a list
constexpr int kLow = 350;       // below a usual dialog or a lesson's board, above the footer bar
constexpr int kFoot = 275;      // below a result's button

} // namespace

// clang-format off
std::vector<Lesson> writeLessons() { return {

// ---- the first walk on the story map ----------------------------------------------------------------

// The chart of the prologue; behind pages 5 and 6 a picture of a replay.
{STEP_STORY_CHART, 1, {
    Page(POKK_KANGEKI, kTop, "姫～！\n会えて嬉しいリン♪").at(1, 0),
    Page(POKK_MANZOKU, kTop, "これからは[ポッケル]と一緒に\n幸せめざしてばんがるリン！").at(1, 0),
    Page(POKK_NORMAL, kTop, "ストーリーは、この[チャート]で\nすすめていくのリン").at(1, 0),
    Page(POKK_NORMAL, kTop, "上の\b方のストーリーを選んだら\n先にすすんで、").at(1, 0).pointing(ARROW_RIGHT, 270, 575),
    Page(POKK_NORMAL, kTop, "過去のストーリーを選んだら、\n物語をよみかえせるリン！").at(1, 0).pointing(ARROW_RIGHT, 270, 355),
    Page(),
    Page(POKK_KANGEKI, kLow, "[リプレイ中]には、[みんなのコメント]も\n一緒に読めて楽しいリ～ン♪").at(1, 0),
    Page(POKK_KANGEKI, 500, "さぁ、早速すすめるリン！").at(1, 0).saving(),
}},
// The player has picked a story that isn't open yet.
{STEP_STORY_CHART, 2, {
    Page(POKK_KOMARU, kHigh, "姫、気が早いリン！\nこのお話は、[まだ読めない]リン"),
    Page(POKK_NORMAL, kHigh, "[戻る]をタップして、\n手前のお話から読んでいくリン").pointing(ARROW_DOWN, 120, 160),
}},
// The road forks; from now on the chart scrolls.
{STEP_FORK, kAny, {
    Page(POKK_BIKKURI, kTop, "[わかれ道]だリン！\nどのお話を選ぶかは、姫しだいリン"),
    Page(POKK_MANZOKU, kTop, "チャートは[指でなぞる]と動くリン\nよーく見わたして決めるリン♪").saving(),
}},
// After the prologue's last story.
{STEP_PROLOGUE_READ, kAny, {
    Page(POKK_KANGEKI, kMiddle, "[プロローグ]、読みおわったリン！\nいよいよ旅のはじまりリン♪"),
    Page(POKK_HATENA, kMiddle, "団長なのに、なんで「姫」かって？\nミルクをくれた人は、みんな姫リン"),
    Page(POKK_MANZOKU, kMiddle, "この先には、すてきな[出会い]が\nパンの山ほど待ってるリン"),
    Page(POKK_NORMAL, kMiddle, "旅のしたくができるように\n[ホーム]と[ショップ]を開けたリン"),
    Page(POKK_KANGEKI, kMiddle, "まずは[ホーム]へ、ごあんないリン！"),
}},

// ---- home -------------------------------------------------------------------------------------------

{STEP_HOME, 1, {
    Page(POKK_KANGEKI, kLow, "じゃーん！　ここが[ホーム]だリン\n姫とポッケルの、くつろぎの場所リン♪"),
}},
// The collection's button is lit, a board stands above it.
{STEP_HOME, 2, {
    Page(POKK_NORMAL, kLow, "これは[コレクション]リン\n旅の思い出がしまってあるリン").pointing(ARROW_RIGHT, 435, 508),
    Page(POKK_MANZOKU, kLow, "読んだ[お話]も、あつめた[絵]も\nいつでも見かえせるリン♪"),
}},
// The button of the character chart is lit.
{STEP_HOME, 3, {
    Page(POKK_NORMAL, kLow, "そしてこっちが、とっておきの\n[心略図]だリン！").pointing(ARROW_RIGHT, 435, 688),
    Page(POKK_MANZOKU, kLow, "食堂の[ママ]がくれた魔法の地図リン\n気になる人の[こころ]がのぞけるリン"),
}},
// Four boards about that chart: who is in it, the two hearts, profiles, endings.
{STEP_HOME, 4, {
    Page(POKK_NORMAL, kLow, "旅で[出会った人]は\nここにどんどんふえていくリン"),
    Page(POKK_HATENA, kLow, "姫の運命の人は、だれリン？\nポッケル、毛がそわそわするリン"),
}},
{STEP_HOME, 5, {
    Page(POKK_NORMAL, kLow, "運命の人の顔をタップすると\n[LOVE度]と{RUVO度}がわかるリン"),
}},
{STEP_HOME, 6, {
    Page(POKK_MANZOKU, kLow, "[プロフィール]も見られるリン\n恋はまず、好物をおさえるリン！"),
}},
{STEP_HOME, 7, {
    Page(POKK_KANGEKI, kLow, "ふたりのこころしだいで\n物語の[結末]も変わるリン！"),
}},
{STEP_HOME, 8, {
    Page(POKK_MANZOKU, kLow, "ホームのあんないは、おしまいリン\nまよったら、ここに帰ってくるリン♪").saving(),
}},
// The button that goes on with the story is lit; then only the arrow stays.
{STEP_HOME, 9, {
    Page(POKK_BIKKURI, kLow, "のんびりしすぎたリン！\n花の都[アルメリア]が待ってるリン"),
    Page(POKK_KANGEKI, kLow, "[つづきから]をタップして\n第1章へ出発リン！").pointing(ARROW_RIGHT, 320, 865),
}},
{STEP_HOME, 10, {
    Page().pointing(ARROW_RIGHT, 320, 865).lettingThrough(),
}},

// ---- the caravan opens ------------------------------------------------------------------------------

// On the map; a story that costs charin is lit in the middle.
{STEP_CHARIN_NEEDED, 1, {
    Page(POKK_KANGEKI, kTop, "姫、お店びらき、おめでとうリン！\nこの調子でつぎのお話へ……"),
    Page(POKK_BIKKURI, kTop, "ちょっと待つリン！　ここから先の\nお話には[チャリン]をつかうリン").pointing(ARROW_RIGHT, 245, 530),
    Page(POKK_KOMARU, kTop, "お金は、すぐへるリン……\nおもにポッケルのミルク代リン"),
    Page(POKK_MANZOKU, kTop, "でも平気リン！　チャリンは\n[キャラバン]でかせげるリン"),
    Page(POKK_KANGEKI, kTop, "さっそくお店を見にいくリン！").saving(),
}},
// At home, for a player who left before the caravan was explained.
{STEP_CHARIN_NEEDED, 2, {
    Page(POKK_BIKKURI, kLow, "姫、おかえりリン！\n[お客さん]がお待ちかねリン"),
    Page(POKK_KANGEKI, kLow, "いそいで[キャラバン]へ行くリン！"),
}},
{STEP_FIRST_VISITORS, 1, {
    Page(POKK_KANGEKI, kTop, "ここが姫の[キャラバン]だリン！\nパンのいいにおいがするリン♪"),
    Page(POKK_HATENA, kTop, "くんくん……足音も聞こえるリン\nだれか来たみたいリン？"),
}},
// Two visitors have walked in.
{STEP_FIRST_VISITORS, 2, {
    Page(POKK_BIKKURI, kTop, "[お客さん]だリン！\nふたりも来てくれたリン！"),
    Page(POKK_NORMAL, kTop, "お客さんを[指でなぞって]\nお店へごあんないするリン"),
}},
{STEP_FIRST_VISITORS, 5, {
    Page(POKK_KANGEKI, kTop, "まいどありリン♪　よろこんだ人は\n[チャリン]を置いていってくれるリン"),
}},
// One of them has dropped a card, which fills the screen.
{STEP_FIRST_VISITORS, 6, {
    Page(POKK_BIKKURI, kLow, "お客さんが、なにかくれたリン！\nこれは[ネタカード]だリン！").saving(),
    Page(POKK_NORMAL, kLow, "カードには、ここでしか読めない\n[ちいさなお話]が入ってるリン"),
    Page(POKK_MANZOKU, kLow, "[コレクション]にしまっておくから\nあとでゆっくり読むリン"),
    Page(POKK_NORMAL, kTop, "いまは[閉じる]をタップして\nお店にもどるリン").pointing(ARROW_DOWN, 320, 262),
}},
// Fever. Between sub-steps 1 and 6 the caravan leads through its menu with the arrow alone.
{STEP_FEVER, 1, {
    Page(POKK_KOMARU, kMiddle, "もっとお客さんがほしいリン……\nこんなときは[しあわせミルク]リン！"),
    Page(POKK_MANZOKU, kMiddle, "今日はポッケルのおごりリン\n[メニュー]から[フィーバー]を選ぶリン").pointing(ARROW_RIGHT, 505, 908),
}},
{STEP_FEVER, 6, {
    Page(POKK_KANGEKI, kTop, "どどどーっと来るリン！\nはしからはしまで[まとめてなぞる]リン！"),
}},
{STEP_FEVER, 7, {
    Page(POKK_KANGEKI, kTop, "大はんじょうリン！\n姫は商売の天才リン♪"),
    Page(POKK_NORMAL, kTop, "お客さんは[お留守のあいだ]も来るリン\nときどきのぞいてあげるリン"),
    Page(POKK_MANZOKU, kTop, "おさいふもふくらんだし、\n[ストーリー]のつづきへ行くリン！").saving(),
}},

// ---- keys and magic ---------------------------------------------------------------------------------

// On the map, the banner of a locked story across the middle.
{STEP_KEY_LOCK, kAny, {
    Page(POKK_BIKKURI, kLow, "たいへんリン！\nお話に[ロック]がかかってるリン！"),
    Page(POKK_KOMARU, kLow, "押しても引いてもだめリン……\nあけるには[カギ]がいるリン"),
    Page(POKK_KANGEKI, kLow, "大魔法使いの出番リン！\n[キャラバン]でカギをつくるリン").saving(),
}},
{STEP_FIRST_BALLOON, 1, {
    Page(POKK_BIKKURI, kMiddle, "むむっ、ぼうしがぴりぴりするリン\n[魔法]がひらめきそうリン！"),
}},
// The new balloon's dialog.
{STEP_FIRST_BALLOON, 2, {
    Page(POKK_KANGEKI, kUnderCharge, "出たリン、[魔法のバルーン]！\nこれがカギに変わるリン"),
    Page(POKK_NORMAL, kUnderCharge, "お客さんの[ハート]をあつめて\nぱんぱんにふくらませるリン"),
    Page(POKK_MANZOKU, kUnderCharge, "[OK]をタップして\nチャージをはじめるリン！").pointing(ARROW_DOWN, 450, 280).saving(),
}},
// The first heart has reached the caravan's own Pokkel, who is lit at the upper left; then a board.
{STEP_FIRST_HEART, 1, {
    Page(POKK_KANGEKI, kHigh, "見たリン？　お客さんの[ハート]が\nポッケルのバルーンに入ったリン！").fromTopLeft(),
    Page(POKK_MANZOKU, kHigh, "姫のお店を「好き」って思う気もちが\n[魔法のもと]になるリン").fromTopLeft(),
}},
{STEP_FIRST_HEART, 2, {
    Page(POKK_NORMAL, kLow, "チャージが[100％]になったら\nポッケルが魔法をかけるリン").fromTopLeft(),
    Page(POKK_KANGEKI, kLow, "どんどんなぞって\nどんどんあつめるリン！").fromTopLeft().saving(),
}},
// The balloon is full; the same place is lit.
{STEP_FIRST_KEY, 1, {
    Page(POKK_BIKKURI, kMiddle, "バルーンが[まんたん]リン！").pointing(ARROW_LEFT, 165, 940),
    Page(POKK_MANZOKU, kMiddle, "姫、よくがんばったリン\nあとはポッケルにまかせるリン"),
    Page(POKK_KANGEKI, kMiddle, "ミルクル、ふわくる、ポッケルリン！\n[カギ]になるリ～ン！"),
}},
// The key, and below it the question whether to go to the story.
{STEP_FIRST_KEY, 2, {
    Page(POKK_KANGEKI, kUnderKey, "大成功リン！　[カギ]ができたリン！\nもっとほめてもいいリン♪"),
    Page(POKK_NORMAL, kUnderKey, "[ストーリーへ]をタップして\nロックをあけにいくリン").pointing(ARROW_UP, 450, 220).saving(),
}},
// On the map again, the banner of the opened lock.
{STEP_LOCK_OPENED, kAny, {
    Page(POKK_KANGEKI, kLow, "かちゃり！　[ロック解除]リン！\nこれでつづきが読めるリン♪"),
    Page(POKK_MANZOKU, kLow, "またロックに出会ったら[キャラバン]リン\nお急ぎなら[ジェム]でもあくリン").saving(),
}},

// ---- LOVE and RUVO ----------------------------------------------------------------------------------

// After the story that first moves a heart: LOVE has risen, RUVO has fallen, or neither.
{STEP_LOVE_AND_RUVO, 1, {
    Page(POKK_KANGEKI, kLow, "姫のこたえで[LOVE度]が上がったリン！\nこれは恋の予感リン♪"),
}},
{STEP_LOVE_AND_RUVO, 2, {
    Page(POKK_KANGEKI, kLow, "姫のこたえで{RUVO度}が下がったリン！\nこころのとびらが、ゆるんだリン♪"),
}},
{STEP_LOVE_AND_RUVO, 3, {
    Page(POKK_HATENA, kLow, "姫のこたえで、あの人の[こころ]が\n動くこともあるって知ってたリン？"),
}},
// A board with the two hearts side by side.
{STEP_LOVE_AND_RUVO, 4, {
    Page(POKK_NORMAL, kLow, "ポッケル先生の、恋の授業リン\nこころには[ふたつのハート]があるリン"),
    Page(POKK_MANZOKU, kLow, "[LOVE度]は、姫を好きな気もちリン").pointing(ARROW_UP, 180, 655),
    Page(POKK_KANGEKI, kLow, "高くなるほど、あの人の言葉が\nはちみつみたいに[あまく]なるリン♪"),
    Page(POKK_KOMARU, kLow, "{RUVO度}は、こころをとざす力リン\nさいしょはみんな、かちこちリン").pointing(ARROW_UP, 460, 655),
    Page(POKK_NORMAL, kLow, "低くなるほど、かくしていた\n[ほんとうの気もち]が聞けるリン"),
    Page(POKK_NORMAL, kLow, "お話の[ももいろ]のこたえで[LOVE]アップ\n{むらさき}のこたえで{RUVO}ダウンリン"),
    Page(POKK_MANZOKU, kLow, "[魔法]や[アイテム]でも変えられるリン\nいまのようすは[心略図]で見るリン"),
    Page(POKK_KANGEKI, kLow, "[LOVE]は上げる、{RUVO}は下げる！\nここ、テストに出るリン！"),
}},
// After the story's rewards.
{STEP_LOVE_AND_RUVO, 5, {
    Page(POKK_MANZOKU, kMiddle, "お話を読むと、こんなふうに\n[ごほうび]がもらえることもあるリン"),
    Page(POKK_KANGEKI, kMiddle, "恋も旅も、ここからが本番リン！\n姫の思うままにすすむリン♪"),
}},

// ---- missions ---------------------------------------------------------------------------------------

// Over the mission list that opens chapter 4: sub-step 2 the first time, 3 on a later journey.
{STEP_MISSIONS, 1, {
    Page(POKK_KANGEKI, kOverClose, "姫〜！\b\n\b[%s]との愛の予感が高まって\n\b[心略図]がぱわーあっぷ！").at(-10, 10),
    Page(POKK_MANZOKU, kOverClose, "[心略ミッション]が見れるようになったリン♪").at(-22, -10),
}},
{STEP_MISSIONS, 2, {
    Page(POKK_KANGEKI, kOverClose, "このミッションを[ぜんぶクリア]できたら\n心略完了！[LOVE END]だリン！").at(-10, 0),
    Page(POKK_NORMAL, kOverClose, "まずは4章の心略ミッションを\n見てみるリ〜ン").at(30, 0),
}},
{STEP_MISSIONS, 3, {
    Page(POKK_MANZOKU, kOverClose, "[心略ミッション]をクリアしていって\nめざせ[LOVE END]リン♪").at(0, 0),
}},
// On the map, the missions' button lit at the upper right.
{STEP_MISSIONS, 4, {
    Page(POKK_NORMAL, kMiddle, "\b4章の心略ミッションは\b[ここ]か").at(22, -10).pointing(ARROW_RIGHT, 425, 990),
    Page(POKK_NORMAL, kMiddle, "\b\b[心略図]から見れるリン").at(40, -10),
    Page(POKK_HATENA, kMiddle, "\bミッションにはいろんな種類があるけど").at(-20, -10),
    Page(POKK_KANGEKI, kMiddle, "\b章が終わるまでに\nがんばって[ぜんぶクリア]するリン！").at(0, 0),
    Page(POKK_MANZOKU, kMiddle, "\bもし失敗しちゃっても\nジェムがあれば挽回できるリン").at(0, 0),
}},
// The board with the two hearts, LOVE lit.
{STEP_MISSIONS, 5, {
    Page(POKK_NORMAL, kLow, "\bさあ姫、\b\b[%s]と\n幸せになれるかどうかは姫次第リン！").at(-10, 0),
    Page(POKK_MANZOKU, kLow, "\b\bぜんぶの心略ミッションをクリアして\n[LOVE END]をつかみとるリン").at(-10, 0),
    Page(POKK_KANGEKI, kLow, "ポッケルも応援するリン！").at(40, -10).saving(),
}},
// A story's details, the place of its conditions lit.
{STEP_STORY_CONDITIONS, kAny, {
    Page(POKK_NORMAL, kHigh, "読むのに[条件]がいるお話は\nここにしるしが出るリン\nタップすると、くわしくわかるリン").saving(),
}},
// The banner of the first mission against the clock.
{STEP_TIMED_MISSION, kAny, {
    Page(POKK_BIKKURI, kLow, "姫、[時間制限]つきの\nミッションがはじまったリン！"),
    Page(POKK_NORMAL, kLow, "キャラバンに[とくべつな魔法]が出るリン\n時間内にまんたんにするリン"),
    Page(POKK_KOMARU, kLow, "時間がすぎると、ミッションは\n[失敗]になっちゃうリン……"),
    Page(POKK_KANGEKI, kLow, "間にあわないときは[フィーバー]リン！\n恋はスピード勝負リン！").saving(),
}},

// ---- the caravan grows ------------------------------------------------------------------------------

// The dialog of the first new caravan level, low on the screen.
{STEP_CARAVAN_LEVEL, kAny, {
    Page(POKK_KANGEKI, kTop, "ぱんぱかリーン！\n[キャラバンレベル]が上がったリン！"),
    Page(POKK_NORMAL, kTop, "お客さんをもてなすと\n[経験値]がたまっていくリン"),
    Page(POKK_MANZOKU, kTop, "レベルが上がると[デコ]をたくさん置けて\nお店の[増築]もできるようになるリン"),
    Page(POKK_KANGEKI, kTop, "めざすは世界一のキャラバンリン！").saving(),
}},
// A balloon's dialog, the visitors it likes lit in the middle.
{STEP_BALLOON_LIKES, kAny, {
    Page(POKK_HATENA, kTop, "おや？　このバルーンには\n[好み]があるみたいリン").pointing(ARROW_LEFT, 385, 570),
    Page(POKK_MANZOKU, kTop, "ここに出ているお客さんのハートなら\nいつもより[たくさんチャージ]できるリン"),
    Page(POKK_KANGEKI, kTop, "見かけたら、まっさきになぞるリン！").saving(),
}},
// A character who carries a balloon is lit in the street.
{STEP_LOVE_RUVO_BALLOON, 1, {
    Page(POKK_BIKKURI, kTop, "姫、見るリン！\nあの人が[魔法]を持ってきたリン！"),
}},
{STEP_LOVE_RUVO_BALLOON, 2, {
    Page(POKK_MANZOKU, kTop, "あれは、こころにきく魔法リン\n[LOVE度]や{RUVO度}が変わるリン♪"),
}},
{STEP_LOVE_RUVO_BALLOON, 3, {
    Page(POKK_KANGEKI, kTop, "せっかくのおくりものリン\n[チャージ]して、気もちにこたえるリン！").saving(),
}},
// A visitor's first new fan level; a board.
{STEP_FAN_LEVEL, kAny, {
    Page(POKK_KANGEKI, kLow, "お客さんの[ファンレベル]が\n上がったリン！"),
    Page(POKK_NORMAL, kLow, "何度もごあんないすると\nお店の[ファン]になってくれるリン"),
    Page(POKK_MANZOKU, kLow, "レベルが上がると、うれしい\n[ファンボーナス]がもらえるリン♪"),
    Page(POKK_NORMAL, kLow, "みんなのファンレベルは\n[お客さん図鑑]で見られるリン"),
    Page(POKK_MANZOKU, kLow, "ちなみに姫のファン第1号は\nポッケルだリン。ゆずらないリン").saving(),
}},
// The first letter: the dialog that proposes it, the visitor's page, the question, the result.
{STEP_LETTER, 1, {
    Page(POKK_HATENA, kTop, "あれれ？　このお客さん、\nファンレベルが[止まっちゃった]リン"),
    Page(POKK_MANZOKU, kTop, "こんなときは[手紙]リン！\nもっとファンになってくれるリン"),
    Page(POKK_KANGEKI, kTop, "[OK]をタップして、書きにいくリン！").pointing(ARROW_UP, 450, 410),
}},
{STEP_LETTER, 2, {
    Page().pointing(ARROW_RIGHT, 330, 485).lettingThrough(),
}},
{STEP_LETTER, 3, {
    Page(POKK_NORMAL, kTop, "手紙を送るには[チャリン]がいるリン\nいわゆる切手代リン"),
    Page(POKK_MANZOKU, kTop, "はじめての1通は[ポッケルのおごり]リン\n心をこめて送るリン♪"),
}},
{STEP_LETTER, 4, {
    Page().lettingThrough(),
}},
{STEP_LETTER, 5, {
    Page(POKK_KANGEKI, kTop, "とどいたリン！\nファンレベルの[上限]が上がったリン♪"),
    Page(POKK_MANZOKU, kTop, "またレベルが止まったら、手紙リン\n筆まめな姫は、もてるリン！").saving(),
}},
// The question whether to extend the caravan, low on the screen; then a board above it.
{STEP_EXTENSION, 1, {
    Page(POKK_BIKKURI, kTop, "姫、大ニュースリン！\nキャラバンを[増築]できるリン！"),
}},
{STEP_EXTENSION, 2, {
    Page(POKK_NORMAL, kMiddle, "増築すると、お店の[テナント]を\nもっとならべられるリン"),
    Page(POKK_MANZOKU, kMiddle, "お店がふえれば、お客さんも\n[チャリン]もふえるリン♪"),
    Page(POKK_KANGEKI, kMiddle, "さっそく[ショップ]を見にいくリン！").pointing(ARROW_UP, 450, 170).saving(),
}},
// The layout editor with a tenant: its details with the visitors lit, then the button that confirms or,
// after a long press on a tenant, exchanges.
{STEP_TENANT_LAYOUT, 1, {
    Page(POKK_KANGEKI, kTop, "もようがえの時間リン！\nここでは[テナント]をならべるリン"),
    Page(POKK_NORMAL, kTop, "置きたい[場所をタップ]すると\nお店を入れかえられるリン"),
}},
{STEP_TENANT_LAYOUT, 2, {
    Page(POKK_NORMAL, kTop, "テナントには、そのお店が大好きな\n[お客さん]がいるリン").pointing(ARROW_LEFT, 275, 450),
    Page(POKK_MANZOKU, kTop, "いろんなお店を置いて\n[新しいお客さん]に会うリン♪"),
}},
{STEP_TENANT_LAYOUT, 3, {
    Page(POKK_NORMAL, kHigh, "場所が決まったら\n[右のボタン]をタップするリン").pointing(ARROW_DOWN, 450, 200).saving(),
}},
// The same with a decoration and its effect.
{STEP_DECO_LAYOUT, 1, {
    Page(POKK_KANGEKI, kTop, "[デコ]でキャラバンを\nかわいくかざるリン♪"),
    Page(POKK_NORMAL, kTop, "デコは[指で動かして]\n好きなところに置けるリン"),
}},
{STEP_DECO_LAYOUT, 2, {
    Page(POKK_NORMAL, 980, "[デコ]には効果がついているものがあるリン").at(-20, 0),
    Page(POKK_NORMAL, 980, "お客さんがたくさん来たり、チャリンが\n多くもらえる効果があるみたいリン").at(0, 0),
    Page(POKK_NORMAL, 980, "キャラバンのレベルを上げれば\nデコを置ける数が増えるリン").at(0, 0),
    Page(POKK_NORMAL, 980, "レイアウトが完了したら\n[確定する]をタップするリン").at(0, 0).spare(),
}},
{STEP_DECO_LAYOUT, 3, {
    Page(POKK_MANZOKU, kHigh, "すてきにかざれたら\n[確定する]をタップするリン").pointing(ARROW_DOWN, 450, 200).saving(),
}},
// The shop's page of caravan goods; a board behind pages 1 and 2.
{STEP_CARAVAN_SHOP, kAny, {
    Page(POKK_KANGEKI, kOverClose, "いらっしゃいリン！\nここは[キャラバン用品]の売り場リン"),
    Page(POKK_NORMAL, kOverClose, "[テナント]は、キャラバンのお店リン\n新しいお客さんを呼んでくれるリン"),
    Page(POKK_MANZOKU, kOverClose, "[デコ]は、ききめのあるかざりリン\n[増築]すれば、お店をもっと置けるリン"),
    Page(POKK_NORMAL, kOverClose, "買ったものは、キャラバンの\n[レイアウト]でならべるリン"),
    Page(POKK_HATENA, kOverClose, "あまったチャリンは、ミルク代に\nまわしてくれてもいいリン？").saving(),
}},

// ---- the LOVE x RUVO chance -------------------------------------------------------------------------

// On the map of chapter 3; sub-step 2 when the player comes back without having been there.
{STEP_CHANCE_HINT, 1, {
    Page(POKK_BIKKURI, kMiddle, "姫！　ポッケルのぼうしが\n[恋のけはい]をキャッチしたリン！"),
    Page(POKK_HATENA, kMiddle, "どうやら[気になるあの人]が\nお店の近くに来てるみたいリン"),
    Page(POKK_KANGEKI, kMiddle, "ねぐせをなおして\n[キャラバン]へ急ぐリン！").saving(),
}},
{STEP_CHANCE_HINT, 2, {
    Page(POKK_KOMARU, kMiddle, "姫～、[あの人]がまだ\nお店の前でそわそわしてるリン"),
    Page(POKK_KANGEKI, kMiddle, "お話のまえに[キャラバン]へ行くリン！"),
}},
// He is lit in the street; later the piece that he has left.
{STEP_FIRST_PIECES, 3, {
    Page(POKK_BIKKURI, kTop, "姫！[%s]がいるリン！\nチャンスとうらいリン！").at(0, 0),
    Page(POKK_NORMAL, kTop, "まずはなぞって来店させるリン").at(30, -10),
}},
{STEP_FIRST_PIECES, 5, {
    Page(POKK_KANGEKI, kMiddle, "やったー！\n[チャンスのカケラ]をゲットだリン！").at(0, 0),
    Page(POKK_MANZOKU, kMiddle, "このカケラが[３つ]たまると\n%sの[こころに変化]が起こるリン！").at(0, 0),
}},
{STEP_CHANCE, 1, {
    Page(POKK_KANGEKI, kMiddle, "今日はとくべつに、ポッケルの魔法で\nカケラを[３つ]そろえておいたリン！"),
}},
// The choice between the two games, which has arrows of its own.
{STEP_CHANCE, 2, {
    Page(POKK_KANGEKI, kTop, "[LOVE]×{RUVO}チャンスリン！\n[LOVE]アップか{RUVO}ダウンを選ぶリン"),
    Page(POKK_NORMAL, kTop, "はじまったら、時間いっぱい\nあの人を[タップしまくる]リン！"),
}},
// The result: first it is left to the player to look at; sub-step 2 has a board.
{STEP_CHANCE_RESULT, 0, {
    Page().saving(),
}},
{STEP_CHANCE_RESULT, 1, {
    Page(POKK_KANGEKI, kFoot, "姫の気もち、とどいたリン！\nあの人の[こころ]が動いたリン♪"),
}},
{STEP_CHANCE_RESULT, 2, {
    Page(POKK_NORMAL, kLow, "あの人がお店に来たら、また\n[カケラ]を3つあつめるリン"),
}},
{STEP_CHANCE_RESULT, 3, {
    Page(POKK_MANZOKU, kLow, "つぎのチャンスも、のがさないリン！"),
}},
// On the map, the first story locked by LOVE; then a picture, its upper board lit, its lower one, and none.
{STEP_LOVE_LOCK, 1, {
    Page(POKK_BIKKURI, kLow, "ハートの[ロック]リン！\nこれはカギではあかないリン"),
}},
{STEP_LOVE_LOCK, 2, {
    Page(POKK_NORMAL, kMiddle, "このお話を読むには、あの人の\n[LOVE度]がもっといるリン"),
    Page(POKK_NORMAL, kMiddle, "いまのLOVE度は\n[心略図]でたしかめられるリン"),
}},
{STEP_LOVE_LOCK, 3, {
    Page(POKK_MANZOKU, kMiddle, "[魔法]や[チャンス]や[アイテム]で\nLOVE度を上げるリン♪"),
}},
{STEP_LOVE_LOCK, 4, {
    Page(POKK_KANGEKI, kMiddle, "こころのロックは、愛であけるリン！\n……いま、いいこと言ったリン").saving(),
}},

}; }
// clang-format on
