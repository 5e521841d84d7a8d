/*
 * Carries calls between the game and the publisher's Java plug-ins, in both directions. Outward, a
 * protocol method names a Java method with its signature and goes through run or ask to the Java
 * class behind the plug-in. Inward, registerPlugins defines natives that bring a class name and a
 * result; findReporter looks up the plug-in for that name, which passes the report to its
 * listener. registerPlugins has to come first, because it also registers the factories for the
 * plug-ins. Nothing here switches threads, so a listener hears a report on the thread that brought
 * it.
 */
#include "net/sdk/zymo3_protocols.h"

#include "engine/base/log.h"
#include "platform/services/publisher_sdk.h"

namespace zymo3 {

namespace {

// JNI signatures: the parameter types in brackets, then the type returned, V for none. Each has to
// fit both the Java method and the arguments given to run or ask; the compiler doesn't compare
// them.
constexpr const char* kNothing = "()V";
constexpr const char* kText = "(Ljava/lang/String;)V";
constexpr const char* kAskText = "()Ljava/lang/String;";
constexpr const char* kTwoTexts = "(Ljava/lang/String;Ljava/lang/String;)V";

// False if the plug-in has no Java class behind it, otherwise what the call itself says. Apart
// from clearAllZymo3Data, the methods below drop this answer, so their callers don't learn whether
// the call went through.
template <class... Args>
bool run(const PluginProtocol* plugin, const char* method, const char* signature, const Args&... args) {
    return plugin->getPlatformClass() && plugin->getPlatformClass()->run(method, signature, args...);
}

// The type of otherwise settles R, which is why callers write std::string() and not "". The value
// is returned both without a Java class and when the call brings nothing.
template <class R, class... Args>
R ask(const PluginProtocol* plugin, R otherwise, const char* method, const char* signature, const Args&... args) {
    PlatformClass* behind = plugin->getPlatformClass();
    return behind ? behind->call<R>(method, signature, args...).value_or(otherwise) : otherwise;
}

} // namespace

// ---- core ---------------------------------------------------------------------------------------------------

void ProtocolZymo3Core::certificateUser() { run(this, "startZymo3Core", kNothing); }
void ProtocolZymo3Core::applicationDataMove() { run(this, "requestZymo3MoveCode", kNothing); }
// The Java name in quotes differs from this one in a capital letter. Java methods are found by
// these strings at run time, so odd spellings further down, such as enabelRemoteNotification, have
// to stay as Java has them.
void ProtocolZymo3Core::applicationMigrationcode(const std::string& code) {
    run(this, "applicationMigrationCode", kText, code);
}
void ProtocolZymo3Core::checkCurrentAppVersion() { run(this, "checkCurrentAppVersion", kNothing); }
bool ProtocolZymo3Core::clearAllZymo3Data() { return run(this, "clearZymo3All", kNothing); }
void ProtocolZymo3Core::submitInquiryInfo(const std::string& json) { run(this, "submitInquiryInfo", kText, json); }
void ProtocolZymo3Core::loadZymo3CoreGameEnv(const std::string& file) {
    run(this, "loadZymo3CoreGameEnv", kText, file);
}
// 0 also when no answer came, so that can't be told from a 0 that Java returned.
int ProtocolZymo3Core::checkDeviceNetwork() { return ask(this, 0, "checkDeviceNetworkJni", "()I"); }

std::string ProtocolZymo3Core::getCertificationAuidHeader() {
    return ask(this, std::string(), "getCertificationAuidHeader", kAskText);
}
std::string ProtocolZymo3Core::getCertificationNonceHeader() {
    return ask(this, std::string(), "getCertificationNonceHeader", kAskText);
}
std::string ProtocolZymo3Core::getCertificationDeviceuidHeader() {
    return ask(this, std::string(), "getCertificationDeviceuidHeader", kAskText);
}
uint32_t ProtocolZymo3Core::responseHeadersJudgment(const std::string& headers) {
    // Java's long has 64 bits (J), of which the lower 32 are kept. With no answer the -1 becomes
    // 4294967295, the largest uint32_t.
    return static_cast<uint32_t>(ask<int64_t>(this, -1, "responseHeadersJudgment", "(Ljava/lang/String;)J", headers));
}

void ProtocolZymo3Core::copyToClipboard(const std::string& text) { run(this, "copyTxtToChipborad", kText, text); }
void ProtocolZymo3Core::launchBrawser(const std::string& url) { run(this, "launchAndroidBrawser", kText, url); }
std::string ProtocolZymo3Core::getGameApplicationVersion() {
    return ask(this, std::string(), "getGameApplicationVersion", kAskText);
}

// Without a listener, as after setZymo3CoreListener(nullptr), this report and those below are
// dropped.
void ProtocolZymo3Core::onCertificationResult(long result) {
    if (listener_) listener_->onCertificationResult(result);
}
// The listener gets pointers into these strings, good only until it returns; if it needs the texts
// later, it has to copy them.
void ProtocolZymo3Core::onGetMoveCode(const std::string& code, const std::string& expiryDate) {
    if (listener_) listener_->onMoveCodeResult(code.c_str(), expiryDate.c_str());
}
void ProtocolZymo3Core::onAccountMoveCompleted() {
    if (listener_) listener_->onMoveCompleted();
}
void ProtocolZymo3Core::onInquiryComplete(const std::string& text) {
    if (listener_) listener_->onInquiryComplete(text.c_str());
}
void ProtocolZymo3Core::onZymo3CoreError(long code) {
    if (listener_) listener_->onZymo3CoreError(code);
}

// ---- payment ------------------------------------------------------------------------------------------------

void ProtocolZymo3Payment::initZymo3Payment(const std::string& publicKey) {
    run(this, "initZymo3Payment", kText, publicKey);
}
void ProtocolZymo3Payment::setBuildEnviroment(int type) { run(this, "setBuildEnviroment", "(I)V", type); }
void ProtocolZymo3Payment::loadZymo3PaymentGameEnv(const std::string& file) {
    run(this, "loadZymo3PaymentGameEnv", kText, file);
}
// The outcome isn't returned: it comes through nativeOnPurchaseItemResult and the listener.
void ProtocolZymo3Payment::purchaseItem(const std::string& productId, int index) {
    run(this, "purchaseItem", "(Ljava/lang/String;I)V", productId, index);
}
void ProtocolZymo3Payment::onPurchasedItemResult() {
    if (listener_) listener_->onPurchasedResult();
}
void ProtocolZymo3Payment::onPurchasedItemFailture() {
    if (listener_) listener_->onPurchasedFailture();
}

// ---- push ---------------------------------------------------------------------------------------------------

void ProtocolZymo3Push::initZymo3Push() { run(this, "startInitZymo3Push", kNothing); }
void ProtocolZymo3Push::loadZymo3PushGameEnv(const std::string& file) {
    run(this, "loadZymo3PushGameEnv", kText, file);
}
void ProtocolZymo3Push::enableRemoteNotification() { run(this, "enabelRemoteNotification", kNothing); }
void ProtocolZymo3Push::disableRemoteNotification() { run(this, "disableRemoteNotification", kNothing); }
void ProtocolZymo3Push::cancelAllLocalNotification() { run(this, "cancelAllLocalNotification", kNothing); }
void ProtocolZymo3Push::cancelLocalNotificationWithName(const std::string& name) {
    run(this, "cancelLocalNotificationWithName", kText, name);
}
void ProtocolZymo3Push::checkZymo3PushService() { run(this, "checkZymo3Service", kNothing); }
void ProtocolZymo3Push::enableLocalPushDialog() { run(this, "enableLocalPushDialog", kNothing); }
void ProtocolZymo3Push::registerLocalNotificationNow(const std::string& name, const std::string& message) {
    run(this, "registerLocalNotificationNow", kTwoTexts, name, message);
}
void ProtocolZymo3Push::registerLocalNotificationAt(int64_t time, const std::string& name, const std::string& message) {
    // J stands for a 64-bit value, so time has to stay an int64_t; a plain int would not match.
    run(this, "registerLocalNotificationAt", "(JLjava/lang/String;Ljava/lang/String;)V", time, name, message);
}
void ProtocolZymo3Push::registerLocalNotificationRepeat(int64_t time, int interval, const std::string& name,
                                                        const std::string& message) {
    // The signature lists time (J), interval (I), name and message in this order; change one only
    // together with the other.
    run(this, "registerLocalNotificationRepeat", "(JILjava/lang/String;Ljava/lang/String;)V", time, interval, name,
        message);
}
void ProtocolZymo3Push::onRemoteResultSuccess(long result) {
    if (listener_) listener_->onRegistSuccess(result);
}
void ProtocolZymo3Push::onRemoteResultFail(long code) {
    if (listener_) listener_->onRegistFail(code);
}

// ---- reports ------------------------------------------------------------------------------------------------

namespace {

template <class Protocol>
Protocol* findReporter(const std::string& className, const char* tag, int64_t result) {
    auto* plugin = PluginManager::getInstance()->findByClassName<Protocol>(className);
    // A report that finds its plug-in gets a debug line. One that finds none goes to logLine with
    // " to nobody" added, as the callers drop it after this.
    const auto log = plugin ? logDebug : logLine;
    log("%s: %s reports %lld%s", tag, className.c_str(), static_cast<long long>(result), plugin ? "" : " to nobody");
    return plugin;
}

// Result 1 is handed to `succeeded`, every other one is an error.
template <class Succeeded>
void reportCore(const std::string& className, int64_t result, Succeeded succeeded) {
    auto* core = findReporter<ProtocolZymo3Core>(className, "ProtocolZymo3Core", result);
    if (!core) return;
    // For a result of 0 or -3, say, the listener hears onZymo3CoreError with that number, and
    // texts that came along are not passed on.
    if (result == 1) succeeded(core);
    else core->onZymo3CoreError(static_cast<long>(result));
}

// The name ties the type to the factory: loadPlugin is asked for the same constants, so the type
// registered under one has to be the type its callers expect.
template <class Protocol>
void registerPlugin(const char* name) {
    PluginManager::getInstance()->registerFactory(name, [] { return std::make_unique<Protocol>(); });
}

} // namespace

void registerPlugins() {
    registerPlugin<ProtocolZymo3Core>(kCorePlugin);
    registerPlugin<ProtocolZymo3Payment>(kPaymentPlugin);
    registerPlugin<ProtocolZymo3Push>(kPushPlugin);

    auto& core = PlatformClass::named(PublisherSdk::kCoreClass);
    core.define<void, std::string, int64_t>(
        "nativeOnCertificationResult", PublisherSdk::kResultOnly, [](const std::string& className, int64_t result) {
            // reportCore gets here only with result 1, so the constant is the result itself.
            reportCore(className, result, [](auto* core) { core->onCertificationResult(1); });
        });
    core.define<void, std::string, int64_t, std::string, std::string>(
        "nativeOnMoveCodeResult", PublisherSdk::kResultAndTwoTexts,
        [](const std::string& className, int64_t result, const std::string& code, const std::string& expiryDate) {
            // Holding the texts by reference is enough, because reportCore calls this before it
            // returns.
            reportCore(className, result, [&](auto* core) { core->onGetMoveCode(code, expiryDate); });
        });
    core.define<void, std::string, int64_t>(
        "nativeOnMigrationResult", PublisherSdk::kResultOnly, [](const std::string& className, int64_t result) {
            reportCore(className, result, [](auto* core) { core->onAccountMoveCompleted(); });
        });
    core.define<void, std::string, int64_t, std::string>(
        "nativeOnInquiryCompleteResult", PublisherSdk::kResultAndText,
        [](const std::string& className, int64_t result, const std::string& text) {
            reportCore(className, result, [&](auto* core) { core->onInquiryComplete(text); });
        });

    // The payment code is never logged.
    PlatformClass::named(PublisherSdk::kPaymentClass)
        .define<void, std::string, int, std::string>("nativeOnPurchaseItemResult", PublisherSdk::kPurchaseResult,
                                                     [](const std::string& className, int result, const std::string&) {
                                                         auto* payment = findReporter<ProtocolZymo3Payment>(
                                                             className, "ProtocolZymo3Payment", result);
                                                         if (!payment) return;
                                                         // Any result but 1 counts as a failure, and the
                                                         // number itself goes no further than the log.
                                                         // InAppBilling then compares gem balances to see
                                                         // whether the purchase went through after all.
                                                         if (result == 1) payment->onPurchasedItemResult();
                                                         else payment->onPurchasedItemFailture();
                                                     });

    PlatformClass::named(PublisherSdk::kPushClass)
        .define<void, std::string, int64_t>(
            "nativeOnRemotePushResult", PublisherSdk::kResultOnly, [](const std::string& className, int64_t result) {
                auto* push = findReporter<ProtocolZymo3Push>(className, "ProtocolZymo3Push", result);
                if (!push) return;
                // The listener is given the number in both cases, though PushManager reduces it to
                // 1 or 0.
                if (result == 1) push->onRemoteResultSuccess(1);
                else push->onRemoteResultFail(static_cast<long>(result));
            });
}

} // namespace zymo3
