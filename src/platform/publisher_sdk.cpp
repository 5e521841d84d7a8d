/*
 * Plays the publisher's SDK towards the game: methods defined on three platform classes put
 * questions to a server and hand the answers to the game's native callbacks. A question runs
 * through `ask`, `send`, `finish`, `answer` and `report`, and its id finds it in `calls_` at each
 * stage. Replies are brought to the main thread before they touch that map. A scripted answer can
 * stand in for the server or merely delay it, and account and device id are kept in the identity
 * file.
 */
#include "platform/publisher_sdk.h"

#include "engine/app/director.h"
#include "engine/base/main_thread.h"
#include "engine/base/weak.h"
#include "platform/phone.h"
#include "platform/plugin.h"
#include "platform/settings.h"
#include "platform/transfer.h"

#include <rapidjson/document.h>
#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>
#include <sys/random.h>

#include <cstdlib>
#include <map>
#include <memory>
#include <thread>

namespace {
constexpr int64_t kSuccess = 1;
constexpr int64_t kLostConnection = -1;
constexpr double kTimeout = 60;
// JNI signatures: the arguments in brackets, then the result, with V for none.
constexpr const char* kNothing = "()V";
constexpr const char* kTakeText = "(Ljava/lang/String;)V";
constexpr const char* kAskText = "()Ljava/lang/String;";

constexpr const char* kAccount = "account"; // in the identity file
constexpr const char* kDevice = "device";

// Proves who is asking, so it must not follow from a run's seed.
std::string makeSecret() {
    unsigned char bytes[16];
    // Too few random bytes end the program; otherwise the loop would spell out uninitialised
    // memory as an id.
    if (getrandom(bytes, sizeof bytes, 0) != sizeof bytes) std::abort();
    std::string text;
    for (unsigned char byte : bytes) {
        // Two digits a byte, high half first: 167 becomes "a7", and 16 bytes make 32 characters.
        text += "0123456789abcdef"[byte >> 4];
        text += "0123456789abcdef"[byte & 15];
    }
    return text;
}

// The writer escapes quotes and control characters, so text typed by the player can't break the
// JSON.
std::string toJson(const char* name, const std::string& value) {
    rapidjson::StringBuffer text;
    rapidjson::Writer writer(text);
    writer.StartObject();
    writer.Key(name);
    writer.String(value.data(), value.size());
    writer.EndObject();
    return text.GetString();
}

struct Answer {
    // Stands until a reply brings an integer `result`; a damaged or refused one therefore counts
    // as a lost connection.
    int64_t result = kLostConnection;
    rapidjson::Document json;

    std::string text(const char* name) const {
        if (!json.IsObject() || !json.HasMember(name) || !json[name].IsString()) return "";
        return json[name].GetString();
    }
};

// One question to the server, or to the script that answers for it.
struct Call {
    Transfer::Request request;
    std::function<void(const Answer&)> report;
    bool onMainThread = false;
    bool triedAgain = false;
    double delay = 0;
    Transfer::Handle transfer;
};

class Sdk {
public:
    Sdk(std::string server, const std::string& identityFile) : server_(std::move(server)) {
        identity_.open(identityFile);
        // Made at the first start and kept in the file, so later starts present the same device.
        if (identity_.getText(kDevice).empty()) identity_.setText(kDevice, makeSecret());
    }
    // Delayed answers wait in the scheduler with a pointer to this object and must go with it.
    ~Sdk() { Director::getInstance()->getScheduler()->unscheduleAll(this); }

    std::string accountHeader() const { return "X-Cert-Auid: " + identity_.getText(kAccount); }
    std::string deviceHeader() const { return "X-Cert-Deviceuid: " + identity_.getText(kDevice); }
    static std::string nonceHeader() { return "X-Cert-Nonce: " + makeSecret(); }

    void keepAccount(const Answer& answer) {
        // A failed answer leaves the account as it was.
        if (answer.result == kSuccess) identity_.setText(kAccount, answer.text("auid"));
    }
    void forget() {
        // Asked before the identity changes: `ask` builds its headers at once, so the server hears
        // the old account and device, not the new ones.
        ask("clear", "{}", nullptr);
        identity_.set({{kAccount, Value("")}, {kDevice, Value(makeSecret())}});
    }

    // `report` gets the answer later, on a thread of its own unless it is a purchase.
    void ask(const std::string& what, const std::string& body, std::function<void(const Answer&)> report);
    // One answer is kept for each kind of question; a second script before it is used replaces the
    // first.
    void script(const std::string& what, int64_t result, double delay) { scripted_[what] = {result, delay}; }
    int64_t takeScripted(const std::string& what, double* delay = nullptr);

private:
    void send(int id);
    void finish(int id, const Transfer::Reply& reply);
    void answer(int id, std::shared_ptr<Answer> answer);
    void report(int id, const Answer& answer);

