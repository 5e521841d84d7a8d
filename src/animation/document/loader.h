#pragma once

#include "animation/document/document.h"
#include "animation/document/motion.h"

#include <map>
#include <memory>
#include <string>
#include <vector>

namespace FlashMotion {

// All loaded documents, by the path they were asked for.
class Loader {
public:
    static bool loadXmlFile(const std::string& path);
    static bool loadBinaryFile(const std::string& path);
    static void unloadXmlFile(const std::string& path); // whatever its form
    static void clear() { elementDataMap.clear(); }

    // Null when there is none.
    static MotionPtr getScene(const std::string& sceneName, const std::string& path);
    static MotionPtr getSymbol(const std::string& symbolName, const std::string& path);
    // In document order.
    static std::vector<std::string> getSceneName(const std::string& path);
    static std::vector<std::string> getSymbolName(const std::string& path);

private:
    using Motions = std::map<std::string, MotionPtr>;
    struct Entry {
        Motions scenes;
        Motions symbols;
        std::vector<std::string> sceneNames;
        std::vector<std::string> symbolNames;
    };

    static void setupDocment();
    static const Entry& getEntry(const std::string& path); // an empty one when it isn't loaded
    static MotionPtr find(const Motions& motions, const std::string& name);
    static void buildMotions(const char* tag, Motions& motions, std::vector<std::string>& names);

    static FLDocument flDoc;
    static std::map<std::string, Entry> elementDataMap;
};

} // namespace FlashMotion
