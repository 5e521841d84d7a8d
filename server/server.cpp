#include "server/server.h"

#include "server/game.h"
#include "server/http/listener.h"
#include "server/http/switches.h"
#include "server/sdk.h"

namespace server {

namespace {

Answer plain(const std::string& text, int status = 200) {
    Answer answer;
    answer.status = status;
    answer.type = "text/plain; charset=utf-8";
    answer.body = text;
    return answer;
}

}

class GameServer::Site {
public:
    explicit Site(const Options& options)
        : world_(options), game_(world_), sdk_(world_),
          listener_(options.port, [this](const Request& request) { return answer(request); }) {}

    int port() const { return listener_.port(); }

private:
    Answer answer(const Request& request) {
        try {
            if (!world_.isTest) return route(request);
            if (request.path.starts_with("test/")) return test(request);
            return switches_.apply(
                request, [&] { return route(request); }, [this] { return listener_.distrustedPort(); });
        } catch (const std::exception& error) {
            std::fprintf(stderr, "%s: %s\n", request.path.c_str(), error.what());
            return plain("サーバーで問題が発生しました。\n", 500);
        }
    }

    Answer route(const Request& request) {
        if (request.path == "infodetail.qvx") return page(world_.master.news.page(request.integer("infoid")));
        if (request.path.ends_with(".qvx")) return game_.answer(request);
        if (request.path.starts_with("sdk/")) return sdk_.answer(request);
        return world_.hosts.answer(request.path);
    }

    static Answer page(const std::string& html) {
        if (html.empty()) return plain("お知らせが見つかりません。\n", 404);
        Answer answer;
        answer.type = "text/html; charset=utf-8";
        answer.body = html;
        return answer;
    }

    Answer test(const Request& request) {
        const std::string step = request.path.substr(5);
        try {
            if (step == "account") return plain(world_.prepareAccount(request.body, request.device));
            if (step == "state") return plain(world_.accountOn(request.device));
            if (step == "log") return plain(switches_.log());
            if (step == "inflight") return plain(std::to_string(listener_.mostUnderWay()));
            if (step == "server") switches_.add(request.body);
            else if (step == "reset") switches_.reset(), listener_.forgetMost();
            else return plain("unknown\n", 404);
            return plain("");
        } catch (const Refusal& refusal) {
            return plain(refusal.what(), 400);
        }
    }

    World world_;
    Game game_;
    Sdk sdk_;
    Switches switches_;
    Listener listener_; // last: it starts answering at once
};

GameServer::GameServer(Options options) : site_(std::make_unique<Site>(options)) {}
GameServer::~GameServer() = default;

int GameServer::port() const { return site_->port(); }

std::string GameServer::address() const { return "http://127.0.0.1:" + std::to_string(port()); }

} // namespace server
