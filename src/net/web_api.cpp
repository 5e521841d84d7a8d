/*
 * Queues calls to the game server, lets one leave at a time and turns its answer into stored data,
 * a handler call or a dialog. `send` queues, `consumeRequestIfExists` picks the next, `leave`
 * transfers it, and `requestCallBack` sorts the answer and normally ends in `sendNext`. `_sending`
 * is the lock over all this: a path that ends without `sendNext` has to clear it, or nothing
 * leaves any more. While `gameState().isBehind` is set, `catchUp` puts a login before a waiting
 * request that isn't the title's own. PurchaseNumbers, keyed by URL, lets a repeated purchase name
 * its first try.
 */
#include "net/web_api.h"

#include "data/database_manager.h"
#include "data/sql_handler.h"
#include "engine/base/log.h"
#include "engine/files/files.h"
#include "net/game_state.h"
#include "net/purchase_numbers.h"
#include "net/requests.h"
#include "net/zymo3_http_client.h"
#include "platform/disk_room.h"
#include "platform/settings.h"
#include "resource/hosts.h"
#include "resource/native_bridge.h"
#include "resource/resource_handler.h"
#include "rules/byte_order_mark.h"
#include "rules/name.h"
#include "rules/sub_code.h"
#include "ui/enviroment_utils.h"
#include "ui/layers/overlays.h"
#include "ui/screens.h"

#include <deque>
#include <set>

zymo3::ProtocolZymo3Core* WebApi::_zymo3CoreInstance = nullptr;

using json11::Json;

