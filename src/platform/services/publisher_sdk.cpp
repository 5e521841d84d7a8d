/*
 * Answers the publisher SDK's calls by asking a server and reporting back through "native..."
 * methods. A call on a platform class becomes a question to the one Sdk object, which sends it,
 * reads the JSON reply and hands the answer to the callback given with the question. Answers are
 * delivered later, never from within the call that asked. The same object keeps the player's
 * identity, which goes into the request headers, and scripted answers that can stand in for the
 * server once. install must come before the first call.
 */
#include "platform/services/publisher_sdk.h"

#include "engine/base/weak.h"
#include "platform/later.h"
#include "platform/services/phone.h"
#include "platform/services/plugin.h"
#include "platform/settings.h"
#include "platform/transfer.h"

#include <rapidjson/document.h>
#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>
#include <sys/random.h>

#include <cstdio>
#include <cstdlib>
#include <list>
#include <map>
#include <memory>
#include <set>
#include <thread>

namespace {
constexpr int64_t kSuccess = 1;
// Also what an Answer starts with, so a reply that can't be used counts as a lost connection.
constexpr int64_t kLostConnection = 0x81000001;
constexpr double kTimeout = 60;
constexpr int kTries = 2;
constexpr const char* kNothing = "()V";
constexpr const char* kTakeText = "(Ljava/lang/String;)V";
constexpr const char* kAskText = "()Ljava/lang/String;";

constexpr const char* kAccount = "account"; // in the identity file
constexpr const char* kDevice = "device";

// Proves who is asking, so it must not follow from a run's seed.
std::string makeSecret() {
    // 16 bytes become 32 hex digits; the byte 0x3f is written as "3f".
    unsigned char bytes[16];
    // Ends the process sooner than go on with a secret that is partly unfilled.
    if (getrandom(bytes, sizeof bytes, 0) != sizeof bytes) std::abort();
    std::string text;
    for (unsigned char byte : bytes) {
        text += "0123456789abcdef"[byte >> 4];
        text += "0123456789abcdef"[byte & 15];
    }
    return text;
}

// The writer escapes the value, so a code of a"b becomes {"code":"a\"b"} and can't break the body.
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
    int64_t result = kLostConnection;
    std::map<std::string, std::string> texts = {};

    // A missing name reads as an empty text, so callers needn't check what the server sent.
    std::string text(const std::string& name) const { return texts.contains(name) ? texts.at(name) : ""; }
};

Answer readAnswer(const Transfer::Reply& reply) {
    Answer answer;
    rapidjson::Document json;
    // Text that doesn't parse leaves the document null, which is no object either.
    if (!reply.isOk() || !json.Parse(reply.body.data(), reply.body.size()).IsObject()) return answer;
    for (auto& [name, value] : json.GetObject()) {
        if (value.IsString()) answer.texts[name.GetString()] = value.GetString();
        // "result" counts only as a whole number. Without one, even a well-formed reply stays a
        // lost connection, though its texts are kept.
        if (value.IsInt64() && name == "result") answer.result = value.GetInt64();
    }
    return answer;
}

class Sdk {
public:
    using Report = std::function<void(const Answer&)>;
    // Replaces or delays one answer. The default values change nothing: the server is asked and
    // its answer passed on without delay.
    struct Scripted {
        int64_t result = kSuccess;
        double delay = 0;
    };

    Sdk(std::string server, const std::string& identityFile) : server_(std::move(server)) {
        openIdentity(identityFile);
    }

    std::string accountHeader() const { return "X-Cert-Auid: " + identity_.getText(kAccount); }
    std::string deviceHeader() const { return "X-Cert-Deviceuid: " + identity_.getText(kDevice); }
    static std::string nonceHeader() { return "X-Cert-Nonce: " + makeSecret(); }

    void keepAccount(const Answer& answer) {
        // A failed answer leaves the identity as it was. The device stays the same in either case;
        // only the account changes.
        if (answer.result == kSuccess) keep(answer.text("auid"), identity_.getText(kDevice));
    }
    void forget() {
        // Must come before the new identity is kept: ask builds the headers at once, so the server
        // is told to clear the old account and device.
        ask("clear", "{}", [](const Answer&) {});
        keep("", makeSecret());
    }

    // `report` gets the answer later, on a thread of its own unless it is a purchase.
    void ask(const std::string& what, const std::string& body, Report report);
    void script(const std::string& what, Scripted next) { scripted_[what] = next; }
    // Leaves the default behind, so a script serves one question and the next goes its normal way.
    Scripted takeScripted(const std::string& what) { return std::exchange(scripted_[what], {}); }

private:
    void send(const Transfer::Request& request, int triesLeft, Report answered);

