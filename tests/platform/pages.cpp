#include "engine/app/player_script.h"
#include "platform/web/html_text.h"
#include "platform/web_view.h"
#include "tests/engine-stage/theatre.h"
#include "tests/platform/fixtures.h"

namespace {
TestServer::Answer site(const TestServer::Request& request) {
    if (request.path == "/help/") {
        return {200, R"(<html><head><link rel="stylesheet" href="look.css"></head><body>
            <h1>ヘルプ</h1><p><a href="faq.html">よくある質問</a></p><p class="secret">ないしょ</p>
            <p><a href="mailto:a@example.com">メール</a></p></body></html>)"};
    }
    if (request.path == "/help/look.css") return {200, ".secret { display: none }"};
    if (request.path == "/help/faq.html") {
        std::string rows;
        for (int i = 1; i <= 60; ++i)
            rows += "<p id=\"q" + std::to_string(i) + "\">質問その" + std::to_string(i) + "</p>";
        return {200, "<html><body><a href=\"#q50\">下へ</a>" + rows + "</body></html>"};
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

TEST_CASE("nesting has a limit, lists and paragraphs don't") {
    auto repeat = [](const std::string& text, int times) {
        std::string all;
        for (int i = 0; i < times; ++i) all += text;
        return all;
    };
    const std::string rows = "<ul>" + repeat("<li>one<p>two<br>", 500) + "</ul><div>end</div>";
    CHECK(HtmlText::limitNesting(rows) == rows);
    const std::string siblings = repeat("<div><span>a</span></div>", 500);
    CHECK(HtmlText::limitNesting(siblings) == siblings);

    const std::string deep =
        HtmlText::limitNesting(repeat("<div>", 10000) + "text" + repeat("</div>", 10000) + "<b>end</b>");
    CHECK(deep.size() < 1000);
    CHECK(deep.find("text") != std::string::npos);
    CHECK(deep.ends_with("</div><b>end</b>"));
    const std::string tables = repeat("<table><tr><td>", 30);
    CHECK(HtmlText::limitNesting(tables).size() < tables.size() - 25 * std::string("<table>").size() + 1);
    for (const char* cut : {"<div", "<!-- ", "<style>a", "<", "</", "a<b c=\"", "<script>"}) {
        CHECK(HtmlText::limitNesting(cut).size() <= std::string(cut).size());
    }
}
