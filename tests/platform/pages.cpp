#include "engine/app/player_script.h"
#include "engine/draw/image.h"
#include "platform/web/html_color.h"
#include "platform/web/html_text.h"
#include "platform/web/web_view.h"
#include "tests/engine/stage/theatre.h"
#include "tests/platform/fixtures.h"

namespace {
std::string repeat(const std::string& text, int times) {
    std::string all;
    for (int i = 0; i < times; ++i) all += text;
    return all;
}

std::string makeTallPicture() {
    const TempFolder folder;
    Image image;
    image.initWithPixels(ByteBuffer(std::string(10 * 800 * 4, 'x')), 10, 800);
    image.saveAsPng(folder.file("tall.png"));
    return readFile(folder.file("tall.png"));
}

// As people write them who know browsers only.
const char* const kOthersPage = R"(<!DOCTYPE html><style>
    .menu { display: flex }
    .terms { height: 60px; overflow-y: scroll }
    .band { position: fixed; bottom: 0 }
    @media (prefers-color-scheme: dark) { .day { display: none } }
    </style><body>
    <p>一行目<br>二行目</p>
    <table><thead><tr><td>表の頭</td></tr></thead><tbody><tr><td>表の体</td></tr></tbody></table>
    <div class="menu"><span>献立一</span><span>献立二</span></div>
    <div class="terms"><p>規約一</p><p>規約二</p><p>規約三</p></div><p>規約の次</p>
    <p class="day">昼</p><div style="font-size: 0">小さすぎ<span>る</span></div><noscript>台本なし</noscript><p hidden>隠れた</p>
    <p class="band">画面の下</p><p>その次</p>
    <a href="#">頂上へ</a> <a href="#q.2">点へ</a> <a href="#%E8%B3%AA%E5%95%8F">問へ</a>
    <div style="height: 900px"></div><a name="q.2"></a>点の所<div style="height: 900px"></div>
    <p id="質問">問の所</p><p><a href="#">また頂上へ</a></p>)";

TestServer::Answer site(const TestServer::Request& request) {
    if (request.path == "/help/") {
        return {200, "\xEF\xBB\xBF"
                     R"(<html><head><link rel="stylesheet" href="look.css"></head><body>
            <h1>ヘルプ</h1><p><a href="faq.html">よくある質問</a></p><p class="secret">ないしょ</p>
            <p><a href="mailto:a@example.com">メール</a></p></body></html>)"};
    }
    if (request.path == "/help/lists.html") {
        return {200, R"(<html><body><ol><li>春</li><li>夏</li></ol><ul><li>秋</li></ul>
            <div style="height: 30px; overflow: hidden"><p>冬</p><p>雪</p></div></body></html>)"};
    }
    if (request.path == "/help/look.css") return {200, "\xEF\xBB\xBF.secret { display: none }"};
    if (request.path == "/round.css") return {200, "@import url(round.css);"};
    if (request.path == "/help/faq.html") {
        std::string rows;
        for (int i = 1; i <= 60; ++i)
            rows += "<p id=\"q" + std::to_string(i) + "\">質問その" + std::to_string(i) + "</p>";
        return {200, "<html><body><a href=\"#q50\">下へ</a>" + rows + "</body></html>"};
    }
    if (request.path == "/others.html") return {200, kOthersPage};
    if (request.path == "/wide.html") {
        return {200,
                R"(<html><body><table width="900"><tr><td width="450" nowrap>左</td><td width="450">中</td></tr></table>
            <div style="width: 960px; text-align: right">右</div><div style="min-width: 900px; text-align: right">端</div>
            <p><a href="/help/">ヘルプへ</a></p></body></html>)"};
    }
    if (request.path == "/tall.png") return {200, makeTallPicture()};
    if (request.path == "/tall.html") {
        return {200, R"(<html><body><img src="tall.png"><p id="below">絵の下</p><a href="/help/">ヘルプへ</a>
            <div style="height: 900px"></div></body></html>)"};
    }
    return {404, "<html><body>nothing</body></html>"};
}

struct Browser : Theatre {
    TestServer server{site};
    RefPtr<WebView> view = WebView::create();

    Browser() {
        view->setAnchorPoint(Vec2());
        view->setPosition(0, 120);
        view->setContentSize(Size(640, 740));
        scene->addChild(view);
    }
    void load(const std::string& path) {
        view->loadURL(server.url(path));
        finishLoading();
    }
    void finishLoading() {
        REQUIRE(pumpUntil([this] { return !view->isLoading(); }));
        run();
    }
    bool shows(const std::string& text) const { return PlayerScript::findText(text) != nullptr; }
    void tapText(const std::string& text) {
        Node* label = PlayerScript::findText(text);
        REQUIRE(label);
        tap(label->convertToWorldSpace(Vec2(20, 10)));
    }
};
} // namespace