namespace {

constexpr const char* kConnectionLost = "通信が切断されました。\n接続状況を確認して下さい。";
constexpr const char* kUnreadable = "データを読み込めませんでした。\n接続状況を確認して下さい。";
constexpr const char* kAccountMoved = "引き継ぎが完了しました。タイトルに戻ります。";
constexpr const char* kNewerData = "最新のデータがあります。\n一度タイトル画面に戻ります。";
constexpr const char* kNotStored = "データの保存に失敗しました。\nタイトルへ戻ります。";
constexpr const char* kDiskFull =
    "端末の空き容量が足りないため、\nデータを保存できませんでした。\nタイトルへ戻ります。";
constexpr const char* kUnexplained = "エラーが発生しました。\nもう一度お試しください。";
enum ReturnCode { kOtherServer = 201, kNewerDownloads = 202, kClosed = 203, kNewerMasterData = 204, kAlsoClosed = 205 };
constexpr int kDialogZ = 99999999; // above everything

// Holds a reference to each waiting request, so a caller may forget its pointer after `send`.
std::deque<RefPtr<WebApi>> _waitingQueue;
bool _sending = false;

// Lets a catch-up login leave with an empty queue. `noteLoss` sets it and `catchUp` clears it
// first, so a login that fails isn't tried again and again by itself.
bool _mayCatchUpAlone = false; // once; then not before the next request

void caughtUp() {
    gameState().isBehind = false;
    PurchaseNumbers::caughtUp();
}

// True only while `handleError` runs the error handler for codes 201 to 205, whose dialog is
// already up.
bool _hasToldPlayer = false;

constexpr const char* kLogin = "login.qvx";
constexpr const char* kFirstTry = "X-First-Try:"; // the header that names the number of a purchase's first try

// These lead to the title, where all is told anew.
bool isOfTitle(const std::string& path) {
    // These leave without a catch-up login even when the game is behind.
    static const std::set<std::string> kPaths = {kLogin, "getmaster.qvx", "getdownloaddest.qvx"};
    return kPaths.contains(path);
}

constexpr const char* kWallet = "getuserinfo.qvx"; // asked for after the store has sold gems

// Losing the answer to such a request books nothing, so `noteLoss` ignores it. The wallet is
// excepted although its path begins with "get": gems just bought would be missing from the game.
bool onlyAsks(const std::string& path) { return (path.starts_with("get") && path != kWallet) || path == kLogin; }

bool isGood(const Json& reply) { return reply.is_object() && reply["headerData"]["retCode"].int_value() == 0; }

// Certified as it leaves, with a number of its own. The number is a whole header line.
std::string transfer(Zymo3HttpRequest* request, const std::string& firstNumber = "") {
    std::string number;
    // Without the plug-in the request leaves with no certifying headers, and the number returned
    // is empty.
    if (auto* core = request->core = WebApi::getZymo3CoreInstance()) {
        number = core->getCertificationNonceHeader();
        request->headers = {core->getCertificationAuidHeader(), number, core->getCertificationDeviceuidHeader()};
    }
    // Only the part behind the colon is taken over: a first number kept as "N: 17" is sent as
    // "X-First-Try: 17", next to this try's own number.
    if (!firstNumber.empty()) request->headers.push_back(kFirstTry + firstNumber.substr(firstNumber.find(':') + 1));
    auto* client = Zymo3HttpClient::getInstance();
    client->enableCookies(nullptr);
    client->send(request);
    return number;
}

// Also from the title itself: the new one certifies the player again.
void backToTitle() { EnviromentUtils::replaceScene(screens().title(true)); }

// After a reply that was not trusted, what waits behind it is not sent.
void abandonAndBackToTitle() {
    _waitingQueue.clear();
    backToTitle();
}

// A server, or what stands in front of it, may fail without a word.
std::string explain(const std::string& message) { return rules::isBlank(message) ? kUnexplained : message; }

void showMessage(const std::string& message, std::function<void()> then) {
    EnviromentUtils::showModalDialogWithMessage(
        explain(message), [then = std::move(then)](int) { then(); }, kDialogZ);
}

// For what nobody on the screen waits for: its failure, too, has to lead on.
void tellAndGoToTitle(long, const std::string& message, long) { WebApi::showFailure(message, SubCode::kToTitle); }

// The server moved us to another one, or away from it: log in there, and once more when that one is
// under review itself.
void logInAgain() {
    auto* account = UserAccInfoData::getInstance();
    // With both reset, `makeRequestString` falls back to the game host, so this login asks the
    // main server. If review mode is on again afterwards, the second login goes to the domain set
    // by then.
    account->setReviewMode(0);
    account->setServerDomain("");
    auto* login = LoginAPI::create();
    login->setJsonResponseHandler([](Json) {
        if (UserAccInfoData::getInstance()->getReviewMode() == 0) return backToTitle();
        auto* reviewLogin = LoginAPI::create();
        reviewLogin->setJsonResponseHandler([](Json) { backToTitle(); });
        reviewLogin->setErrorMsgHandler(tellAndGoToTitle);
        reviewLogin->send();
    });
    login->setErrorMsgHandler(tellAndGoToTitle);
    login->send();
}

} // namespace

// ---- building -------------------------------------------------------------------------------------------------

bool WebApi::initZymo3CoreInstance(Zymo3CallbackAdapter*) {
    if (_zymo3CoreInstance) return false;
    _zymo3CoreInstance = PluginManager::getInstance()->loadPlugin<zymo3::ProtocolZymo3Core>(zymo3::kCorePlugin);
    return true;
}

// The common parameters go in first, and the first value under a name stays, so a caller can't
// replace "uid" or "appver". An empty name comes from `Parameter::unlessZero` and means that
// nothing is to be sent.
bool WebApi::init(const char* path, Parameters parameters) {
    setRequestType(path);
    addCommonParas();
    for (const Parameter& parameter : parameters) {
        if (!parameter.name.empty()) setRequestPara(parameter.name, parameter.value);
    }
    return true;
}

void WebApi::addCommonParas() {
    static const std::string kAppVersion = platform::NativeBridge::getVersionCode();
    // Before any version is stored this is null, and both versions are sent empty.
    const VersionData* versions = SQLHandler::getVersionData();
    setRequestPara("uid", std::to_string(UserData::getInstance()->getUserId()));
    setRequestPara("ostype", "2");
    setRequestPara("appver", kAppVersion);
    setRequestPara("dataver", versions ? versions->getDataVersion() : "");
    setRequestPara("mastver", versions ? versions->getMasterVersion() : "");
}

