/*
 * Counts holders by the reference count of one shared object: the first `On` creates it, later
 * ones retain it, `Off` releases. Its destructor clears `instance`, so that the next `On` starts
 * afresh.
 */
#include "resource/keep_screen_manager.h"

#include "platform/services/phone.h"

namespace {
KeepScreenManager* instance = nullptr;
}

KeepScreenManager::KeepScreenManager() { Phone::keepScreenOn(true); }

KeepScreenManager::~KeepScreenManager() {
    Phone::keepScreenOn(false);
    instance = nullptr;
}

void KeepScreenManager::On() {
    if (instance) instance->retain();
    else instance = new KeepScreenManager;
}

void KeepScreenManager::Off() {
    if (instance) instance->release();
}

void KeepScreenManager::enterBackground() {
    if (instance) Phone::keepScreenOn(false);
}

void KeepScreenManager::enterForeground() {
    if (instance) Phone::keepScreenOn(true);
}
