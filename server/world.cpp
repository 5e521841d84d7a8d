#include "server/world.h"

#include <algorithm>
#include <cctype>
#include <ctime>
#include <fstream>
#include <sstream>

#include "server/http/request.h"
#include "server/play/player.h"

namespace server {

namespace fs = std::filesystem;

namespace {

// Built content has its own copy; without it the sources serve.
fs::path masterFolderOf(const Options& options) {
    if (!options.master.empty()) return options.master;
    const fs::path built = options.hosts / "master";
    return fs::exists(built) ? built : "content/master";
}

fs::path accountsFile(const fs::path& folder) {
    fs::create_directories(folder);
    return folder / "accounts.db";
}

} // namespace

World::World(const Options& options)
    : isTest(options.test), masterFolder(masterFolderOf(options)), master(Master::load(masterFolder)),
      hosts(options.hosts), chance(options.seed), db(accountsFile(options.data)), accounts(db, chance), answers(db),
      comments(db), clock_(options.clock ? options.clock : [] { return static_cast<int64_t>(std::time(nullptr)); }) {
    if (master.storyList.empty()) throw std::runtime_error("no master tables in " + masterFolder.string());
}

std::string World::prepareAccount(const std::string& name, const std::string& device) {
    // Names come from outside: only words, never a way to another folder.
    const bool isWord = std::all_of(name.begin(), name.end(), [](unsigned char c) { return std::isalpha(c); });
    std::ifstream file(masterFolder / "accounts" / (name + ".json"));
    if (name.empty() || !isWord || !file) throw Refusal("no prepared account is called \"" + name + "\"");
    std::ostringstream text;
    text << file.rdbuf();
    Account account = fromJson<Account>(text.str());
    Player(account, master, now()).begin();
    Transaction transaction(db);
    const std::string auid = accounts.create(account, device);
    transaction.commit();
    return auid;
}

} // namespace server
