#pragma once

#include <string>
#include <vector>

// The phone's small services. The game reaches most of them as methods of the classes named here
// (platform_class.h); this is what does the work, and what tests look at.
namespace Phone {

// getVersionCode, getOSVersion, getUserAgent, copyClipboard, twitterAppOpen, openURL
inline const std::string kActivityClass = "jp.tovaril.ZELKORA.AppActivity";
// keepScreenOn, stringJPTimeYYMMDDhhmmssToDate, convertString, getCachePath, getPkgResPath, getVersionName
inline const std::string kUtilityClass = "jp/qvxwerk/wimbre/JniUtil";
// getTextSize, "(Ljava/lang/String;Ljava/lang/String;IIIII)V": text, font, size, alignment, width,
// height, style. Before it returns it reports through nativeInitTextProperty, "(IIII)V", which the
// game's side defines: width, height, ascent, descent.
inline const std::string kBitmapClass = "BitmapHelper";

void install(const std::string& appVersion);

void keepScreenOn(bool on);
bool isScreenKeptOn();

void copyToClipboard(const std::string& text);
std::string getClipboard();
// http and https only; handed to the desktop's browser as one argument. Off screen it is only noted.
bool openUrl(const std::string& url);
const std::vector<std::string>& getOpenedUrls();

// UTF-8 and Windows Shift-JIS; "" when a text can't be converted.
std::string toShiftJis(const std::string& utf8);
std::string fromShiftJis(const std::string& shiftJis);

} // namespace Phone