    void keep(const std::string& account, const std::string& device) {
        for (Settings* file : {&identity_, &copy_}) file->set({{kAccount, Value(account)}, {kDevice, Value(device)}});
    }
    // Without its identity a player would start anew: a damaged file is put aside, and its copy counts.
    void openIdentity(const std::string& file) {
        identity_.open(file);
        copy_.open(file + ".copy");
        // A missing device is the sign of damage. It is also missing on a first start; the copy
        // then has none either, and a new device is made below.
        const bool isDamaged = identity_.getText(kDevice).empty();
        if (isDamaged) std::rename(file.c_str(), (file + ".damaged").c_str());
        const Settings& known = isDamaged ? copy_ : identity_;
        const std::string device = known.getText(kDevice);
        if (device.empty()) keep("", makeSecret());
        else keep(known.getText(kAccount), device);
    }

    std::string server_;
    Settings identity_, copy_;
    std::map<std::string, Scripted> scripted_;
    // A list, because each running transfer holds an iterator to its own entry, which must stay
    // good while others come and go.
    std::list<Transfer::Handle> transfers_;
    // Tells waiting answers whether this object still exists, so none is reported after uninstall.
    Lifeline alive_;
};

// Null before install and after uninstall. The methods defined below use it unchecked, so they may
// be called only in between.
std::unique_ptr<Sdk> sdk;

// Takes the script first, then either answers from it or sends the request. The delay counts from
// when the answer is there, so with a scripted success it is added to the server's own time.
void Sdk::ask(const std::string& what, const std::string& body, Report report) {
    const Scripted scripted = takeScripted(what);
    const Report answered = [=, alive = alive_.watch()](const Answer& answer) {
        runLater(scripted.delay, [=] {
            if (!alive) return;
            // Other reports run on a new thread that is waited for, so they must not themselves
            // wait for the thread that runs this.
            if (what == "purchase") return report(answer);
            // From a thread that isn't the game's, yet always at the same moment of a run.
            std::thread(report, answer).join();
        });
    };
    // After scriptAnswer("certify", 7, 2) the next certify sends nothing and reports 7 after a
    // delay of 2. "push" never reaches the server and succeeds unless scripted otherwise.
    if (scripted.result != kSuccess || what == "push") return answered({scripted.result});

    Transfer::Request request;
    request.url = server_ + "/sdk/" + what;
    request.headers = {accountHeader(), nonceHeader(), deviceHeader(), "Content-Type: application/json"};
    request.post = true;
    request.body = body;
    request.timeout = kTimeout;
    send(request, kTries, answered);
}

// Every try has the same nonce, so the server books it once.
void Sdk::send(const Transfer::Request& request, int triesLeft, Report answered) {
    // The entry is made empty first, because the callback needs its iterator before the transfer's
    // handle exists.
    const auto transfer = transfers_.emplace(transfers_.end());
    *transfer = Transfer::ask(request, [=, this](const Transfer::Reply& reply) {
        transfers_.erase(transfer);
        // Only a reply that broke off is tried again; a complete one counts even if it reports an
        // error. With kTries at 2 there is one repeat, and the second reply is passed on however
        // it ended.
        if (!reply.complete && triesLeft > 1) return send(request, triesLeft - 1, answered);
        answered(readAnswer(reply));
    });
}

// What needs nothing done here: there is no store to prepare, and no notification is ever shown.
template <class... Args>
void defineIdle(PlatformClass& platformClass, const char* signature, std::initializer_list<const char*> methods) {
    // Defined, though they do nothing, so that run finds them and returns true.
    for (const char* method : methods) platformClass.define<void, Args...>(method, signature, [](auto&&...) {});
}

int64_t judge(const std::string& headers) {
    const std::string code = Transfer::findHeader(headers, "X-Judge");
    // No header means success. Base 0 lets the prefix decide: "16" and "0x10" both give 16, "010"
    // gives 8, and a text without a number gives 0.
    return code.empty() ? kSuccess : std::strtoll(code.c_str(), nullptr, 0);
}