// The parameters come out of a map, sorted by name, so equal requests give equal text whatever
// order they were built in. PurchaseNumbers depends on that, as the URL is its key. The host is
// chosen at the time of the call, unlike the values: the review server counts only when the mode
// is on and a domain is known.
std::string WebApi::makeRequestString() const {
    const auto* account = UserAccInfoData::getInstance();
    const bool review = account->getReviewMode() != 0 && !account->getServerDomain().empty();
    std::string url = (review ? account->getServerDomain() : hosts().game) + "/" + path_;
    char joint = '?';
    for (const auto& [name, value] : parameters_) {
        url += joint + name + "=" + EnviromentUtils::urlEncode(value);
        joint = '&';
    }
    return url;
}

Zymo3HttpRequest* WebApi::initRequest() const {
    Zymo3HttpRequest* request = Zymo3HttpRequest::create();
    request->type = Zymo3HttpRequest::GET;
    request->url = makeRequestString();
    return request;
}

// Has to be called before `send`, which already reads the flag. Returns the request itself, for
// chaining.
WebApi* WebApi::keepNumber() {
    keepsNumber_ = true;
    return this;
}

bool WebApi::isRepeat() const { return keepsNumber_ && !PurchaseNumbers::find(makeRequestString()).empty(); }

// ---- one request at a time ----------------------------------------------------------------------------------------

void WebApi::send() {
    hasLeft_ = refused_ = false; // it may be sent again
    if (keepsNumber_) PurchaseNumbers::askedFor(makeRequestString());
    _waitingQueue.emplace_back(this);
    consumeRequestIfExists();
}

void WebApi::consumeRequestIfExists() {
    // A reference of its own, since the queue gives up its one below while the catch-up login may
    // still be under way.
    const RefPtr<WebApi> next = _waitingQueue.empty() ? nullptr : _waitingQueue.front();
    // When the game is behind, a waiting request needs the login first unless it is the title's;
    // with nothing waiting, the login goes alone if that is still allowed.
    const bool asksFirst = gameState().isBehind && (next ? !isOfTitle(next->path_) : _mayCatchUpAlone);
    if (_sending || !(next || asksFirst)) return;
    _sending = true;
    if (next) _waitingQueue.pop_front();
    if (!asksFirst) return next->leave();
    // If the login fails, the waiting request gets that answer as if it were its own. Its
    // `hasLeft_` is still false, so it is neither noted as lost nor counted as refused.
    catchUp([next](Zymo3HttpResponse* failure) {
        if (!next) sendNext();
        else if (failure) next->requestCallBack(failure);
        else next->leave();
    });
}

// By a login, the one answer that tells everything. `then` gets null, or the answer that was none.
void WebApi::catchUp(std::function<void(Zymo3HttpResponse* failure)> then) {
    // This login goes straight to `transfer`. In the queue it would wait for ever, because
    // `_sending` is already set by the request it is to precede.
    _mayCatchUpAlone = false;
    const RefPtr<WebApi> login = LoginAPI::create();
    Zymo3HttpRequest* request = login->initRequest();
    request->callback = [login, then = std::move(then)](Zymo3HttpClient*, Zymo3HttpResponse* response) {
        const bool isOurs = response->status == 200 && response->judgment == zymo3::kJudgedGood;
        const Json reply = isOurs ? login->readReply(response) : Json();
        // `isBehind` stays set here, so the next request that isn't the title's tries the login
        // again.
        if (!isGood(reply)) return then(response);
        caughtUp();
        const bool isOfPlayer =
            reply["userAccInfo"]["userId"].int_value() == UserAccInfoData::getInstance()->getUserId();
        // An answer for another player, or one without player data, must not be mixed into the
        // running game. `then` isn't called, so the lock is released here and the title starts
        // afresh.
        if (!isOfPlayer || !reply["userData"].is_object()) {
            _sending = false;
            return abandonAndBackToTitle();
        }
        // Everything is stored before `then` lets the waiting request go, so its handler works on
        // the new state.
        LoginAPI::storePlayer(reply);
        generalDataReceived(reply);
        if (gameState().catchUp) gameState().catchUp(reply);
        then(nullptr);
    };
    transfer(request);
}

