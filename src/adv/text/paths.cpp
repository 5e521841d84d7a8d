/*
 * Cuts and joins paths as text and turns names into full paths. The phone's folders are asked for
 * on first use and then kept in the one CStringPool_, which IsCachePath also relies on through
 * AP_GetCachePath. Names in bytes become strings first, and both kinds are then looked up by
 * Files. The functions at the end cut up paths that lead into a zip.
 */
#include "adv/text/paths.h"

#include "adv/text/encodings.h"
#include "engine/files/files.h"
#include "net/sdk/java_request_util.h"

namespace {

CString* keep(const std::string& bytes) { return CString::stringWithCString(bytes, CString::kKeepBytes); }

// Replaces the ending before the lookup, so the full path found is that of the changed name.
CString* makePathEndingIn(const char* name, const char* ending) {
    return AP_MakePath(CString(name).stringByReplacingOccurrencesOfString(".png", ending, true));
}

} // namespace

// ---- of a string ----------------------------------------------------------------------------------

CString* CString::stringByDeletingLastPathComponent(bool autorelease) const {
    const std::vector<std::string> pieces = split("/");
    // A closing slash leaves an empty last piece, which must go along with the real one: "/a/b/"
    // splits into "", "a", "b" and "", and gives "/a".
    const size_t dropped = hasSuffix("/") ? 2 : 1;
    std::string path;
    for (size_t i = 0; i + dropped < pieces.size(); ++i) {
        if (!pieces[i].empty()) path += "/" + pieces[i];
    }
    // "/a" leaves nothing but had a slash, so its parent is the root; "a" has no slash and gives
    // the empty text.
    return make(path.empty() && pieces.size() > 1 ? "/" : path, autorelease);
}

CString* CString::stringByAppendingPathComponent(Bytes component, bool autorelease) const {
    return make(bytes_ + (hasSuffix("/") ? "" : "/") + std::string(component), autorelease);
}

CString* CString::pathExtension() const {
    const size_t dot = bytes_.rfind('.');
    return make(dot == std::string::npos ? "" : bytes_.substr(dot + 1));
}

// ---- the phone's folders --------------------------------------------------------------------------

CStringPool_* CStringPool_::Instance() {
    static CStringPool_ pool;
    return &pool;
}

std::string AP_GetBundlePath() {
    // A reference to the pool's own pointer, so the assignment fills the pool. The pool gets the
    // full folder, while the caller gets the relative beginning.
    RefPtr<CString>& path = CStringPool_::Instance()->bundlePath;
    if (!path) path = keep(JavaRequestUtil::getPkgResPath() + "/assets/");
    return "assets/";
}

std::string AP_GetCachePath() {
    RefPtr<CString>& path = CStringPool_::Instance()->cachePath;
    if (!path) path = keep(JavaRequestUtil::getCachePath() + "/");
    return path->GetString();
}

bool IsCachePath(CString::Bytes path) { return path.starts_with(AP_GetCachePath()); }

CString* AP_MakePath(const CString* name) { return keep(Files::get().fullPath(name ? name->GetString() : "")); }

CString* AP_MakePath(const char* name) { return AP_MakePath(GetNSStrFromCStr(name)); }

std::string AP_MakePathCString(const char* name) { return AP_MakePath(name)->GetString(); }

std::string AP_MakePathCString(const CString* name) { return GetCStrFromNSStr(AP_MakePath(name)); }

CString* AP_MakeSelectedName(const char* name) { return makePathEndingIn(name, "_on.png"); }

CString* AP_MakeDisabledName(const char* name) { return makePathEndingIn(name, "_off.png"); }

// ---- paths into a zip -----------------------------------------------------------------------------

std::string FilePath(const std::string& path) {
    constexpr size_t kLongestPath = 256;
    const std::string examined = path.substr(0, kLongestPath);
    // Without a colon rfind gives npos, and adding 1 wraps it to 0, which keeps the whole text.
    // FileID relies on the same.
    return examined.substr(examined.rfind(':') + 1);
}

std::string FileID(const std::string& path) { return path.substr(path.rfind('/') + 1); }

std::string ZipPath(const std::string& path) {
    constexpr std::string_view kEnd = ".zip:";
    const size_t end = path.find(kEnd);
    // The 1 taken off is the colon: in "pack.zip:folder/file" the end is found at 4, and 4 + 5 - 1
    // keeps the 8 characters of "pack.zip".
    return end == std::string::npos ? "" : path.substr(0, end + kEnd.size() - 1);
}