    struct Scripted {
        int64_t result;
        double delay;
    };
    std::string server_;
    Settings identity_;
    std::map<std::string, Scripted> scripted_;
    std::map<int, Call> calls_; // those without an answer
    int lastId_ = 0;
    // Callbacks that may arrive after the end of this object check it before they touch `this`.
    Lifeline alive_;
};

std::unique_ptr<Sdk> sdk;

// Each scripted answer serves once. Without one the result is `kSuccess` and `delay` keeps its
// value, which sends `ask` on to the server.
int64_t Sdk::takeScripted(const std::string& what, double* delay) {
    const auto found = scripted_.find(what);
    if (found == scripted_.end()) return kSuccess;
    const Scripted scripted = found->second;
    scripted_.erase(found);
    if (delay) *delay = scripted.delay;
    return scripted.result;
}

void Sdk::ask(const std::string& what, const std::string& body, std::function<void(const Answer&)> report) {
    const int id = ++lastId_;
    Call& call = calls_[id];
    call.report = std::move(report);
    call.onMainThread = what == "purchase";
    const int64_t scripted = takeScripted(what, &call.delay);
    // A scripted success still goes to the server and only adds its delay; another result is
    // answered here without a request. A push has no question for the server, so it ends here in
    // either case.
    if (scripted != kSuccess || what == "push") {
        auto answer = std::make_shared<Answer>();
        answer->result = scripted;
        return MainThread::run([this, id, answer, alive = alive_.watch()] {
            if (alive) this->answer(id, answer);
        });
    }
    call.request.url = server_ + "/sdk/" + what;
    // Built once for the call, since the second try in `finish` sends this same request.
    call.request.headers = {accountHeader(), nonceHeader(), deviceHeader(), "Content-Type: application/json"};
    call.request.post = true;
    call.request.body = body;
    call.request.timeout = kTimeout;
    send(id);
}

void Sdk::send(int id) {
    Call& call = calls_[id];
    auto done = [this, id, alive = alive_.watch(), work = OpenWork::begin()](Transfer::Reply reply) {
        // `alive` is tested on the main thread, inside the inner function, because the object may
        // go between the reply and its turn there.
        MainThread::run([this, id, alive, reply = std::move(reply)] {
            if (alive) finish(id, reply);
        });
    };
    call.transfer = Transfer::start(call.request, std::move(done));
}

void Sdk::finish(int id, const Transfer::Reply& reply) {
    Call& call = calls_[id];
    // The first incomplete reply sets the flag and sends again; the second falls through and is
    // reported as a lost connection. A complete reply is not repeated, whatever its status.
    if (!reply.complete && !std::exchange(call.triedAgain, true)) return send(id); // with the same nonce

    auto answer = std::make_shared<Answer>();
    if (reply.complete && reply.status == 200) answer->json.Parse(reply.body.data(), reply.body.size());
    const auto& json = answer->json;
    if (json.IsObject() && json.HasMember("result") && json["result"].IsInt64())
        answer->result = json["result"].GetInt64();
    // The server's delay comes on top of the scripted one: 2 and an `X-Delay` of 1.5 make 3.5
    // seconds. A missing header adds 0.
    call.delay += std::atof(Transfer::findHeader(reply.headers, "X-Delay").c_str());
    this->answer(id, std::move(answer));
}

void Sdk::answer(int id, std::shared_ptr<Answer> answer) {
    const double delay = calls_[id].delay;
    if (delay <= 0) return report(id, *answer);
    // The id in the key keeps several waiting answers apart. The shared answer lives on in the
    // scheduled function.
    Director::getInstance()->getScheduler()->schedule(
        this, [this, id, answer](float) { report(id, *answer); }, delay, "answer " + std::to_string(id), false, 1);
}

// Reports come from a thread that isn't the game's, yet always at the same moment of a run.
void Sdk::report(int id, const Answer& answer) {
    // Taken out of the map before it is reported, so the callback may ask the next question, which
    // adds to `calls_`.
    const Call call = std::move(calls_[id]);
    calls_.erase(id);
    if (!call.report) return;
    if (call.onMainThread) return call.report(answer);
    // The join makes the moment fixed and keeps the captured references valid. The callback must
    // not wait for the main thread, which stands still here until it returns.
    std::thread([&] { call.report(answer); }).join();
}

int64_t judge(const std::string& headers) {
    const std::string code = Transfer::findHeader(headers, "X-Judge");
    // Base 0 reads the prefix too: "0x10" is 16 and "-1" is -1. Without the header the reply
    // passes as a success.
    return code.empty() ? kSuccess : std::strtoll(code.c_str(), nullptr, 0);
}

void defineCore(PlatformClass& core) {
    using namespace PublisherSdk;
    core.define<void>("startZymo3Core", kNothing, [&core] {
        sdk->ask("certify", "{}", [&core](const Answer& answer) {
            // The account is stored before the game is told, so a header it asks for inside the
            // callback already carries the new one. Migration keeps the same order.
            sdk->keepAccount(answer);
            core.run("nativeOnCertificationResult", kResultOnly, kCoreClass, answer.result);
        });
    });
    core.define<void>("requestZymo3MoveCode", kNothing, [&core] {
        sdk->ask("movecode", "{}", [&core](const Answer& answer) {
            core.run("nativeOnMoveCodeResult", kResultAndTwoTexts, kCoreClass, answer.result, answer.text("code"),
                     answer.text("expiry"));
        });
    });
    core.define<void, std::string>("applicationMigrationCode", kTakeText, [&core](const std::string& code) {
        sdk->ask("migrate", toJson("code", code), [&core](const Answer& answer) {
            sdk->keepAccount(answer);
            core.run("nativeOnMigrationResult", kResultOnly, kCoreClass, answer.result);
        });
    });
    core.define<void, std::string>("submitInquiryInfo", kTakeText, [&core](const std::string& form) {
        // The form goes out as the body unchanged, unlike the migration code, which `toJson`
        // wraps.
        sdk->ask("inquiry", form, [&core](const Answer& answer) {
            core.run("nativeOnInquiryCompleteResult", kResultAndText, kCoreClass, answer.result, answer.text("text"));
        });
    });
    core.define<void>("clearZymo3All", kNothing, [] { sdk->forget(); });
    // Answered on the spot without the server: a scripted result once, otherwise 1.
    core.define<int>("checkDeviceNetworkJni", "()I", [] { return int(sdk->takeScripted("network")); });

    core.define<std::string>("getCertificationAuidHeader", kAskText, [] { return sdk->accountHeader(); });
    core.define<std::string>("getCertificationNonceHeader", kAskText, Sdk::nonceHeader);
    core.define<std::string>("getCertificationDeviceuidHeader", kAskText, [] { return sdk->deviceHeader(); });
    core.define<int64_t, std::string>("responseHeadersJudgment", "(Ljava/lang/String;)J", judge);

    core.define<void, std::string>("copyTxtToChipborad", kTakeText, Phone::copyToClipboard);
    core.define<void, std::string>("launchAndroidBrawser", kTakeText, Phone::openUrl);
    core.define<std::string>("getGameApplicationVersion", kAskText, [] {
        return PlatformClass::named(Phone::kUtilityClass).call<std::string>("getVersionName", kAskText).value_or("");
    });
}

void definePayment(PlatformClass& payment) {
    payment.define<void, std::string, int>(
        "purchaseItem", "(Ljava/lang/String;I)V", [&](const std::string& product, int) {
            // The name "purchase" makes `ask` report on the main thread. The result is narrowed to
            // an int for this callback, the text beside it always empty.
            sdk->ask("purchase", toJson("productId", product), [&payment](const Answer& answer) {
                payment.run("nativeOnPurchaseItemResult", PublisherSdk::kPurchaseResult, PublisherSdk::kPaymentClass,
                            int(answer.result), std::string());
            });
        });
}

void definePush(PlatformClass& push) {
    push.define<void>("enabelRemoteNotification", kNothing, [&push] {
        // The empty body is never sent, as `ask` answers a push itself.
        sdk->ask("push", "", [&push](const Answer& answer) {
            push.run("nativeOnRemotePushResult", PublisherSdk::kResultOnly, PublisherSdk::kPushClass, answer.result);
        });
    });
}
} // namespace

void PublisherSdk::install(const std::string& server, const std::string& identityFile) {
    // The methods look up `sdk` when they are called, so installing again gives them the new
    // server and identity.
    sdk = std::make_unique<Sdk>(server, identityFile);
    auto* plugins = PluginManager::getInstance();
    plugins->registerPlatformClass("Zymo3CoreInstance", kCoreClass);
    plugins->registerPlatformClass("Zymo3PaymentInstance", kPaymentClass);
    plugins->registerPlatformClass("Zymo3PushInstance", kPushClass);
    defineCore(PlatformClass::named(kCoreClass));
    definePayment(PlatformClass::named(kPaymentClass));
    definePush(PlatformClass::named(kPushClass));
}

// Open questions and delayed answers go with it; their reports never run.
void PublisherSdk::uninstall() { sdk = nullptr; }

void PublisherSdk::scriptAnswer(const std::string& what, int64_t result, double delay) {
    sdk->script(what, result, delay);
}
