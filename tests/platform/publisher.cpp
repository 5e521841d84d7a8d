#include "platform/services/plugin.h"
#include "platform/services/publisher_sdk.h"
#include "tests/engine/stage/theatre.h"
#include "tests/platform/fixtures.h"

#include <cstring>
#include <filesystem>
#include <thread>

namespace {
constexpr const char* kNothing = "()V";
constexpr const char* kText = "(Ljava/lang/String;)V";
constexpr const char* kAskText = "()Ljava/lang/String;";

struct Publisher : Theatre {
    TempFolder folder;
    std::function<TestServer::Answer(const TestServer::Request&)> answer;
    TestServer server{[this](const TestServer::Request& request) { return answer(request); }};
    PlatformClass& core = PlatformClass::named(PublisherSdk::kCoreClass);
    PlatformClass& payment = PlatformClass::named(PublisherSdk::kPaymentClass);
    PlatformClass& push = PlatformClass::named(PublisherSdk::kPushClass);
    std::vector<std::string> reports;
    std::thread::id thread;

    Publisher() {
        answer = [](auto&) {
            return TestServer::Answer{
                200, R"({"result": 1, "auid": "a1", "code": "123456789012", "expiry": "2026/01/08 10:00"})"};
        };
        install();
        core.define<void, std::string, int64_t>("nativeOnCertificationResult", PublisherSdk::kResultOnly,
                                                [this](auto&&, int64_t result) { report("certified", result); });
        core.define<void, std::string, int64_t, std::string, std::string>(
            "nativeOnMoveCodeResult", PublisherSdk::kResultAndTwoTexts,
            [this](auto&&, int64_t result, auto&& code, auto&& expiry) { report(code + " until " + expiry, result); });
        core.define<void, std::string, int64_t>("nativeOnMigrationResult", PublisherSdk::kResultOnly,
                                                [this](auto&&, int64_t result) { report("migrated", result); });
        payment.define<void, std::string, int, std::string>(
            "nativeOnPurchaseItemResult", PublisherSdk::kPurchaseResult,
            [this](auto&&, int result, auto&&) { report("purchased", result); });
        push.define<void, std::string, int64_t>("nativeOnRemotePushResult", PublisherSdk::kResultOnly,
                                                [this](auto&&, int64_t result) { report("push", result); });
    }
    ~Publisher() { PublisherSdk::uninstall(); }

    void install() { PublisherSdk::install(server.url(""), folder.file("device.json")); }
    void report(const std::string& what, int64_t result) {
        reports.push_back(what + " " + std::to_string(result));
        thread = std::this_thread::get_id();
    }
    std::string await() {
        REQUIRE(reports.empty()); // never inside the call
        REQUIRE(pumpUntil([this] { return !reports.empty(); }));
        return std::exchange(reports, {}).front();
    }
    std::string header(const char* method) { return core.call<std::string>(method, kAskText).value_or("none"); }
};
} // namespace

TEST_CASE_FIXTURE(Publisher, "a certified account stands in the headers, with a nonce of its own each time") {
    const std::string device = header("getCertificationDeviceuidHeader");
    CHECK(header("getCertificationAuidHeader") == "X-Cert-Auid: ");
    core.run("startZymo3Core", kNothing);
    CHECK(await() == "certified 1");
    CHECK(thread != std::this_thread::get_id());
    CHECK(header("getCertificationAuidHeader") == "X-Cert-Auid: a1");
    CHECK(header("getCertificationNonceHeader") != header("getCertificationNonceHeader"));
    CHECK(server.getRequests().front().path == "/sdk/certify");
    CHECK("X-Cert-Deviceuid: " + server.getRequests().front().headers.at("x-cert-deviceuid") == device);

    install(); // the next start of the program
    CHECK(header("getCertificationAuidHeader") == "X-Cert-Auid: a1");
    CHECK(header("getCertificationDeviceuidHeader") == device);

    CHECK(core.run("clearZymo3All", kNothing));
    CHECK(header("getCertificationAuidHeader") == "X-Cert-Auid: ");
    CHECK(header("getCertificationDeviceuidHeader") != device);
}

