/*
 * Brings up the master tables, the database and the stores on top of it, and stops the start when
 * there are no stories. Prepared accounts are JSON files that may build on one another; such an
 * account is read whole, begun as a player and only then stored for a device. The time comes from
 * the clock in the options, or from the system without one.
 */
#include "server/world.h"

#include <algorithm>
#include <cctype>
#include <ctime>
#include <fstream>
#include <sstream>

#include "rules/byte_order_mark.h"
#include "server/http/request.h"
#include "server/play/player.h"
#include "server/store/accounts_file.h"

namespace server {

namespace fs = std::filesystem;

namespace {

// Built content has its own copy; without it the sources serve.
fs::path masterFolderOf(const Options& options) {
    // A folder named in the options wins, even if it doesn't exist. The last choice is relative to
    // the working directory.
    if (!options.master.empty()) return options.master;
    const fs::path built = options.hosts / "master";
    return fs::exists(built) ? built : "content/master";
}

// Takes the members that are not lists: a "+" after the name of one is ignored without an error.
void append(const JsonValue&, auto&) {}
template <class T>
void append(const JsonValue& json, std::vector<T>& list) {
    // Read into a list of its own first, so that the inherited entries stay and the new ones
    // follow them.
    std::vector<T> more;
    read(json, more);
    list.insert(list.end(), more.begin(), more.end());
}

// First the account that it is "like", then what differs. "itemList+" adds to a list.
void readPrepared(const fs::path& folder, const std::string& name, Account& account, int depth = 0) {
    constexpr int kLongestChain = 16;
    // Names come from outside: only words, never a way to another folder.
    const auto isInWord = [](unsigned char c) { return std::isalnum(c) || c == '_' || c == '-'; };
    std::ifstream file;
    if (std::all_of(name.begin(), name.end(), isInWord)) file.open(folder / (name + ".json"));
    // A name with other characters never opens the file, so it gets the same answer as one that
    // doesn't exist.
    if (!file.is_open()) throw Refusal("no prepared account is called \"" + name + "\"");
    // Ends a circle such as a like b like a, which would otherwise recurse without end. The first
    // file has depth 0, so 17 files may follow one another and the 18th is refused.
    if (depth > kLongestChain) throw Refusal("the prepared account \"" + name + "\" is like itself");
    std::ostringstream text;
    text << file.rdbuf();
    rapidjson::Document json;
    const std::string_view plain = rules::withoutByteOrderMark(text.view());
    if (!json.Parse(plain.data(), plain.size()).IsObject()) throw Refusal(name + ".json can't be read");

    if (json.HasMember("like") && json["like"].IsString()) {
        readPrepared(folder, json["like"].GetString(), account, depth + 1);
    }
    read(json, account);
    // Runs after the plain members are read, so a file's additions go on top of its own list or
    // the inherited one: three inherited items and an "itemList+" of two make five.
    forEachMember(account, [&](const std::string& member, auto& value) {
        const auto more = json.FindMember((member + "+").c_str());
        if (more != json.MemberEnd()) append(more->value, value);
    });
}

} // namespace

// Members are initialized in the order of their declaration in the class, which matters here:
// master needs masterFolder, and the three stores need db, which must also outlive them.
World::World(const Options& options)
    : isTest(options.test), masterFolder(masterFolderOf(options)), master(Master::load(masterFolder)),
      hosts(options.hosts), chance(options.seed), db(openAccounts(options.data, options.replacesDamagedAccounts)),
      accounts(db, chance), answers(db), comments(db),
      clock_(options.clock ? options.clock : [] { return static_cast<int64_t>(std::time(nullptr)); }) {
    if (master.storyList.empty()) throw std::runtime_error("no master tables in " + masterFolder.string());
    std::ostringstream firstComments;
    // The file is optional: when it is missing or empty, no character is copied, the stream fails
    // and nothing is seeded.
    if (firstComments << std::ifstream(masterFolder / "comments.json").rdbuf())
        comments.seed(fromJson<FirstComments>(firstComments.str()));
}

std::string World::prepareAccount(const std::string& name, const std::string& device) {
    Account account;
    readPrepared(masterFolder / "accounts", name, account);
    Player(account, master, now()).begin();
    // Begun only now, so that the write lock isn't held while files are read, and a refused name
    // has written nothing.
    Transaction transaction(db);
    const std::string auid = accounts.create(account, device);
    transaction.commit();
    return auid;
}

std::string World::accountOn(const std::string& device) {
    const auto entry = accounts.on(device);
    return entry ? accounts.load(entry->id) : "{}";
}

std::string localTime(int64_t seconds, const char* format) {
    const std::time_t time = seconds;
    std::tm date = {};
    // Fills a date of its own, where localtime would share one between threads.
    localtime_r(&time, &date);
    char text[32];
    // The format must give at most 31 characters, as strftime leaves the text undefined when it
    // doesn't fit.
    std::strftime(text, sizeof text, format, &date);
    return text;
}

} // namespace server
