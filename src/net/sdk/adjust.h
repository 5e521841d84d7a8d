/*
 * Collects what is known of an event in a ref-counted object and hands it to the attribution
 * service. A caller creates an AdjustEvent with its token, fills in revenue, receipt or
 * parameters, and calls AdjustBridge::trackEvent last, since that reads the record as it stands at
 * the call.
 */
#pragma once

#include "engine/base/ref.h"
#include "platform/services/attribution.h"

#include <string>

// Something that the attribution service should know of.
class AdjustEvent : public Ref {
public:
    static AdjustEvent* create(const std::string& token) { return createObject<AdjustEvent>(token); }
    bool init(const std::string& token) {
        event_.token = token;
        return true;
    }

    void setRevenue(double amount, const std::string& currency) {
        event_.revenue = amount;
        event_.currency = currency;
    }
    void setTransactionId(const std::string& id) { event_.transactionId = id; }
    // Sets the transaction id too, so the later of this and setTransactionId decides which id is
    // sent.
    void setReceipt(const std::string& receipt, const std::string& transactionId) {
        event_.receipt = receipt;
        event_.transactionId = transactionId;
    }
    // A key given twice keeps the later value.
    void addCallbackParameter(const std::string& key, const std::string& value) {
        event_.callbackParameters[key] = value;
    }
    void addPartnerParameter(const std::string& key, const std::string& value) {
        event_.partnerParameters[key] = value;
    }
    bool isValid() const { return event_.isValid(); }
    const AttributionEvent& getEvent() const { return event_; }

private:
    AttributionEvent event_;
};

class AdjustBridge {
public:
    static void registerNatives(); // what the phone asks when it starts the service
    // For the other kind of phone, which doesn't ask.
    static void didFinishLaunchingCalliOS(const std::string& token, int environment, int logLevel) {}
    // Takes a non-null event; asking isValid() is left to the caller.
    static void trackEvent(AdjustEvent* event) { Attribution::track(event->getEvent()); }
};
