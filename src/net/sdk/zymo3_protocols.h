#pragma once

#include "platform/services/plugin.h"

#include <cstdint>
#include <string>

// The game's side of the publisher's three plug-ins. What they ask for is answered later, often from
// another thread, through the one listener each of them has.

class Zymo3CoreListener {
public:
    virtual void onCertificationResult(long result) = 0;
    virtual void onMoveCodeResult(const char* code, const char* expiryDate) = 0;
    virtual void onMoveCompleted() = 0;
    virtual void onInquiryComplete(const char* text) = 0;
    virtual void onZymo3CoreError(long code) = 0;

protected:
    ~Zymo3CoreListener() = default;
};

class Zymo3PaymentListener {
public:
    virtual void onItemListResult() = 0;
    virtual void onPurchasedResult() = 0;
    virtual void onPurchasedFailture() = 0;

protected:
    ~Zymo3PaymentListener() = default;
};

class ZymoRemotePushListener {
public:
    virtual void onRegistSuccess(long result) = 0;
    virtual void onRegistFail(long code) = 0;

protected:
    ~ZymoRemotePushListener() = default;
};

namespace zymo3 {

// Names under which the plug-in manager knows them, and the environments they are loaded with.
inline constexpr const char* kCorePlugin = "Zymo3CoreInstance";
inline constexpr const char* kPaymentPlugin = "Zymo3PaymentInstance";
inline constexpr const char* kPushPlugin = "Zymo3PushInstance";
inline constexpr const char* kReleaseEnvironment = "zymo3config_release.plist";
inline constexpr const char* kReviewEnvironment = "zymo3config_review.plist";

// What a reply's headers are judged to be.
inline constexpr uint32_t kJudgedGood = 1;
inline constexpr uint32_t kJudgedMessage = 0x10000001;
inline constexpr uint32_t kJudgedMoved = 0x81000008;

// Account, migration, inquiries, and what certifies every request.
class ProtocolZymo3Core : public PluginProtocol {
public:
    void setZymo3CoreListener(Zymo3CoreListener* listener) { listener_ = listener; }

    void certificateUser();
    void applicationDataMove(); // asks for a migration code
    void applicationMigrationcode(const std::string& code);
    void checkCurrentAppVersion();
    bool clearAllZymo3Data();
    void submitInquiryInfo(const std::string& json);
    void loadZymo3CoreGameEnv(const std::string& file);
    int checkDeviceNetwork(); // above 0: usable
    // Whole header lines.
    std::string getCertificationAuidHeader();
    std::string getCertificationNonceHeader();
    std::string getCertificationDeviceuidHeader();
    uint32_t responseHeadersJudgment(const std::string& headers);

    void copyToClipboard(const std::string& text);
    void launchBrawser(const std::string& url);
    std::string getGameApplicationVersion();
    void updateTheApplication() {}

    void onCertificationResult(long result);
    void onGetMoveCode(const std::string& code, const std::string& expiryDate);
    void onAccountMoveCompleted();
    void onInquiryComplete(const std::string& text);
    void onZymo3CoreError(long code);

private:
    Zymo3CoreListener* listener_ = nullptr;
};

class ProtocolZymo3Payment : public PluginProtocol {
public:
    void setPaymentListener(Zymo3PaymentListener* listener) { listener_ = listener; }

    void initZymo3Payment(const std::string& publicKey);
    void setBuildEnviroment(int type);
    void loadZymo3PaymentGameEnv(const std::string& file);
    void initItemsForAppleStore(const char* const* productIds, int count) {} // for the other kind of phone
    void purchaseItem(const std::string& productId, int index);

    void onPurchasedItemResult();
    void onPurchasedItemFailture();

private:
    Zymo3PaymentListener* listener_ = nullptr;
};

class ProtocolZymo3Push : public PluginProtocol {
public:
    void setRemoteDelegate(ZymoRemotePushListener* listener) { listener_ = listener; }

    void initZymo3Push();
    void loadZymo3PushGameEnv(const std::string& file);
    void enableRemoteNotification();
    void disableRemoteNotification();
    void cancelAllLocalNotification();
    void cancelLocalNotificationWithName(const std::string& name);

    void checkZymo3PushService();
    void enableLocalPushDialog();
    void registerLocalNotificationNow(const std::string& name, const std::string& message);
    void registerLocalNotificationAt(int64_t time, const std::string& name, const std::string& message);
    void registerLocalNotificationRepeat(int64_t time, int interval, const std::string& name,
                                         const std::string& message);

    void onRemoteResultSuccess(long result);
    void onRemoteResultFail(long code);

private:
    ZymoRemotePushListener* listener_ = nullptr;
};

// Makes the plug-ins known to the plug-in manager, and defines what the platform reports through.
void registerPlugins();

} // namespace zymo3
