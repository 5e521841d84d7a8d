#pragma once

#include "engine/base/boxes.h"
#include "net/sdk/zymo3_protocols.h"

#include <functional>

// What a screen wants to hear from the publisher's core plug-in while it is open.
class Zymo3CallbackAdapter : public Zymo3CoreListener, public Ref {
public:
    static Zymo3CallbackAdapter* create() { return createObject<Zymo3CallbackAdapter>(); }
    bool init() { return true; }

    std::function<void(long result)> certification;
    std::function<void(const char* code, const char* expiryDate)> moveCode;
    std::function<void()> moveCompleted;
    std::function<void(const char* text)> inquiryComplete;
    std::function<void(long code)> coreError;

    void onCertificationResult(long result) override;
    void onMoveCodeResult(const char* code, const char* expiryDate) override;
    void onMoveCompleted() override;
    void onInquiryComplete(const char* text) override;
    void onZymo3CoreError(long code) override;
};

// The plug-in's one listener: brings every report to the main thread and to all adapters, in the
// order in which they were added.
class PelloraZymo3Manager {
public:
    static PelloraZymo3Manager* getSharedInstance();
    static void deleter();

    void addAdapter(Zymo3CallbackAdapter* adapter) { adapters_->append(adapter); }
    void removeAdapter(Zymo3CallbackAdapter* adapter) { adapters_->remove(adapter); }
    void removeAllAdapter() { adapters_->clear(); }

    void onCertificationResult(long result);
    void onMoveCodeResult(const char* code, const char* expiryDate);
    void onMoveCompleted();
    void onInquiryComplete(const char* text);
    void onZymo3CoreError(long code);

private:
    PelloraZymo3Manager();
    using Report = std::function<void(Zymo3CallbackAdapter*)>;
    void post(Report report);

    RefPtr<Zymo3CallbackAdapter> own_;
    RefPtr<ObjectArray> adapters_;
};
