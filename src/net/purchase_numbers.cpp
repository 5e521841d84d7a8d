#include "net/purchase_numbers.h"

#include "platform/settings.h"

#include <regex>
#include <sstream>

namespace {

constexpr const char* kDrawPath = "/buygacha.qvx?";
constexpr const char* kUnseenDraws = "unseendraws"; // "wish number", one a line

std::string goods, goodsNumber;
bool isPageLeft = false;
bool isGameBehind = false; // it has yet to hear whether they were booked

void forgetGoods() { goods = goodsNumber = ""; }

// Who has left the page, and can see what he owns, wants another one.
bool isSameWish(const std::string& wish) { return wish == goods && !(isPageLeft && !isGameBehind); }

// The address without its host, and without the versions: an update changes them, not what the player wants.
std::string wishOf(const std::string& url) {
    static const std::regex kVersion("(app|data|mast)ver=[^&]*&");
    return std::regex_replace(url.substr(url.find('/', url.find("//") + 2)), kVersion, "");
}

bool isDraw(const std::string& wish) { return wish.starts_with(kDrawPath); }

// The line of one draw, or the lines of all others.
std::string readDraws(const std::string& wish, bool others) {
    std::istringstream lines(Settings::get().getText(kUnseenDraws));
    std::string found;
    for (std::string line; std::getline(lines, line);) {
        if (line.starts_with(wish + " ") != others) found += line + "\n";
    }
    return found;
}

} // namespace

std::string PurchaseNumbers::find(const std::string& url) {
    const std::string wish = wishOf(url);
    if (!isDraw(wish)) return isSameWish(wish) ? goodsNumber : "";
    const std::string line = readDraws(wish, false);
    return line.empty() ? "" : line.substr(wish.size() + 1, line.size() - wish.size() - 2);
}

void PurchaseNumbers::askedFor(const std::string& url) {
    if (isSameWish(wishOf(url))) isPageLeft = false;
}

void PurchaseNumbers::keep(const std::string& url, const std::string& number) {
    const std::string wish = wishOf(url);
    if (isDraw(wish)) return Settings::get().setText(kUnseenDraws, readDraws(wish, true) + wish + " " + number + "\n");
    goods = wish;
    goodsNumber = number;
    isPageLeft = false;
    isGameBehind = true;
}

void PurchaseNumbers::answered(const std::string& url) {
    if (!isDraw(wishOf(url))) drop(url);
}

void PurchaseNumbers::drop(const std::string& url) {
    const std::string wish = wishOf(url);
    if (isDraw(wish)) Settings::get().setText(kUnseenDraws, readDraws(wish, true));
    else if (wish == goods) forgetGoods();
}

void PurchaseNumbers::caughtUp() { isGameBehind = false; }

void PurchaseNumbers::pageWasLeft() { isPageLeft = true; }

void PurchaseNumbers::dropAll() {
    forgetGoods();
    Settings::get().remove(kUnseenDraws);
}
