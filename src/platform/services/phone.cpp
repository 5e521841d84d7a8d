/*
 * Puts the phone's services on three platform classes and does their work. install must run first,
 * since a method called before it is simply not found. Calls then arrive through those classes or
 * straight through the Phone functions, and both ways share the state kept here. That state
 * records what was asked for even when there is no screen to act on.
 */
#include "platform/services/phone.h"

#include "engine/app/director.h"
#include "engine/app/view.h"
#include "engine/base/log.h"
#include "engine/files/files.h"
#include "engine/node/label.h"
#include "platform/services/platform_class.h"

#include <SDL_clipboard.h>
#include <SDL_misc.h>
#include <iconv.h>
#include <strings.h>
#include <sys/utsname.h>

#include <algorithm>
#include <cmath>

namespace {
// The signature is part of the key a method is found by, so caller and definition must spell it
// alike.
constexpr const char* kAskText = "()Ljava/lang/String;";
constexpr const char* kTakeText = "(Ljava/lang/String;)V";
constexpr const char* kTextToText = "(Ljava/lang/String;)Ljava/lang/String;";

bool screenKeptOn = false;
std::string clipboard;
std::vector<std::string> openedUrls;

std::string getOsVersion() {
    utsname system;
    return uname(&system) == 0 ? std::string(system.sysname) + " " + system.release : "Linux";
}

std::string withoutSlash(std::string folder) {
    // Takes off one slash at most, so "/data/" becomes "/data" and "/" becomes an empty text.
    if (folder.ends_with('/')) folder.pop_back();
    return folder;
}

// "160401100000" is 2016/04/01.
std::string toDate(const std::string& time) {
    // Hour and minute count for the length and are then dropped. Only digits are checked, not
    // ranges: "161399000000" gives "2016/13/99".
    const bool isTime =
        time.size() == 12 && std::all_of(time.begin(), time.end(), [](char c) { return c >= '0' && c <= '9'; });
    return isTime ? "20" + time.substr(0, 2) + "/" + time.substr(2, 2) + "/" + time.substr(4, 2) : "";
}

// An empty result can mean a failed conversion or an empty input; callers can't tell these apart.
std::string convert(const std::string& text, const char* from, const char* to) {
    const iconv_t converter = iconv_open(to, from);
    if (converter == iconv_t(-1)) return "";
    std::string converted(text.size() * 3, '\0'); // half-width kana grow from one byte to three
    char* in = const_cast<char*>(text.data());
    char* out = converted.data();
    size_t inLeft = text.size(), outLeft = converted.size();
    const bool done = iconv(converter, &in, &inLeft, &out, &outLeft) != size_t(-1);
    iconv_close(converter);
    // outLeft is the unused end of the buffer. A failed conversion gives nothing at all, not the
    // part done so far.
    converted.resize(done ? converted.size() - outLeft : 0);
    return converted;
}

// The same font and metrics as the labels have.
void measureText(const std::string& text, const std::string& font, int size, int width, int height) {
    const Size measured = Label::measure(text, font, size, Size(width, height));
    // Size 20 gives 17.6, rounded to an ascent of 18. The descent is the rest, 2, so both always
    // add up to the size.
    const int ascent = int(std::lround(size * 0.88)); // of an ideographic em square
    PlatformClass::named(Phone::kBitmapClass)
        .run("nativeInitTextProperty", "(IIII)V", int(std::ceil(measured.width)), int(std::ceil(measured.height)),
             ascent, size - ascent);
}
} // namespace

// The methods hold their own copy of the version, so the argument needn't outlive this call.
// Installing again replaces them.
void Phone::install(const std::string& appVersion) {
    auto& activity = PlatformClass::named(kActivityClass);
    activity.define<std::string>("getVersionCode", kAskText, [=] { return appVersion; });
    activity.define<std::string>("getOSVersion", kAskText, getOsVersion);
    activity.define<std::string>("getUserAgent", kAskText, [=] { return "Zelkora/" + appVersion + " (Linux)"; });
    activity.define<void, std::string>("copyClipboard", kTakeText, copyToClipboard);
    // Goes through the same address check as openURL. The bool result is dropped, because the
    // method is defined as void.
    activity.define<void, std::string>("twitterAppOpen", kTakeText, openUrl);
    activity.define<void, std::string>("openURL", kTakeText, openUrl);

    auto& utility = PlatformClass::named(kUtilityClass);
    utility.define<void, bool>("keepScreenOn", "(Z)V", keepScreenOn);
    utility.define<std::string, std::string>("stringJPTimeYYMMDDhhmmssToDate", kTextToText, toDate);
    utility.define<std::string, std::string, std::string>(
        "convertString", "(Ljava/lang/String;Ljava/lang/String;)Ljava/lang/String;",
        [](const std::string& encoding, const std::string& text) {
            // The encoding names the target: "UTF-8" means the text comes in as Shift-JIS, and any
            // other name turns UTF-8 into Shift-JIS.
            return encoding == "UTF-8" ? fromShiftJis(text) : toShiftJis(text);
        });
    utility.define<std::string>("getCachePath", kAskText, [] { return withoutSlash(Files::get().getWritablePath()); });
    utility.define<std::string>("getPkgResPath", kAskText,
                                [] { return withoutSlash(Files::get().getPackageFolder()); });
    utility.define<std::string>("getVersionName", kAskText, [=] { return appVersion; });

    PlatformClass::named(kBitmapClass)
        .define<void, std::string, std::string, int, int, int, int, int>(
            "getTextSize", "(Ljava/lang/String;Ljava/lang/String;IIIII)V",
            [](const std::string& text, const std::string& font, int size, int /*alignment*/, int width, int height,
               int /*style*/) { measureText(text, font, size, width, height); });
}

// The wish is noted even when there is no view yet to pass it to.
void Phone::keepScreenOn(bool on) {
    screenKeptOn = on;
    if (View* view = Director::getInstance()->getView()) view->setKeepScreenOn(on);
}

bool Phone::isScreenKeptOn() { return screenKeptOn; }

void Phone::copyToClipboard(const std::string& text) {
    // getClipboard reads this copy, so it works off screen but doesn't see what other programs
    // have copied.
    clipboard = text;
    if (!View::isOffscreen()) SDL_SetClipboardText(text.c_str());
}

std::string Phone::getClipboard() { return clipboard; }

bool Phone::openUrl(const std::string& url) {
    const bool isWeb = strncasecmp(url.c_str(), "http://", 7) == 0 || strncasecmp(url.c_str(), "https://", 8) == 0;
    const bool isPlain = std::all_of(url.begin(), url.end(), [](unsigned char c) { return c > ' ' && c != 127; });
    if (!isWeb || !isPlain) {
        logLine("an address that is no web page was not opened");
        return false;
    }
    // Noted before the attempt, so the list also holds addresses the browser then failed to open.
    openedUrls.push_back(url);
    return View::isOffscreen() || SDL_OpenURL(url.c_str()) == 0;
}

const std::vector<std::string>& Phone::getOpenedUrls() { return openedUrls; }

std::string Phone::toShiftJis(const std::string& utf8) { return convert(utf8, "UTF-8", "CP932"); }
std::string Phone::fromShiftJis(const std::string& shiftJis) { return convert(shiftJis, "CP932", "UTF-8"); }