void WebApi::leave() {
    Zymo3HttpRequest* request = initRequest();
    // The queue has let go of the request by now; this reference keeps it alive until the answer
    // comes.
    request->callback = [self = RefPtr<WebApi>(this)](Zymo3HttpClient*, Zymo3HttpResponse* response) {
        self->requestCallBack(response);
    };
    const std::string firstNumber = keepsNumber_ ? PurchaseNumbers::find(request->url) : "";
    isRepeated_ = !firstNumber.empty();
    hasLeft_ = true;
    const std::string number = transfer(request, firstNumber);
    // A repeat keeps the first number, not its own. If try 17 is lost and try 18 as well, the
    // third try still names 17, the one the server may have booked.
    if (keepsNumber_) PurchaseNumbers::keep(request->url, isRepeated_ ? firstNumber : number);
}

bool WebApi::isAnyUnderWay() { return _sending; }

void WebApi::dropAllRequests() {
    Zymo3HttpClient::destroyInstance();
    _waitingQueue.clear();
    // No answer will come to release the lock, so it is reset by hand, together with the wish to
    // catch up.
    _sending = gameState().isBehind = _mayCatchUpAlone = false;
}

// ---- answers ----------------------------------------------------------------------------------------------------

void WebApi::requestCallBack(Zymo3HttpResponse* response) {
    // The checks build on each other: the transfer must have succeeded, then the headers must be
    // judged good, and only then is the body parsed. A lost answer is noted before the handler
    // runs, so whatever the handler sends next waits for the login.
    if (response->status != 200) {
        noteLoss();
        if (onError_) {
            onError_(response->status, kConnectionLost, 0);
        } else {
            LoadingLayer::removeAll();
            showMessage(kConnectionLost, backToTitle);
        }
    } else if (!checkZymo3ErrorCode(response)) {
        // Nobody hears of this reply; what waits behind it is let go when the title comes.
        _sending = false;
        return;
    } else if (const Json reply = readReply(response); reply.is_null()) {
        noteLoss();
        if (onError_) onError_(response->status, kUnreadable, 0);
        else LoadingLayer::removeAll();
    } else if (isRepeated_ && isGood(reply)) {
        // The usual way would store a wallet that is out of date by now. `tellAfterCatchingUp`
        // calls `sendNext` itself, hence the return.
        return tellAfterCatchingUp(reply);
    } else {
        // Set before `responseHandler`, as `responseReceived` may ask for it. The "/" keeps a host
        // whose name merely begins like ours from matching.
        answeredByOwnServer_ = !response->isFromElsewhere && response->request->url.starts_with(hosts().game + "/");
        responseHandler(reply);
    }
    sendNext();
}

// The server has answered as it did the first time, with the wallet and the goods of then.
void WebApi::tellAfterCatchingUp(const Json& reply) {
    // Set first, so that the game still counts as behind if the login fails. The caller's handler
    // hears of the success either way, as the purchase itself is booked.
    gameState().isBehind = true;
    catchUp([self = RefPtr<WebApi>(this), reply](Zymo3HttpResponse*) {
        self->tell(reply);
        sendNext();
    });
}

void WebApi::noteLoss() {
    // A request that never left can't have been booked, so it leaves the state alone.
    if (hasLeft_ && !onlyAsks(path_)) gameState().isBehind = _mayCatchUpAlone = true;
}

// Comes after the handlers: what they send finds the lock set and merely joins the queue, so the
// current answer is finished before anything else leaves.
void WebApi::sendNext() {
    _sending = false;
    consumeRequestIfExists();
}

bool WebApi::checkZymo3ErrorCode(const Zymo3HttpResponse* response) {
    if (response->judgment == zymo3::kJudgedGood) return true;
    LoadingLayer::removeAll();
    const std::string message = EnviromentUtils::urlDecode(getHeaderInfo("message", response->headers));
    // Asked when the dialog closes, not now. At the title the queue is kept and the scene stays;
    // the other two cases below go to the title even from there.
    const auto leaveUnlessAtTitle = [] {
        if (!EnviromentUtils::isTitleRunning()) abandonAndBackToTitle();
    };
    switch (response->judgment) {
    case zymo3::kJudgedMessage: showMessage(message, leaveUnlessAtTitle); break;
    case zymo3::kJudgedMoved: showMessage(kAccountMoved, abandonAndBackToTitle); break;
    default: showMessage(message, abandonAndBackToTitle);
    }
    return false;
}