TEST_CASE_FIXTURE(Publisher, "a device whose identity file is damaged stays the same") {
    core.run("startZymo3Core", kNothing);
    await();
    const std::string device = header("getCertificationDeviceuidHeader");
    for (const char* damaged : {"", "{\"account\":\"a1\",\"dev", "{}"}) {
        CAPTURE(damaged);
        folder.write("device.json", damaged);
        install();
        CHECK(header("getCertificationAuidHeader") == "X-Cert-Auid: a1");
        CHECK(header("getCertificationDeviceuidHeader") == device);
        CHECK(std::filesystem::file_size(folder.file("device.json.damaged")) == std::strlen(damaged));
    }
    const auto mode = std::filesystem::status(folder.file("device.json.copy")).permissions();
    CHECK(mode == (std::filesystem::perms::owner_read | std::filesystem::perms::owner_write));
}

TEST_CASE_FIXTURE(Publisher, "codes and other accounts") {
    core.run("requestZymo3MoveCode", kNothing);
    CHECK(await() == "123456789012 until 2026/01/08 10:00 1");
    core.run("applicationMigrationCode", kText, "123456789012");
    CHECK(await() == "migrated 1");
    CHECK(server.getRequests().back().body == R"({"code":"123456789012"})");

    answer = [](auto&) { return TestServer::Answer{200, R"({"result": 2164260868})"}; };
    core.run("applicationMigrationCode", kText, "000000000000");
    CHECK(await() == "migrated 2164260868");
    CHECK(header("getCertificationAuidHeader") == "X-Cert-Auid: a1");
}

TEST_CASE_FIXTURE(Publisher, "a lost connection is tried once more with the same nonce") {
    answer = [](auto&) { return TestServer::Answer{200, "{", {}, 100}; };
    payment.run("purchaseItem", "(Ljava/lang/String;I)V", "gem_10", 0);
    CHECK(await() == "purchased " + std::to_string(static_cast<int>(0x81000001)));
    CHECK(thread == std::this_thread::get_id());
    const auto requests = server.getRequests();
    REQUIRE(requests.size() == 2);
    CHECK(requests[0].headers.at("x-cert-nonce") == requests[1].headers.at("x-cert-nonce"));
}

TEST_CASE_FIXTURE(Publisher, "scripted answers, at once or after some game time") {
    PublisherSdk::scriptAnswer("certify", 0x81000008);
    core.run("startZymo3Core", kNothing);
    CHECK(await() == "certified 2164260872");
    CHECK(server.getRequests().empty());

    PublisherSdk::scriptAnswer("push", 1, 0.5);
    push.run("enabelRemoteNotification", kNothing);
    run(14);
    CHECK(reports.empty());
    run(5);
    CHECK(reports == std::vector<std::string>{"push 1"});
    CHECK(core.call<int>("checkDeviceNetworkJni", "()I").value_or(0) > 0);
}

TEST_CASE_FIXTURE(Publisher, "replies are judged by their headers") {
    auto judge = [this](const std::string& lines) {
        return core.call<int64_t>("responseHeadersJudgment", "(Ljava/lang/String;)J", "HTTP/1.1 200 OK\r\n" + lines)
            .value_or(-1);
    };
    CHECK(judge("Content-Type: text/html\r\n\r\n") == 1);
    CHECK(judge("x-judge: 0x81000008\r\nmessage: a\r\n\r\n") == 0x81000008);
}

TEST_CASE("plug-ins are made once, by their factories") {
    struct Core : PluginProtocol {};
    struct Other : PluginProtocol {};
    auto* manager = PluginManager::getInstance();
    manager->registerFactory("TestInstance", [] { return std::make_unique<Core>(); });
    manager->registerPlatformClass("TestInstance", "TestWrapper");
    auto* plugin = manager->loadPlugin<Core>("TestInstance");
    REQUIRE(plugin);
    CHECK(plugin == manager->loadPlugin("TestInstance"));
    CHECK(manager->findByClassName<Core>("TestWrapper") == plugin);
    CHECK_FALSE(manager->findByClassName<Other>("TestWrapper"));
    CHECK_FALSE(manager->loadPlugin("NobodyInstance"));
}
