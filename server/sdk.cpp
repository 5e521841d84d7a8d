#include "server/sdk.h"

#include "server/play/player.h"

namespace server {

namespace {

enum Result : int64_t {
    kRefused = 0,
    kSuccess = 1,
    kNoSuchCode = 0x81000004,
    kAlreadyHere = 0x81000007,
    kMoved = 0x81000008,
    kTryLater = 0x81000009,
};
constexpr int kOurStore = 2; // the "osType" of its products

std::string outcome(Result result, const std::map<std::string, std::string>& texts = {}) {
    rapidjson::StringBuffer text;
    JsonWriter json(text);
    json.StartObject();
    json.Key("result");
    json.Int64(result);
    for (const auto& [name, value] : texts) {
        json.Key(name.c_str());
        write(json, value);
    }
    json.EndObject();
    return text.GetString();
}

} // namespace

struct Sdk::Call {
    const Request& request;
    const std::optional<Accounts::Entry> account; // of the header, when it is on this device
    const rapidjson::Document body;

    std::string text(const char* name) const {
        std::string value;
        if (const auto found = body.FindMember(name); found != body.MemberEnd()) read(found->value, value);
        return value;
    }
};

Answer Sdk::answer(const Request& request) {
    static const std::map<std::string, std::string (Sdk::*)(const Call&)> calls = {
        {"sdk/certify", &Sdk::certify},   {"sdk/movecode", &Sdk::moveCode}, {"sdk/migrate", &Sdk::migrate},
        {"sdk/purchase", &Sdk::purchase}, {"sdk/inquiry", &Sdk::inquiry},   {"sdk/clear", &Sdk::clear},
    };
    Answer answer;
    answer.body = outcome(kRefused);
    rapidjson::Document body;
    body.Parse<rapidjson::kParseIterativeFlag>(request.body.c_str(), request.body.size());
    const auto call = calls.find(request.path);
    if (call == calls.end() || request.method != "POST" || request.device.empty() || !body.IsObject()) return answer;

    auto account = world_.accounts.named(request.account, request.device);
    if (account && account->isElsewhere) {
        answer.body = outcome(kMoved);
        return answer;
    }
    if (account && !account->isHere) account.reset();
    try {
        answer.body = (this->*call->second)({request, account, std::move(body)});
    } catch (const Accounts::TryLater&) {
        answer.body = outcome(kTryLater);
    } catch (const Refusal&) {
        // the SDK knows numbers only
    }
    return answer;
}

// A device without an account gets a new one.
std::string Sdk::certify(const Call& call) {
    const auto known = world_.accounts.on(call.request.device);
    const std::string auid = known ? known->auid : world_.prepareAccount("new", call.request.device);
    return outcome(kSuccess, {{"auid", auid}});
}

std::string Sdk::moveCode(const Call& call) {
    if (!call.account) return outcome(kRefused);
    ToldCode& told = toldCodes_[call.account->id];
    if (told.answer.empty() || told.nonce != call.request.nonce) {
        const Accounts::MoveCode made = world_.accounts.newCode(call.account->id, world_.now());
        const std::string expiry = localTime(made.expires, "%Y/%m/%d %H:%M");
        told = {call.request.nonce, outcome(kSuccess, {{"code", made.code}, {"expiry", expiry}})};
    }
    return told.answer;
}

std::string Sdk::migrate(const Call& call) {
    return world_.answers.once(call.request, 0, [&] {
        const auto wanted = world_.accounts.ofCode(call.text("code"), world_.now());
        if (!wanted) return outcome(kNoSuchCode);
        if (call.account && call.account->id == wanted->id) return outcome(kAlreadyHere);
        world_.accounts.move(wanted->id, call.request.device);
        return outcome(kSuccess, {{"auid", wanted->auid}});
    });
}

std::string Sdk::purchase(const Call& call) {
    if (!call.account) return outcome(kRefused);
    return world_.answers.once(call.request, call.account->id, [&] {
        for (const ProductRow& product : world_.master.productList) {
            if (product.productId != call.text("productId") || product.osType != kOurStore) continue;
            Account account = fromJson<Account>(world_.accounts.load(call.account->id));
            account.userData.dia_charge += product.num;
            account.userData.dia_free += product.addedNum;
            world_.accounts.save(call.account->id, toJson(account));
            return outcome(kSuccess);
        }
        return outcome(kRefused);
    });
}

// Nobody reads them here, and it holds a mail address: it is thanked for and forgotten.
std::string Sdk::inquiry(const Call&) { return outcome(kSuccess, {{"text", ""}}); }

std::string Sdk::clear(const Call& call) {
    world_.accounts.forget(call.request.device);
    return outcome(kSuccess);
}

} // namespace server
