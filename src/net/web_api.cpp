#include "net/web_api.h"

#include "data/database_manager.h"
#include "data/sql_handler.h"
#include "engine/base/log.h"
#include "engine/files/files.h"
#include "net/requests.h"
#include "net/zymo3_http_client.h"
#include "platform/settings.h"
#include "resource/hosts.h"
#include "resource/native_bridge.h"
#include "ui/enviroment_utils.h"
#include "ui/layers/overlays.h"
#include "ui/screens.h"
#include "ui/sub_code.h"

#include <deque>

zymo3::ProtocolZymo3Core* WebApi::_zymo3CoreInstance = nullptr;

namespace {

constexpr const char* kConnectionLost = "通信が切断されました。\n接続状況を確認して下さい。";
constexpr const char* kUnreadable = "データを読み込めませんでした。\n接続状況を確認して下さい。";
constexpr const char* kAccountMoved = "引き継ぎが完了しました。タイトルに戻ります。";
constexpr const char* kNewerData = "最新のデータがあります。\n一度タイトル画面に戻ります。";
constexpr const char* kNotStored = "データの保存に失敗しました。\nタイトルへ戻ります。";
enum ReturnCode { kOtherServer = 201, kNewerDownloads = 202, kClosed = 203, kNewerMasterData = 204, kAlsoClosed = 205 };
constexpr int kDialogZ = 100;
constexpr int kFrontZ = 99999999;

// ---- one request at a time ------------------------------------------------------------------------------------

std::deque<RefPtr<Zymo3HttpRequest>> _waitingQueue;
bool _sending = false;

void consumeRequestIfExists() {
    if (_waitingQueue.empty() || _sending) return;
    _sending = true;
    const RefPtr<Zymo3HttpRequest> request = _waitingQueue.front();
    _waitingQueue.pop_front();
    // Certified as it leaves: every request has a number of its own.
    if (auto* core = request->core = WebApi::getZymo3CoreInstance()) {
        request->headers = {core->getCertificationAuidHeader(), core->getCertificationNonceHeader(),
                            core->getCertificationDeviceuidHeader()};
    }
    auto* client = Zymo3HttpClient::getInstance();
    client->enableCookies(nullptr);
    client->send(request);
}

// Also from the title itself: the new one certifies the player again.
void backToTitle() { EnviromentUtils::replaceScene(screens().title(true)); }

// After a reply that was not trusted, what waits behind it is not sent.
void abandonAndBackToTitle() {
    _waitingQueue.clear();
    backToTitle();
}

void showMessage(const std::string& message, std::function<void()> then, int zOrder = kDialogZ) {
    EnviromentUtils::showModalDialogWithMessage(
        message, [then = std::move(then)](int) { then(); }, zOrder);
}

// The server moved us to another one, or away from it: log in there, and once more when that one is
// under review itself.
void logInAgain() {
    auto* account = UserAccInfoData::getInstance();
    account->setReviewMode(0);
    account->setServerDomain("");
    auto* login = LoginAPI::create();
    login->setJsonResponseHandler([](json11::Json) {
        if (UserAccInfoData::getInstance()->getReviewMode() == 0) return backToTitle();
        auto* reviewLogin = LoginAPI::create();
        reviewLogin->setJsonResponseHandler([](json11::Json) { backToTitle(); });
        reviewLogin->send();
    });
    login->send();
}

} // namespace

// ---- building -------------------------------------------------------------------------------------------------

bool WebApi::initZymo3CoreInstance(Zymo3CallbackAdapter*) {
    if (_zymo3CoreInstance) return false;
    _zymo3CoreInstance = PluginManager::getInstance()->loadPlugin<zymo3::ProtocolZymo3Core>(zymo3::kCorePlugin);
    return true;
}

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
    const VersionData* versions = SQLHandler::getVersionData();
    setRequestPara("uid", std::to_string(UserData::getInstance()->getUserId()));
    setRequestPara("ostype", "2");
    setRequestPara("appver", kAppVersion);
    setRequestPara("dataver", versions ? versions->getDataVersion() : "");
    setRequestPara("mastver", versions ? versions->getMasterVersion() : "");
}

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

void WebApi::send() {
    Zymo3HttpRequest* request = initRequest();
    request->callback = [self = RefPtr<WebApi>(this)](Zymo3HttpClient*, Zymo3HttpResponse* response) {
        self->requestCallBack(response);
    };
    _waitingQueue.emplace_back(request);
    consumeRequestIfExists();
}

bool WebApi::isAnyUnderWay() { return _sending; }

void WebApi::dropAllRequests() {
    Zymo3HttpClient::destroyInstance();
    _waitingQueue.clear();
    _sending = false;
}

// ---- answers ----------------------------------------------------------------------------------------------------

void WebApi::requestCallBack(Zymo3HttpResponse* response) {
    if (response->status != 200) {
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
    } else {
        handleBody(response);
    }
    _sending = false;
    consumeRequestIfExists();
}

