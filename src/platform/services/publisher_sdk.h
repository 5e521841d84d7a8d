#pragma once

#include <string>

// What stands behind the plug-ins "Zymo3CoreInstance", "Zymo3PaymentInstance" and "Zymo3PushInstance":
// the publisher's certification, migration and inquiries, the store, and push registration. It speaks
// with the game server and keeps this device's identity.
//
// The plug-ins call the methods of the classes named below. Answers come later, from another thread (a
// purchase's on the main thread), as calls of these methods, which the game's side defines with
// `PlatformClass::define`; the first argument is the class name. Result 1 is success, -1 a lost connection.
//
// kCoreClass     nativeOnCertificationResult     (class, int64_t result)
//                nativeOnMoveCodeResult          (class, int64_t result, code, expiry)
//                nativeOnMigrationResult         (class, int64_t result)
//                nativeOnInquiryCompleteResult   (class, int64_t result, text)
// kPaymentClass  nativeOnPurchaseItemResult      (class, int result, payment code)
// kPushClass     nativeOnRemotePushResult        (class, int64_t result)
namespace PublisherSdk {

inline const std::string kCoreClass = "Zymo3CoreWrapper";
inline const std::string kPaymentClass = "Zymo3PaymentWrapper";
inline const std::string kPushClass = "Zymo3PushWrapper";

// Signatures of the reports, which are part of their names.
inline const std::string kResultOnly = "(Ljava/lang/String;J)V";
inline const std::string kResultAndText = "(Ljava/lang/String;JLjava/lang/String;)V";
inline const std::string kResultAndTwoTexts = "(Ljava/lang/String;JLjava/lang/String;Ljava/lang/String;)V";
inline const std::string kPurchaseResult = "(Ljava/lang/String;ILjava/lang/String;)V";

// Defines the methods of the three classes. The identity is read from and kept in `identityFile`.
void install(const std::string& server, const std::string& identityFile);
void uninstall();

// The next answer to `what` (certify, movecode, migrate, purchase, inquiry, push, network) is this
// result instead of the server's, after `delay` seconds of game time. Result 1 lets the server answer.
// False when nobody ever asks for `what`.
bool scriptAnswer(const std::string& what, int64_t result, double delay = 0);

} // namespace PublisherSdk
