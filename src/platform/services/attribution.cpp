/*
 * Keeps one process-wide list of events in the order they came; an event with an empty token is
 * dropped.
 */
#include "platform/services/attribution.h"

namespace {
std::vector<AttributionEvent>& events() {
    static std::vector<AttributionEvent> tracked;
    return tracked;
}
} // namespace

void Attribution::track(const AttributionEvent& event) {
    if (event.isValid()) events().push_back(event);
}

const std::vector<AttributionEvent>& Attribution::getTracked() { return events(); }

void Attribution::forget() { events().clear(); }