bool WebApi::checkZymo3ErrorCode(const Zymo3HttpResponse* response) {
    if (response->judgment == zymo3::kJudgedGood) return true;
    LoadingLayer::removeAll();
    const std::string message = EnviromentUtils::urlDecode(getHeaderInfo("message", response->headers));
    const auto leaveUnlessAtTitle = [] {
        if (!EnviromentUtils::isTitleRunning()) abandonAndBackToTitle();
    };
    switch (response->judgment) {
    case zymo3::kJudgedMessage: showMessage(message, leaveUnlessAtTitle, kFrontZ); break;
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
    return headers.substr(value, headers.find_first_of("\r\n", value) - value);
}

void WebApi::handleBody(const Zymo3HttpResponse* response) {
    std::string error;
    const json11::Json reply = json11::Json::parse(response->body, error);
    if (!error.empty()) {
        // Often the page of a network that wants a login of its own.
        logLine("%s: %s", path_.c_str(), error.c_str());
        responseErrorHandler(error);
        if (onError_) onError_(response->status, kUnreadable, 0);
        else LoadingLayer::removeAll();
        return;
    }
    answeredByOwnServer_ = !response->isFromElsewhere && response->request->url.starts_with(hosts().game + "/");
    saveResponseToFile(response->body);
    responseHandler(reply);
}

void WebApi::saveResponseToFile(const std::string& body) const {
    Files::get().write(Files::get().getWritablePath() + path_, body);
}

void WebApi::responseHandler(const json11::Json& reply) {
    const json11::Json header = reply["headerData"];
    const int code = header["retCode"].int_value();
    if (code != 0) return handleError(code, header["retMsg"].string_value(), header["retSubCode"].int_value());
    if (!responseReceived(reply)) return handleError(kNotStoredCode, kNotStored, SubCode::kToTitle);
    if (general_) generalDataReceived(reply);
    if (onReply_) onReply_(reply);
}

void WebApi::handleError(long code, const std::string& message, long subCode) {
    switch (code) {
    case kOtherServer: showMessage(message, logInAgain); break;
    case kNewerDownloads: showMessage(kNewerData, updateDataVersion); break;
    case kNewerMasterData: showMessage(kNewerData, updateMasterData); break;
    case kClosed:
    case kAlsoClosed: showMessage(message, backToTitle); break;
    default: refused_ = code != kNotStoredCode;
    }
    // The server needs no words for newer data, but whoever hears of it here may show them.
    const bool isNewerData = code == kNewerDownloads || code == kNewerMasterData;
    const std::string told = isNewerData && message.empty() ? kNewerData : message;
    if (onError_) return onError_(code, told, subCode);
    showFailure(told, subCode);
}

void WebApi::showFailure(const std::string& message, long subCode) {
    LoadingLayer::removeAll();
    EnviromentUtils::showModalDialogWithErrorMsg(message, subCode, kDialogZ);
}

// ---- newer data -------------------------------------------------------------------------------------------------

void WebApi::splitDownloadList(const json11::Json& reply, std::vector<std::string>* first,
                               std::vector<std::string>* others) {
    const json11::Json list = reply["dldataList"].is_array() ? reply["dldataList"] : reply["urlList"];
    for (const json11::Json& entry : list.array_items()) {
        (entry["dataType"].int_value() == 1 ? first : others)->push_back(entry["url"].string_value());
    }
}

void WebApi::updateDataVersion() {
    auto* request = GetDownloadDestAPI::create();
    request->setErrorMsgHandler([](long, std::string, long) {});
    request->setJsonResponseHandler([](json11::Json reply) {
        std::vector<std::string> first, others;
        splitDownloadList(reply, &first, &others);
        const auto onEnd = [version = reply["version"].string_value()](bool ok) {
            if (ok) SQLHandler::setDataVersion(version);
            backToTitle();
        };
        const bool autoEnd = !Settings::get().getBool("firstDownload", true);
        EnviromentUtils::replaceScene(screens().download(first, others, onEnd, autoEnd));
    });
    request->send();
}

void WebApi::updateMasterData() {
    auto* request = GetMasterAPI::create();
    request->setErrorMsgHandler([](long code, std::string message, long subCode) {
        if (code == kNotStoredCode) EnviromentUtils::showModalDialogWithErrorMsg(message, subCode, kDialogZ);
    });
    request->setJsonResponseHandler([](json11::Json) { backToTitle(); });
    request->send();
}

// ---- lists that every reply may carry -----------------------------------------------------------------------------

void WebApi::generalDataReceived(const json11::Json& reply) {
    sqlite3* db = DatabaseManager::getInstance()->getDB();
    if (!db) return;
    const auto withList = [&](const char* name, auto write) {
        const json11::Json list = reply[name];
        if (list.is_array()) write(list, db);
    };
    if (reply["tenantList"].is_array() && reply["setTenantList"].is_array()) SQLHandler::setAllTenantData(reply);
    else withList("tenantList", SQLHandler::setTenantData);
    withList("decoList", SQLHandler::setDecoData);
    withList("cardList", SQLHandler::setCardDataTable);
    withList("itemList", SQLHandler::setItemDataTable);
    withList("keyItemList", SQLHandler::setItemDataTable);
    if (!reply["conquestList"].is_null()) SQLHandler::setCharacterData(reply["conquestList"], db);
}