// The last line of that name. Its value begins behind the colon, blank included.
std::string WebApi::getHeaderInfo(const std::string& name, const std::string& headers) {
    const size_t at = headers.rfind(name + ":");
    if (at == std::string::npos || at == 0) return "";
    const size_t value = at + name.size() + 1;
    // Without a line end behind the value the search gives npos, and `substr` cuts the huge length
    // down to the rest. From "message: a%20b" followed by a line end comes " a%20b".
    return headers.substr(value, headers.find_first_of("\r\n", value) - value);
}

// Null when this isn't our server's answer: often it is the page of a network that wants a login of its own.
Json WebApi::readReply(const Zymo3HttpResponse* response) {
    std::string error;
    const Json reply = Json::parse(std::string(rules::withoutByteOrderMark(response->body)), error);
    // A page can be valid JSON and still not be ours, so a missing "headerData" counts as a parse
    // error too.
    if (error.empty() && !reply["headerData"].is_object()) error = "an answer without its header";
    if (error.empty()) {
        // Also done for replies that carry an error code, since that is looked at later.
        saveResponseToFile(response->body);
        return reply;
    }
    logLine("%s: %s", path_.c_str(), error.c_str());
    responseErrorHandler(error);
    return Json();
}

void WebApi::saveResponseToFile(const std::string& body) const {
    // The name is the path without parameters, so requests of one kind share a file.
    Files::get().write(Files::get().getWritablePath() + path_, body);
}

void WebApi::responseHandler(const Json& reply) {
    const Json header = reply["headerData"];
    const int code = header["retCode"].int_value();
    if (code != 0) return handleError(code, header["retMsg"].string_value(), header["retSubCode"].int_value());
    // The request stores its own part before the shared lists and the handler. If that fails,
    // neither follows, and the purchase number stays, as it is neither answered nor dropped:
    // asking again names the first try.
    if (!responseReceived(reply))
        return handleError(kNotStoredCode, isRoomOnDisk() ? kNotStored : kDiskFull, SubCode::kToTitle);
    if (general_) takeOver(reply);
    tell(reply);
}

void WebApi::takeOver(const Json& reply) const {
    generalDataReceived(reply);
    // A login tells everything, so it ends being behind just as `catchUp` does. Other replies go
    // to the `take` hook, if one is set.
    if (path_ == kLogin) caughtUp(); // and the managers read it when the master data are there
    else if (gameState().take) gameState().take(reply);
}

void WebApi::tell(const Json& reply) {
    // Comes before the handler, which may send the same request again: that is a new purchase, not
    // a repeat.
    if (keepsNumber_) PurchaseNumbers::answered(makeRequestString());
    if (onReply_) onReply_(reply);
}

void WebApi::handleError(long code, const std::string& message, long subCode) {
    // If the request hasn't left, the error belongs to the login before it. The number of an
    // earlier try must survive that, or the next try could be booked twice.
    const auto dropNumber = [this] {
        if (keepsNumber_ && hasLeft_) PurchaseNumbers::drop(makeRequestString());
    };
    switch (code) {
    case kOtherServer: showMessage(message, logInAgain); break;
    case kNewerDownloads: showMessage(kNewerData, updateDataVersion); break;
    case kNewerMasterData:
        dropNumber(); // the server has looked first whether it had booked this
        showMessage(kNewerData, updateMasterData);
        break;
    case kClosed:
    case kAlsoClosed: showMessage(message, backToTitle); break;
    default:
        // Codes 201 to 205 don't get here, so `wasRefused` stays false for them. A reply that
        // couldn't be stored wasn't refused either: the server had accepted it.
        refused_ = hasLeft_ && code != kNotStoredCode; // else only the login before it was
        if (refused_) dropNumber();
        // The store has already sold the gems, so even a plain error here calls for a login that
        // brings the wallet up to date.
        if (path_ == kWallet) noteLoss();
    }
    // The server needs no words for newer data, but whoever hears of it here may show them.
    const bool isNewerData = code == kNewerDownloads || code == kNewerMasterData;
    const std::string told = isNewerData && message.empty() ? kNewerData : explain(message);
    // With code 203, for example, the dialog above is already up; `showFailure` then removes the
    // loading layers and shows nothing more. It is reset right after the handler, so later
    // failures are shown again.
    _hasToldPlayer = code >= kOtherServer && code <= kAlsoClosed;
    if (onError_) onError_(code, told, subCode);
    else showFailure(told, subCode);
    _hasToldPlayer = false;
}

