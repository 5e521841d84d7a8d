#include <sys/resource.h>

#include <algorithm>
#include <charconv>
#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <ctime>
#include <filesystem>
#include <limits>
#include <stdexcept>
#include <string>

#include "server/server.h"

namespace {

constexpr const char* kHelp =
    "zelkora-server --port N --data DIR [options]\n"
    "  --port N       where it answers on this machine; 0 takes any free port\n"
    "  --data DIR     where the accounts lie\n"
    "  --hosts DIR    what the download, image and help hosts serve (default: hosts beside the program)\n"
    "  --seed N       chance starts from here\n"
    "  --clock TIME   so does the clock: 2026-01-01T10:00:00\n"
    "  --test         also answers the steps of tests (/test/...)\n"
    "\n"
    "The environment's TZ decides when days and sales begin: JST-9 for phones in Japan.\n";

int64_t secondsFrom(const std::string& text) {
    std::tm time = {};
    const char* end = strptime(text.c_str(), "%Y-%m-%dT%H:%M:%S", &time);
    if (!end || *end) throw std::runtime_error("unreadable time " + text);
    time.tm_isdst = -1;
    return std::mktime(&time);
}

template <class Number>
Number numberFrom(const std::string& option, const std::string& value) {
    Number number = 0;
    const char* end = value.data() + value.size();
    const auto [stop, error] = std::from_chars(value.data(), end, number);
    if (error != std::errc() || stop != end)
        throw std::runtime_error(option + " needs a number from 0 to " +
                                 std::to_string(std::numeric_limits<Number>::max()));
    return number;
}

server::Options optionsFrom(int count, char** words) {
    server::Options options;
    options.hosts = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "hosts";
    for (int i = 1; i < count; ++i) {
        const std::string word = words[i];
        if (word == "--test") {
            options.test = true;
            continue;
        }
        if (++i == count) throw std::runtime_error(word + " needs a value");
        const std::string value = words[i];
        if (word == "--port") {
            options.port = numberFrom<uint16_t>(word, value);
        } else if (word == "--data") {
            options.data = value;
        } else if (word == "--hosts") {
            options.hosts = value;
        } else if (word == "--seed") {
            options.seed = numberFrom<uint32_t>(word, value);
        } else if (word == "--clock") {
            const int64_t ahead = secondsFrom(value) - std::time(nullptr);
            options.clock = [ahead] { return std::time(nullptr) + ahead; };
        } else {
            throw std::runtime_error("unknown option " + word);
        }
    }
    return options;
}

bool isHelp(const std::string& word) { return word == "--help" || word == "-h"; }

// Each player holds a connection, and each connection is an open file.
void allowManyPlayers() {
    rlimit files = {};
    getrlimit(RLIMIT_NOFILE, &files);
    files.rlim_cur = files.rlim_max;
    setrlimit(RLIMIT_NOFILE, &files);
}

} // namespace

int main(int count, char** words) {
    // The signals are waited for here, and nowhere else.
    sigset_t end;
    sigemptyset(&end);
    sigaddset(&end, SIGINT);
    sigaddset(&end, SIGTERM);
    pthread_sigmask(SIG_BLOCK, &end, nullptr);
    if (std::any_of(words + 1, words + count, isHelp)) {
        std::fputs(kHelp, stdout);
        return 0;
    }
    allowManyPlayers();
    try {
        const server::GameServer server(optionsFrom(count, words));
        std::printf("%s\n", server.address().c_str());
        std::fflush(stdout);
        int signal = 0;
        sigwait(&end, &signal);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n\n%s", error.what(), kHelp);
        return 1;
    }
    return 0;
}
