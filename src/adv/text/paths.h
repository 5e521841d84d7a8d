#pragma once

#include "adv/text/cstring.h"

// The two folders of the phone that the story player knows, asked for once.
class CStringPool_ {
public:
    static CStringPool_* Instance();
    RefPtr<CString> bundlePath;
    RefPtr<CString> cachePath;
};

std::string AP_GetBundlePath(); // what the paths of packaged files begin with
std::string AP_GetCachePath();  // ends in "/"
bool IsCachePath(CString::Bytes path);

// The full path of a name, through the search paths. Bytes are converted to Shift-JIS first.
CString* AP_MakePath(const CString* name);
CString* AP_MakePath(const char* name);
std::string AP_MakePathCString(const char* name);
std::string AP_MakePathCString(const CString* name);
CString* AP_MakeSelectedName(const char* name); // "x.png" becomes "x_on.png"
CString* AP_MakeDisabledName(const char* name); // and "x_off.png"
inline std::string Convert2PakPath(const std::string& path) { return path; }

// Of "pack.zip:folder/file". Without their separator the first three give the whole text, the last none.
std::string FilePath(const std::string& path);
std::string FileID(const std::string& path);
inline std::string ModuleID(const std::string& path) { return FileID(path); }
std::string ZipPath(const std::string& path);