TEST_CASE_FIXTURE(Browser, "a page with its style sheet, a followed link and the way back") {
    load("/help/");
    CHECK(shows("ヘルプ"));
    CHECK_FALSE(shows("ないしょ"));
    CHECK_FALSE(view->getText().starts_with("\xEF\xBB\xBF"));
    CHECK_FALSE(view->canGoBack());

    tapText("メール"); // leads nowhere
    CHECK_FALSE(view->canGoBack());
    tapText("よくある質問");
    finishLoading();
    CHECK(view->getURL() == server.url("/help/faq.html"));
    CHECK(view->canGoBack());
    CHECK(shows("質問その1"));
    CHECK_FALSE(shows("質問その50"));
    tapText("下へ");
    CHECK(shows("質問その50"));

    view->goBack();
    finishLoading();
    CHECK(shows("よくある質問"));
    CHECK_FALSE(view->canGoBack());
}

TEST_CASE_FIXTURE(Browser, "a page isn't shown without its style") {
    view->loadURL(server.url("/help/"));
    CHECK(pumpUntil([this] {
        CHECK_FALSE(shows("ないしょ"));
        return shows("ヘルプ");
    }));
}

TEST_CASE_FIXTURE(Browser, "a page that is left in full swing moves no other") {
    load("/help/faq.html");
    const Vec2 before = PlayerScript::findText("質問その1")->convertToWorldSpace(Vec2());
    load("/help/faq.html?again");
    director->touchDown(0, {320, 300});
    for (float y = 350; y < 700; y += 50) director->touchMove(0, {320, y}), run();
    director->touchUp(0, {320, 650});
    run();
    view->goBack();
    finishLoading();
    run(30);
    CHECK(PlayerScript::findText("質問その1")->convertToWorldSpace(Vec2()).y == doctest::Approx(before.y));
}

TEST_CASE_FIXTURE(Browser, "lists are numbered or dotted, and a box can cut its content off") {
    load("/help/lists.html");
    CHECK(shows("2."));
    CHECK_FALSE(shows("3."));
    CHECK(shows("冬"));
    CHECK_FALSE(shows("雪"));
}

TEST_CASE_FIXTURE(Browser, "a page that others made reads from top to bottom, and its links find their places") {
    load("/others.html");
    float last = 2000;
    for (const char* text : {"一行目", "二行目", "表の頭", "表の体", "献立一", "献立二", "規約一", "規約二", "規約三",
                             "規約の次", "昼", "画面の下", "その次", "頂上へ"}) {
        CAPTURE(text);
        REQUIRE(shows(text));
        const float height = PlayerScript::findText(text)->convertToWorldSpace(Vec2()).y;
        CHECK(height < last - 20);
        last = height;
    }
    CHECK_FALSE(shows("小さすぎ"));
    CHECK_FALSE(shows("台本なし"));
    CHECK_FALSE(shows("隠れた"));

    auto heightOf = [](const char* text) { return PlayerScript::findText(text)->convertToWorldSpace(Vec2()).y; };
    tapText("問へ");
    CHECK(heightOf("また頂上へ") > 120); // the page's end is the view's
    CHECK(heightOf("また頂上へ") < 200);
    tapText("また頂上へ");
    tapText("点へ");
    CHECK(heightOf("点の所") > 800);
    CHECK_FALSE(view->canGoBack());
}

TEST_CASE_FIXTURE(Browser, "a page that was made for wider screens is seen whole") {
    load("/wide.html");
    for (const char* text : {"左", "中", "右", "端"}) {
        CAPTURE(text);
        REQUIRE(shows(text));
        const Node* label = PlayerScript::findText(text);
        CHECK(label->convertToWorldSpace(Vec2(label->getContentSize().width, 0)).x <= 641);
    }
    tapText("ヘルプへ");
    finishLoading();
    CHECK(view->getURL() == server.url("/help/"));
}

TEST_CASE_FIXTURE(Browser, "a place is found again when a picture above it has come") {
    auto heightOf = [](const char* text) { return PlayerScript::findText(text)->convertToWorldSpace(Vec2()).y; };
    load("/tall.html#below");
    const float height = heightOf("絵の下");
    CHECK(height > 800);
    tapText("ヘルプへ");
    finishLoading();
    view->goBack();
    finishLoading();
    CHECK(heightOf("絵の下") == height);
}

TEST_CASE("a style's colour is told as the layout library knows it") {
    const struct {
        const char* value;
        const char* color;
    } cases[] = {
        {"#fce", "#fce"},
        {"Pink", "pink"},
        {"linear-gradient(to right, rgba(255, 0, 0, .5) 0%, #fff)", "rgba(255,0,0,0.500000)"},
        {"linear-gradient(#fff, #fce)", "#fff"},
        {"#ff000080", "rgba(255,0,0,0.501961)"},
        {"#f008", "rgba(255,0,0,0.533333)"},
        {"rgb(255 0 0 / 50%)", "rgba(255,0,0,0.500000)"},
        {"hsl(120, 100%, 25%)", "rgba(0,128,0,1.000000)"},
        {"var(--none, #123456)", "#123456"},
        {"var(--none)", ""},
        {"initial", ""},
        {"ffffff", ""},
        {"rgb(", ""},
        {"", ""},
    };
    for (auto& [value, color] : cases) {
        CAPTURE(value);
        CHECK(HtmlColor::find(value) == color);
    }
}