bool WebApi::hasToldPlayer() { return _hasToldPlayer; }

void WebApi::showFailure(const std::string& message, long subCode) {
    LoadingLayer::removeAll();
    if (hasToldPlayer()) return;
    EnviromentUtils::showModalDialogWithErrorMsg(message, subCode, kDialogZ);
}

// ---- newer data -------------------------------------------------------------------------------------------------

void WebApi::splitDownloadList(const Json& reply, std::vector<std::string>* first, std::vector<std::string>* others) {
    // The list comes under either of two names, and "dldataList" wins. An entry without "dataType"
    // reads as 0 and lands in `others`.
    const Json list = reply["dldataList"].is_array() ? reply["dldataList"] : reply["urlList"];
    for (const Json& entry : list.array_items()) {
        (entry["dataType"].int_value() == 1 ? first : others)->push_back(entry["url"].string_value());
    }
}

void WebApi::storeDataVersion(const Json& reply) {
    std::vector<std::string> files, others;
    splitDownloadList(reply, &files, &others);
    // Both groups are stored as one list, those of type 1 in front.
    files.insert(files.end(), others.begin(), others.end());
    ResourceHandler::storeDataVersion(reply["version"].string_value(), files);
}

void WebApi::updateDataVersion() {
    auto* request = GetDownloadDestAPI::create();
    request->setErrorMsgHandler(tellAndGoToTitle);
    request->setJsonResponseHandler([](Json reply) {
        std::vector<std::string> first, others;
        splitDownloadList(reply, &first, &others);
        // Holds the reply by value, because the download outlasts this handler. The version is
        // stored only if all went well; the title follows in both cases.
        const auto onEnd = [reply](bool ok) {
            if (ok) storeDataVersion(reply);
            backToTitle();
        };
        // As long as the setting is missing it counts as a first download, and `autoEnd` is false.
        const bool autoEnd = !Settings::get().getBool("firstDownload", true);
        EnviromentUtils::replaceScene(screens().download(first, others, onEnd, autoEnd));
    });
    request->send();
}

void WebApi::updateMasterData() {
    auto* request = GetMasterAPI::create();
    request->setErrorMsgHandler(tellAndGoToTitle);
    request->setJsonResponseHandler([](Json) { backToTitle(); });
    request->send();
}

// ---- lists that every reply may carry -----------------------------------------------------------------------------

void WebApi::generalDataReceived(const Json& reply) {
    sqlite3* db = DatabaseManager::getInstance()->getDB();
    if (!db) return;
    // A list that is missing or isn't an array leaves its table untouched, so a reply need carry
    // only what has changed.
    const auto withList = [&](const char* name, auto write) {
        const Json list = reply[name];
        if (list.is_array()) write(list, db);
    };
    // When both lists are there, one call gets the whole reply; "setTenantList" alone writes
    // nothing.
    if (reply["tenantList"].is_array() && reply["setTenantList"].is_array()) SQLHandler::setAllTenantData(reply);
    else withList("tenantList", SQLHandler::setTenantData);
    withList("decoList", SQLHandler::setDecoData);
    withList("cardList", SQLHandler::setCardDataTable);
    withList("itemList", SQLHandler::setItemDataTable);
    withList("keyItemList", SQLHandler::setItemDataTable);
    // Not held to an array like the others: anything but null is passed on.
    if (!reply["conquestList"].is_null()) SQLHandler::setCharacterData(reply["conquestList"], db);
}
