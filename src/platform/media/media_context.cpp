/*
 * Runs a media clock that leaves out the time spent suspended.
 */
#include "platform/media/media_context.h"

#include "engine/base/clock.h"
#include "platform/media/mixer.h"

namespace {
int64_t suspendedAt = 0; // 0: running
int64_t stoodStill = 0;
} // namespace

std::unique_ptr<MediaContext> MediaContext::create() {
    std::unique_ptr<MediaContext> context(new MediaContext);
    context->mixer_ = Mixer::create();
    return context;
}

MediaContext::~MediaContext() { resume(); }

void MediaContext::suspend() {
    if (suspendedAt) return;
    suspendedAt = Clock::steadyMicros();
    mixer_->setSuspended(true);
}

void MediaContext::resume() {
    if (!suspendedAt) return;
    stoodStill += Clock::steadyMicros() - suspendedAt;
    suspendedAt = 0;
    mixer_->setSuspended(false);
}

void MediaContext::skip(int64_t micros) {
    if (!Clock::isStepped()) return; // the steady clock doesn't follow
    stoodStill += micros;
    // Both move together, so the halted time stays the same.
    if (suspendedAt) suspendedAt += micros;
}

// Suspended at 500 and resumed at 800, it stands at 500 meanwhile and tells 700 at 1000.
int64_t MediaContext::micros() { return (suspendedAt ? suspendedAt : Clock::steadyMicros()) - stoodStill; }
