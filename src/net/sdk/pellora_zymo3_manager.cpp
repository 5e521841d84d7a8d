/*
 * Spreads the reports of the publisher's core plug-in among the screens that listen. The manager's
 * own adapter is the plug-in's listener; its functions lead to the manager's methods, and post
 * takes each report to the main thread and on to the adapters in the list. own_ stays out of that
 * list, or reports would go round in a circle. The manager is made by the first getSharedInstance
 * and ends with deleter; a later call makes a new one with an empty list.
 */
#include "net/sdk/pellora_zymo3_manager.h"

#include "engine/base/log.h"
#include "engine/base/main_thread.h"
#include "net/game_state.h"

namespace {
PelloraZymo3Manager* instance = nullptr;
}

// ---- adapter ------------------------------------------------------------------------------------------------

void Zymo3CallbackAdapter::onCertificationResult(long result) {
    GAME_LOG("resultcode : %ld", result);
    // A screen fills in only the functions it needs, and calling an empty std::function would
    // throw.
    if (certification) certification(result);
}

void Zymo3CallbackAdapter::onMoveCodeResult(const char* code, const char* expiryDate) {
    GAME_LOG("called");
    if (moveCode) moveCode(code, expiryDate);
}

void Zymo3CallbackAdapter::onMoveCompleted() {
    GAME_LOG("called");
    if (moveCompleted) moveCompleted();
}

void Zymo3CallbackAdapter::onInquiryComplete(const char* text) {
    GAME_LOG("called");
    if (inquiryComplete) inquiryComplete(text);
}

void Zymo3CallbackAdapter::onZymo3CoreError(long code) {
    GAME_LOG("errorCode : %ld", code);
    if (coreError) coreError(code);
}

// ---- manager ------------------------------------------------------------------------------------------------

PelloraZymo3Manager* PelloraZymo3Manager::getSharedInstance() {
    if (!instance) instance = new PelloraZymo3Manager;
    return instance;
}

void PelloraZymo3Manager::deleter() {
    auto* core = PluginManager::getInstance()->loadPlugin<zymo3::ProtocolZymo3Core>(zymo3::kCorePlugin);
    // Done before the delete, because the functions in own_ hold a pointer to the manager that is
    // about to go.
    if (core) core->setZymo3CoreListener(nullptr);
    delete instance;
    instance = nullptr;
}

PelloraZymo3Manager::PelloraZymo3Manager() : own_(Zymo3CallbackAdapter::create()), adapters_(ObjectArray::create()) {
    // All functions are filled in before own_ becomes the listener, so even the first report is
    // passed on.
    own_->certification = [this](long result) { onCertificationResult(result); };
    own_->moveCode = [this](const char* code, const char* expiryDate) { onMoveCodeResult(code, expiryDate); };
    own_->moveCompleted = [this] { onMoveCompleted(); };
    own_->inquiryComplete = [this](const char* text) { onInquiryComplete(text); };
    own_->coreError = [this](long code) { onZymo3CoreError(code); };
    if (auto* core = PluginManager::getInstance()->loadPlugin<zymo3::ProtocolZymo3Core>(zymo3::kCorePlugin)) {
        core->loadZymo3CoreGameEnv(zymo3::kReleaseEnvironment);
        core->setZymo3CoreListener(own_);
    }
}

// The list as it stands when the report arrives; an adapter may take itself out meanwhile.
void PelloraZymo3Manager::post(Report report) {
    MainThread::run([report = std::move(report)] {
        // The manager may be gone by the time the main thread gets here, so the lambda holds the
        // report alone and not this.
        if (!instance) return;
        // The copies hold references: an adapter that another one removes during the round stays
        // alive and still hears this report.
        std::vector<RefPtr<Ref>> adapters;
        for (size_t i = 0; i < instance->adapters_->count(); ++i) adapters.emplace_back(instance->adapters_->at(i));
        for (auto& adapter : adapters) report(static_cast<Zymo3CallbackAdapter*>(adapter.get()));
    });
}

void PelloraZymo3Manager::onCertificationResult(long result) {
    post([=](auto* adapter) { adapter->onCertificationResult(result); });
}
void PelloraZymo3Manager::onMoveCodeResult(const char* code, const char* expiryDate) {
    // Copied, as the pointers lead into strings that may be gone before the main thread runs this.
    post([code = std::string(code), expiryDate = std::string(expiryDate)](auto* adapter) {
        adapter->onMoveCodeResult(code.c_str(), expiryDate.c_str());
    });
}
void PelloraZymo3Manager::onMoveCompleted() {
    // Whether or not the screen that asked is still there.
    MainThread::run([] {
        // Handed to the main thread ahead of the report to the adapters.
        if (gameState().accountChanges) gameState().accountChanges();
    });
    post([](auto* adapter) { adapter->onMoveCompleted(); });
}
void PelloraZymo3Manager::onInquiryComplete(const char* text) {
    post([text = std::string(text)](auto* adapter) { adapter->onInquiryComplete(text.c_str()); });
}
void PelloraZymo3Manager::onZymo3CoreError(long code) {
    post([=](auto* adapter) { adapter->onZymo3CoreError(code); });
}