// The callbacks keep a reference to the platform class, which is fine because named objects live
// for the whole run.
void defineCore(PlatformClass& core) {
    using namespace PublisherSdk;
    core.define<void>("startZymo3Core", kNothing, [&core] {
        sdk->ask("certify", "{}", [&core](const Answer& answer) {
            // The account is kept before the game hears of it, so the headers it asks for in its
            // callback already carry the new one.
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
    // The form is sent as it comes, under a JSON content type, so the caller must pass finished
    // JSON.
    core.define<void, std::string>("submitInquiryInfo", kTakeText, [&core](const std::string& form) {
        sdk->ask("inquiry", form, [&core](const Answer& answer) {
            core.run("nativeOnInquiryCompleteResult", kResultAndText, kCoreClass, answer.result, answer.text("text"));
        });
    });
    core.define<void>("clearZymo3All", kNothing, [] { sdk->forget(); });
    // Answers at once and from the script alone: success unless "network" was scripted, whose
    // delay plays no part.
    core.define<int>("checkDeviceNetworkJni", "()I", [] { return int(sdk->takeScripted("network").result); });

    core.define<std::string>("getCertificationAuidHeader", kAskText, [] { return sdk->accountHeader(); });
    core.define<std::string>("getCertificationNonceHeader", kAskText, Sdk::nonceHeader);
    core.define<std::string>("getCertificationDeviceuidHeader", kAskText, [] { return sdk->deviceHeader(); });
    core.define<int64_t, std::string>("responseHeadersJudgment", "(Ljava/lang/String;)J", judge);

    core.define<void, std::string>("copyTxtToChipborad", kTakeText, Phone::copyToClipboard);
    core.define<void, std::string>("launchAndroidBrawser", kTakeText, Phone::openUrl);
    core.define<std::string>("getGameApplicationVersion", kAskText, [] {
        // Comes from the methods Phone::install defines; until that has run, the version is empty.
        return PlatformClass::named(Phone::kUtilityClass).call<std::string>("getVersionName", kAskText).value_or("");
    });
    defineIdle(core, kNothing, {"checkCurrentAppVersion"});
    defineIdle<std::string>(core, kTakeText, {"loadZymo3CoreGameEnv"});
}

void definePayment(PlatformClass& payment) {
    payment.define<void, std::string, int>(
        "purchaseItem", "(Ljava/lang/String;I)V", [&](const std::string& product, int) {
            sdk->ask("purchase", toJson("productId", product), [&payment](const Answer& answer) {
                // The result is narrowed to int here: kLostConnection, 2164260865, arrives as
                // -2130706431, which has the same 32 bits.
                payment.run("nativeOnPurchaseItemResult", PublisherSdk::kPurchaseResult, PublisherSdk::kPaymentClass,
                            int(answer.result), std::string());
            });
        });
    defineIdle<std::string>(payment, kTakeText, {"initZymo3Payment", "loadZymo3PaymentGameEnv"});
    defineIdle<int>(payment, "(I)V", {"setBuildEnviroment"});
}

void definePush(PlatformClass& push) {
    push.define<void>("enabelRemoteNotification", kNothing, [&push] {
        sdk->ask("push", "", [&push](const Answer& answer) {
            push.run("nativeOnRemotePushResult", PublisherSdk::kResultOnly, PublisherSdk::kPushClass, answer.result);
        });
    });
    using Text = std::string;
    defineIdle(push, kNothing,
               {"startInitZymo3Push", "disableRemoteNotification", "cancelAllLocalNotification", "checkZymo3Service",
                "enableLocalPushDialog"});
    // The template arguments must match the types the caller passes. With the right signature but
    // other types, run finds no method and returns false.
    defineIdle<Text>(push, kTakeText, {"loadZymo3PushGameEnv", "cancelLocalNotificationWithName"});
    defineIdle<Text, Text>(push, "(Ljava/lang/String;Ljava/lang/String;)V", {"registerLocalNotificationNow"});
    defineIdle<int64_t, Text, Text>(push, "(JLjava/lang/String;Ljava/lang/String;)V", {"registerLocalNotificationAt"});
    defineIdle<int64_t, int, Text, Text>(push, "(JILjava/lang/String;Ljava/lang/String;)V",
                                         {"registerLocalNotificationRepeat"});
}
} // namespace

// Can be called again: the new object replaces the old one, whose waiting answers then go
// unreported, and the methods are defined anew. The plug-in names must be registered before the
// game loads those plug-ins.
void PublisherSdk::install(const std::string& server, const std::string& identityFile) {
    sdk = std::make_unique<Sdk>(server, identityFile);
    auto* plugins = PluginManager::getInstance();
    plugins->registerPlatformClass("Zymo3CoreInstance", kCoreClass);
    plugins->registerPlatformClass("Zymo3PaymentInstance", kPaymentClass);
    plugins->registerPlatformClass("Zymo3PushInstance", kPushClass);
    defineCore(PlatformClass::named(kCoreClass));
    definePayment(PlatformClass::named(kPaymentClass));
    definePush(PlatformClass::named(kPushClass));
}

// The methods stay defined on their platform classes; only the object behind them goes.
void PublisherSdk::uninstall() { sdk = nullptr; }

bool PublisherSdk::scriptAnswer(const std::string& what, int64_t result, double delay) {
    static const std::set<std::string> questions = {"certify", "movecode", "migrate", "purchase",
                                                    "inquiry", "push",     "network"};
    // Stored even for an unknown name; the return value tells the caller of a misspelt one. A
    // second script for the same question replaces the first.
    sdk->script(what, {result, delay});
    return questions.contains(what);
}
