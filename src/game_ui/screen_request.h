#pragma once

#include "engine/node/node.h"
#include "net/web_api.h"

#include <cstdint>
#include <functional>
#include <optional>
#include <string>

// A request that a screen, or a page or dialog of it, sends and waits for:
//
//     ScreenRequest(this, SetNameAPI::create(name, playerName))
//         .store([](const Json&) { screens().resetMapView(); })
//         .onReply([this](const Json&) { showThanks(); })
//         .onFailure([this] { setEnabled(true); })
//         .send();
//
// A loading layer takes all touches until the answer. After a failure the player reads its message and may
// touch the screen again. Only `store` runs when the sender has been removed meanwhile: the other functions
// may use `this`.
class ScreenRequest {
public:
    struct Failure {
        std::string message;
        long subCode;  // says what the message's button does
        long code = 0; // what the server answered, or the status of a lost connection
    };
    using Json = json11::Json;

    ScreenRequest(Node* sender, WebApi* request) : sender_(sender), request_(request) {}

    // For what must follow whether or not anybody still looks. Wallet, goods and missions are taken over before.
    ScreenRequest& store(std::function<void(const Json& reply)> function);
    ScreenRequest& onReply(std::function<void(const Json& reply)> function);
    // Once the message is up.
    ScreenRequest& onFailure(std::function<void()> function);
    // In place of the usual message: other words, a retry, or silence.
    ScreenRequest& showFailureWith(std::function<void(const Failure&)> function);
    // For what the player has played to its end. After a lost answer the message's button sends the same request
    // again; the server must know it, and book it once. `giveUp` comes instead when the server refuses it, or when
    // all that it has answered for half a minute was of no use. Silence has no such limit, and begins it anew.
    ScreenRequest& repeatWhenLost(std::function<void(const Failure&)> giveUp);
    // For a sender that blocks the touches itself, or lets the player go on.
    ScreenRequest& withoutLoadingLayer();
    // For a screen with words or a face in its middle.
    ScreenRequest& waitBelowMiddle();
    void send();

    // The usual message.
    static void showFailure(const Failure& failure);

private:
    void showFailureOf(WebApi* request, const Failure& failure) const;
    void offerRepeat(WebApi* request, const Failure& failure) const;

    Node* sender_;
    RefPtr<WebApi> request_;
    std::function<void(const Json&)> store_, onReply_;
    std::function<void()> onFailure_;
    std::function<void(const Failure&)> showFailure_ = showFailure;
    std::function<void(const Failure&)> giveUp_;
    std::optional<int64_t> badSince_; // steady microseconds of the first useless answer in a row
    bool showsLoadingLayer_ = true, waitsBelowMiddle_ = false;
};
