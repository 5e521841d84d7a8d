#pragma once

#include "data/json11.h"
#include "engine/base/ref.h"
#include "net/sdk/zymo3_protocols.h"

#include <cstdint>
#include <functional>
#include <initializer_list>
#include <map>
#include <string>
#include <vector>

class Zymo3CallbackAdapter;
class Zymo3HttpClient;
class Zymo3HttpRequest;
class Zymo3HttpResponse;

// One call to the game server. Requests go out one at a time in the order of `send`, and an answer has
// been dealt with completely before the next one leaves:
//
//     auto* request = ClearMissionAPI::create(12, 50);
//     request->setJsonResponseHandler([](json11::Json reply) { ... });
//     request->setErrorMsgHandler([](long code, std::string message, long subCode) { ... });
//     request->send();
//
// Without an error handler the player is told. What a handler needs it holds or watches: its screen may
// be gone.
//
// When an answer is lost, the server may have booked what was asked, and only the server knows. So a silent login
// follows, which brings the game up to date, and no other request leaves before that has succeeded.
class WebApi : public Ref {
public:
    using ReplyHandler = std::function<void(json11::Json)>;
    using ErrorHandler = std::function<void(long code, std::string message, long subCode)>;

    // What the game itself reports when a reply can't be stored.
    static constexpr long kNotStoredCode = -2;

    struct Parameter {
        Parameter(const char* name, int value) : name(name), value(std::to_string(value)) {}
        Parameter(const char* name, int64_t value) : name(name), value(std::to_string(value)) {}
        Parameter(const char* name, std::string value) : name(name), value(std::move(value)) {}
        // Sent only when it isn't 0.
        static Parameter unlessZero(const char* name, int value) { return Parameter(value ? name : "", value); }

        std::string name;
        std::string value;
    };
    using Parameters = std::initializer_list<Parameter>;

    // All values are fixed now, not when the request leaves.
    bool init(const char* path, Parameters parameters = {});
    void send();

    // On: lists that any reply may carry go into their tables.
    virtual bool getGeneranlFlg() const { return general_; }
    virtual void setGeneranlFlg(bool general) { general_ = general; }
    virtual ReplyHandler getJsonResponseHandler() const { return onReply_; }
    virtual void setJsonResponseHandler(ReplyHandler handler) { onReply_ = std::move(handler); }
    virtual ErrorHandler getErrorMsgHandler() const { return onError_; }
    virtual void setErrorMsgHandler(ErrorHandler handler) { onError_ = std::move(handler); }

    // For what must not be booked twice, purchases and presents: when its answer was lost and the player asks for the
    // same again, that also names the number of the first try. If the server knows it, it answers as it did then and
    // books nothing (net/purchase_numbers.h).
    WebApi* keepNumber();
    // It will leave so: the first try has passed all checks.
    bool isRepeat() const;

    const std::string& getPath() const { return path_; }
    std::string makeRequestString() const;
    // For the error handler: the server has read this request and said no to it. Not so when the answer was
    // lost, or the server first wants something else: a new login, newer data, the end of its maintenance.
    bool wasRefused() const { return refused_; }

    // What happens without an error handler: loading layers go, and the message shows over any screen.
    static void showFailure(const std::string& message, long subCode);
    // While an error handler runs: a message that leads to the title is up, and a second one would only hide it.
    static bool hasToldPlayer();

    static bool isAnyUnderWay();
    // For the end of the program: nobody hears of them any more.
    static void dropAllRequests();

    // The publisher's core plug-in; null until it has been loaded.
    static zymo3::ProtocolZymo3Core* getZymo3CoreInstance() { return _zymo3CoreInstance; }
    static bool initZymo3CoreInstance(Zymo3CallbackAdapter* adapter);

    // Newer downloads or master data are there: fetches them, then the title.
    static void updateDataVersion();
    static void updateMasterData();
    // The entries of a download list, those of type 1 apart.
    static void splitDownloadList(const json11::Json& reply, std::vector<std::string>* first,
                                  std::vector<std::string>* others);
    // When the files of such a reply have come.
    static void storeDataVersion(const json11::Json& reply);

protected:
    // A request takes over what its reply says, before the shared lists and the caller's handler. False:
    // it could not be stored, and the caller hears of an error.
    virtual bool responseReceived(const json11::Json& reply) { return true; }
    virtual void responseErrorHandler(const std::string& parserError) {}
    virtual void errerReceived(const std::string& message) {}           // never called: errors go to the error handler
    bool isAnsweredByOwnServer() const { return answeredByOwnServer_; } // not by a review server or a redirect's

    void setRequestType(const char* path) { path_ = path; }
    // The first value under a name stays.
    void setRequestPara(const std::string& name, const std::string& value) { parameters_.emplace(name, value); }

private:
    void addCommonParas();
    Zymo3HttpRequest* initRequest() const;
    static void consumeRequestIfExists();
    static void sendNext();
    static void catchUp(std::function<void(Zymo3HttpResponse* failure)> then);
    void leave();
    void requestCallBack(Zymo3HttpResponse* response);
    void noteLoss();
    json11::Json readReply(const Zymo3HttpResponse* response);
    void responseHandler(const json11::Json& reply);
    void takeOver(const json11::Json& reply) const;
    void tell(const json11::Json& reply);
    void tellAfterCatchingUp(const json11::Json& reply);
    void handleError(long code, const std::string& message, long subCode);
    static bool checkZymo3ErrorCode(const Zymo3HttpResponse* response);
    static std::string getHeaderInfo(const std::string& name, const std::string& headers);
    static void generalDataReceived(const json11::Json& reply);
    void saveResponseToFile(const std::string& body) const;

    static zymo3::ProtocolZymo3Core* _zymo3CoreInstance;

    std::string path_;
    std::map<std::string, std::string> parameters_;
    bool general_ = true;
    bool keepsNumber_ = false;
    bool hasLeft_ = false;
    bool isRepeated_ = false;
    bool refused_ = false;
    bool answeredByOwnServer_ = false;
    ReplyHandler onReply_;
    ErrorHandler onError_;
};
