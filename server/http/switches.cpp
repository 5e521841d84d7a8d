/*
 * Turns lines of name=value words into changes and applies them to requests. add() parses a line
 * and queues it; apply() logs each request, lets changeFor() pick the first queued change that
 * fits, and then either answers in place of carryOut or spoils what carryOut returned. The queue,
 * the last nonce with its change, the nonces seen and the log all live in the object until
 * reset().
 */
#include "server/http/switches.h"

#include <algorithm>
#include <utility>

#include "server/http/json.h"

namespace server {

namespace {

// add() refuses names outside this set, so a new word for apply() must be entered here too.
const std::set<std::string> kWords = {"path",        "times",  "status",   "retCode", "retSubCode", "retMsg",
                                      "judge",       "broken", "headless", "close",   "cut",        "redirect",
                                      "certificate", "hang",   "delay",    "reply"};
constexpr const char* kFollowed = "followed"; // marks where a redirect leads

// name=value, name="a value with blanks", name
std::map<std::string, std::string> readWords(const std::string& text) {
    std::map<std::string, std::string> words;
    // For `status=500 cut` the first round reads up to the = and then "500" up to the blank; the
    // second finds "cut" with no = and leaves its value empty.
    for (size_t at = text.find_first_not_of(' '); at != std::string::npos; at = text.find_first_not_of(' ', at)) {
        const size_t end = std::min(text.find_first_of("= ", at), text.size());
        std::string& value = words[text.substr(at, end - at)];
        at = end;
        if (at >= text.size() || text[at] != '=') continue;
        const bool isQuoted = text.compare(at + 1, 1, "\"") == 0;
        const size_t begin = at + (isQuoted ? 2 : 1);
        at = std::min(text.find(isQuoted ? '"' : ' ', begin), text.size());
        value = text.substr(begin, at - begin);
        // Steps over the closing quote. Without one, the value runs to the end of the text, and
        // the next search finds nothing.
        if (isQuoted) ++at;
    }
    return words;
}

std::string queryOf(const Request& request) {
    std::string query;
    // Each pair ends in &, so redirectTo can append its own mark directly, even when there are no
    // parameters.
    for (const auto& [name, value] : request.parameters) query += name + "=" + percentEncoded(value) + "&";
    return query;
}

// An object is a sound answer, unless it says otherwise.
std::string withHeader(const std::string& reply) {
    // Only text that begins with {" gets a header put in front of its first member: {"a":1}
    // becomes {"headerData": {"retCode": 0}, "a":1}. An empty object stays as it is.
    if (!reply.starts_with("{\"") || reply.find("headerData") != std::string::npos) return reply;
    return R"({"headerData": {"retCode": 0}, )" + reply.substr(1);
}

Answer redirectTo(const std::string& host, const Request& request) {
    Answer answer;
    answer.status = 302;
    answer.headers = {{"Location", host + "/" + request.path + "?" + queryOf(request) + kFollowed + "=1"}};
    return answer;
}

} // namespace

std::string Switches::Change::text(const std::string& name) const {
    const auto found = what.find(name);
    return found == what.end() ? "" : found->second;
}

void Switches::add(const std::string& words) {
    const std::string reply = "reply="; // takes the rest of the line
    // Cut off before readWords sees it, because the JSON has blanks and quotes of its own.
    const size_t replyAt = words.find(reply);
    Change change{readWords(words.substr(0, replyAt))};
    if (replyAt != std::string::npos) change.what["reply"] = words.substr(replyAt + reply.size());
    // Checked before the change is queued, so a refused line leaves the queue as it was.
    for (const auto& [name, value] : change.what)
        if (!kWords.contains(name)) throw Refusal("the server cannot do \"" + name + "\"");
    if (change.has("times")) change.times = std::atoi(change.text("times").c_str());
    changes_.push_back(change);
}

// Clears the log and the remembered nonces as well as the queued changes.
void Switches::reset() { *this = {}; }

std::optional<Switches::Change> Switches::changeFor(const Request& request) {
    // A repeat of the last nonce gets the same change, or again none, without using up one of its
    // times.
    if (!request.nonce.empty() && std::exchange(lastNonce_, request.nonce) == request.nonce) return lastChange_;
    lastChange_.reset();
    for (auto change = changes_.begin(); change != changes_.end(); ++change) {
        const std::string path = change->text("path");
        // "login.qvx" fits that path and "a/login.qvx", but not "xlogin.qvx". A change without a
        // path fits every request.
        if (!path.empty() && request.path != path && !request.path.ends_with("/" + path)) continue;
        lastChange_ = *change;
        // With times=3 the third use removes the change. Erasing invalidates the iterator, so the
        // loop must end here; the copy was taken before.
        if (--change->times <= 0) changes_.erase(change);
        break;
    }
    return lastChange_;
}

void Switches::note(const Request& request) {
    rapidjson::StringBuffer line;
    JsonWriter json(line);
    json.StartObject();
    json.Key("path");
    write(json, request.path);
    json.Key("parameters");
    json.StartObject();
    for (const auto& [name, value] : request.parameters) {
        if (name == "migrationcode") continue;
        json.Key(name.c_str());
        write(json, value);
    }
    json.EndObject();
    json.Key("headers");
    write(json, request.headerNames);
    json.Key("isNew");
    // 1 when this nonce is logged for the first time, 0 on a repeat.
    json.Int(nonces_.insert(request.nonce).second);
    json.EndObject();
    log_ += line.GetString() + std::string("\n");
}

Answer Switches::apply(const Request& request, const std::function<Answer()>& carryOut,
                       const std::function<int()>& distrustedPort) {
    note(request);
    // A request that comes from a redirect is carried out as usual; otherwise it could be
    // redirected again or use up another change.
    const std::optional<Change> change = request.parameters.contains(kFollowed) ? std::nullopt : changeFor(request);
    if (!change) return carryOut();

    // These three return at once: carryOut is not called, and other words of the same change, such
    // as hang, have no effect.
    if (change->has("redirect")) return redirectTo(change->text("redirect"), request);
    if (change->has("certificate")) return redirectTo("https://localhost:" + std::to_string(distrustedPort()), request);
    if (change->has("judge")) return judged(change->text("judge"), change->text("retMsg"));

    Answer answer;
    if (change->has("status")) {
        answer.status = std::atoi(change->text("status").c_str());
    } else if (change->has("retCode")) {
        const int subCode = std::atoi(change->text("retSubCode").c_str());
        answer.body = refusalBody(Refusal(change->text("retMsg"), subCode, std::atoi(change->text("retCode").c_str())));
    } else if (change->has("reply")) {
        answer.body = withHeader(change->text("reply"));
    } else {
        // The request is really carried out here, so its effects stand even if the answer is
        // spoiled below.
        answer = carryOut();
    }
    // A file would be sent instead of the body, so it has to go before a spoiled body can show.
    if (!answer.file.empty() && (change->has("broken") || change->has("cut"))) {
        answer.file.clear();
        answer.body = "what is left of a file";
    }
    if (change->has("broken")) answer.body = "<html>";
    // The later word wins: headless over broken, and cut over close.
    if (change->has("headless")) answer.body = "{}";
    if (change->has("close")) answer.delivery = Answer::kClosed;
    if (change->has("cut")) answer.delivery = Answer::kCutOff;
    if (change->has("hang")) answer.hang = std::atof(change->text("hang").c_str());
    if (change->has("delay")) answer.headers.emplace_back("X-Delay", change->text("delay"));
    return answer;
}

std::string Switches::log() const { return log_; }

} // namespace server
