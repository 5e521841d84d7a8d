#include "server/steps/script_steps.h"

#include "engine/app/player_script.h"
#include "platform/services/platform_class.h"
#include "platform/services/publisher_sdk.h"
#include "platform/settings.h"
#include "platform/transfer.h"

namespace server {

namespace {

std::string deviceHeader() {
    const PlatformClass& sdk = PlatformClass::named(PublisherSdk::kCoreClass);
    return sdk.call<std::string>("getCertificationDeviceuidHeader", "()Ljava/lang/String;").value_or("");
}

Transfer::Request makePost(const std::string& url, const std::string& words) {
    Transfer::Request request;
    request.url = url;
    request.headers = {deviceHeader()};
    request.body = words;
    request.post = true;
    return request;
}

// One step on its way to the server and back.
class Errand {
public:
    // Done, or failed, when the answer lies here.
    bool run(const std::string& url, const std::string& words, PlayerScript::Step& step) {
        if (!transfer_) {
            reply_.reset();
            start(url, words);
            return false;
        }
        if (!reply_) return false;
        transfer_.reset();
        if (reply_->status != 200) step.failure = reply_->complete ? reply_->body : "no server: " + reply_->errorText;
        return true;
    }

private:
    void start(const std::string& url, const std::string& words) {
        transfer_ = Transfer::ask(makePost(url, words), [this](Transfer::Reply reply) { reply_ = reply; });
    }

    Transfer::Handle transfer_;
    std::optional<Transfer::Reply> reply_;
};

} // namespace

void changeNextAnswer(const std::string& address, const std::string& words) {
    static Transfer::Handle transfer;
    transfer = Transfer::ask(makePost(address + "/test/server", words), [](Transfer::Reply) { transfer.reset(); });
}

void fetchAccount(const std::string& address, std::function<void(const std::string&)> take) {
    static Transfer::Handle transfer;
    transfer =
        Transfer::ask(makePost(address + "/test/state", ""), [take](Transfer::Reply reply) { take(reply.body); });
}

void addScriptSteps(const std::string& address) {
    PlayerScript::addStep("account", [address, errand = std::make_shared<Errand>()](PlayerScript::Step& step) {
        // Prepared players have agreed to the terms long ago.
        Settings::get().setBool("agreement", step.word(0) != "new");
        return errand->run(address + "/test/account", step.rest, step);
    });
    PlayerScript::addStep("server", [address, errand = std::make_shared<Errand>()](PlayerScript::Step& step) {
        static constexpr std::string_view kAddress = "{server}"; // its own, which differs from run to run
        std::string words = step.rest;
        if (words == "reset") return errand->run(address + "/test/reset", "", step);
        if (const size_t at = words.find(kAddress); at != words.npos) words.replace(at, kAddress.size(), address);
        return errand->run(address + "/test/server", words, step);
    });
}

} // namespace server
