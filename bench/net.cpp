/*
 * Times one request through the program's whole network layer against the same request made with
 * curl alone. Logging in comes first, as the URL and the headers depend on it. The two ways take
 * turns round by round, so a slow spell of the machine or the server touches both, and the medians
 * are compared.
 */
#include "bench/bench.h"
#include "engine/base/main_thread.h"
#include "net/requests.h"
#include "tests/support/game.h"

#include <curl/curl.h>

#include <chrono>

namespace {

// Odd, so that index 500 of the sorted times is the exact middle.
constexpr int kRounds = 1001;
constexpr double kMostMoreMicros = 1000;

// Three threads have a hand in it, so it is the clock that counts.
template <class Work>
double timeOf(Work work) {
    const auto begin = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<double, std::micro>(std::chrono::steady_clock::now() - begin).count();
}

// Takes a copy, as nth_element reorders what it works on.
double medianOf(std::vector<double> times) {
    std::ranges::nth_element(times, times.begin() + times.size() / 2);
    return times[times.size() / 2];
}

// From making the request to its handler, without waiting for frames.
void askByTheWholeRoad() {
    bool isAnswered = false;
    auto* request = GetCaravanAPI::create();
    request->setJsonResponseHandler([&](json11::Json) { isAnswered = true; });
    request->send();
    // Waits for the work on other threads first; runPending then does on this thread what they
    // left for it. The handler has to have run by then, or the program ends with status 1.
    OpenWork::waitUntilDone(10);
    MainThread::runPending();
    FramePool::drain();
    if (!isAnswered) std::exit(1);
}

// The same request and the same answer, on a connection of its own like every other.
void transferBarely(const std::string& url) {
    auto* core = WebApi::getZymo3CoreInstance();
    curl_slist* headers = nullptr;
    for (const std::string& line : {core->getCertificationAuidHeader(), core->getCertificationNonceHeader(),
                                    core->getCertificationDeviceuidHeader()}) {
        // curl copies the line, so the temporary string may go, but the list itself has to live
        // until the transfer is over.
        headers = curl_slist_append(headers, line.c_str());
    }
    CURL* curl = curl_easy_init();
    curl_easy_setopt(curl, CURLOPT_URL, url.c_str());
    curl_easy_setopt(curl, CURLOPT_HTTPHEADER, headers);
    // The plus turns the lambda into a function pointer, which a variadic call needs. Returning
    // the full size tells curl that the data was taken; anything less would abort the transfer.
    curl_easy_setopt(
        curl, CURLOPT_WRITEFUNCTION, +[](char*, size_t size, size_t count, void*) { return size * count; });
    if (curl_easy_perform(curl) != CURLE_OK) std::exit(1);
    curl_easy_cleanup(curl);
    curl_slist_free_all(headers);
}

} // namespace

int main() {
    TestGame game;
    game.logIn("rich");
    const std::string url = GetCaravanAPI::create()->makeRequestString();
    std::vector<double> whole, bare;
    for (int round = 0; round < kRounds; ++round) {
        whole.push_back(timeOf(askByTheWholeRoad));
        bare.push_back(timeOf([&] { transferBarely(url); }));
    }
    const double anchor = medianOf(bare);
    // Turns the allowed extra millisecond into a ratio: with a bare time of 500 us the goal is 1 +
    // 1000 / 500 = 3, which is 1,500 us in all.
    Bench::report("a request from start to end (1 ms above bare)", medianOf(whole), anchor,
                  1 + kMostMoreMicros / anchor);
}