TEST_CASE_FIXTURE(Browser, "a page that can't be loaded is empty") {
    load("/help/");
    load("/missing.html");
    CHECK(view->getText() == "");
    CHECK_FALSE(shows("ヘルプ"));
    load("");
    view->loadURL("file:///etc/hostname");
    finishLoading();
    CHECK(view->getText() == "");
}

TEST_CASE_FIXTURE(Browser, "the page goes where its view goes, and hides with it") {
    load("/help/");
    Node* title = PlayerScript::findText("ヘルプ");
    const Vec2 before = title->convertToWorldSpace(Vec2());
    scene->setPosition(30, 0);
    run();
    CHECK(title->convertToWorldSpace(Vec2()).x == doctest::Approx(before.x + 30));
    view->setVisible(false);
    CHECK_FALSE(shows("ヘルプ"));
    view->setVisible(true);
    CHECK(shows("ヘルプ"));
    scene->removeChild(view);
    CHECK_FALSE(shows("ヘルプ"));
}

TEST_CASE_FIXTURE(Browser, "a page may be gone before its answer comes") {
    view->loadURL(server.url("/help/"));
    scene->removeChild(view);
    run();
    CHECK(pumpUntil([] { return !OpenWork::isAnyOpen(); }));
}

TEST_CASE("lines break between Japanese characters, but not before or after brackets and marks") {
    std::string words;
    HtmlText::split(
        "店の「街へ」、行こう。 Big town", [&](const char* word) { words += std::string(word) + "|"; },
        [&](const char*) { words += "_|"; });
    CHECK(words == "店|の|「街|へ」、|行|こ|う。|_|Big|_|town|");
}

TEST_CASE("links lead to web pages only") {
    struct Case {
        const char* base;
        const char* link;
        const char* leadsTo;
    } cases[] = {
        {"https://help.example/a/b.html", "c.html", "https://help.example/a/c.html"},
        {"https://help.example/a/b.html", "/c?d=1#e", "https://help.example/c?d=1#e"},
        {"https://help.example/a/b.html#c", "#d", "https://help.example/a/b.html#d"},
        {"https://help.example/a/", "http://other.example/", "http://other.example/"},
        {"https://help.example/a/", "file:///etc/passwd", ""},
        {"https://help.example/a/", "javascript:alert(1)", ""},
        {"https://help.example/a/", "mailto:a@example.com", ""},
    };
    for (auto& [base, link, leadsTo] : cases) {
        CAPTURE(link);
        CHECK(HtmlText::resolve(base, link) == leadsTo);
    }
}

TEST_CASE_FIXTURE(Browser, "a damaged page shows what it can, one that would stop the game stays empty") {
    const struct {
        const char* name;
        std::string html;
        bool isShown;
    } cases[] = {
        {"long lists", "<ul>" + repeat("<li>一<p>二<br>", 200), true},
        {"open tags", repeat("<span><b>", 10), true},
        {"six tables", repeat("<table><tr><td>", 6) + "一<br>二", true},
        {"cells that span nothing", "<table><tr><td rowspan=''>一<td colspan=0>二", true},
        {"broken characters", "\xE3\x81<p \xFF=\"\xF0\">\xC0\x80", true},
        {"no picture", "<img src=/help/look.css><img src=/missing.png><img>", true},
        {"a row without a table", "<html style='display: table-row'>", true},
        {"no address", "<base><link rel=stylesheet><a>", true},
        {"a style that names itself", "<link rel=stylesheet href=/round.css>", true},
        {"deep", repeat("<div>", 9000), false},
        {"deeper than its tags tell", repeat("<li><dd>", 4000), false},
        {"tables", repeat("<table><tr><td>", 14), false},
        {"tables by style", "<style>div { display: table-cell }</style>" + repeat("<div>", 20), false},
        {"floats", repeat("<div style='float: left'>a", 40), false},
        {"wide cell", "<table><tr><td colspan=2000000000>", false},
        {"endless", repeat("あ", 1 << 20), false},
    };
    for (auto& damaged : cases) {
        CAPTURE(std::string(damaged.name));
        const TestServer host([&](const TestServer::Request& request) {
            return request.path == "/" ? TestServer::Answer{200, damaged.html + "おわり"} : site(request);
        });
        view->loadURL(host.url("/"));
        finishLoading();
        CHECK(view->getText().ends_with("おわり") == damaged.isShown);
    }
}
