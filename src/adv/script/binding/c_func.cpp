// The module "cFunc".

#include "adv/script/adv_engine.h"
#include "adv/script/binding/modules.h"
#include "adv/stage/story_globals.h"
#include "adv/text/paths.h"

namespace binding {

// Builds the table of script functions that registerModules hands to addMethods, pairing script
// names with C++ callables. Entries wrapped in namingFiles turn down text arguments that lead out
// of the game's folders; as this module calls strictly, such arguments raise a Lua error.
Methods storyFunctions() {
    return {
        {"getAdvEngine", getAdvEngine},
        {"AP_MakePathCString", namingFiles([](const std::string& name) { return AP_MakePathCString(name.c_str()); })},
        {"createBackGround", namingFiles(createBackGround)},
        {"getPlatformType", getPlatformType},
        {"createWindow", namingFiles(createWindow)},
        {"createImage", namingFiles(createImage)},
        {"createLitImage", namingFiles(createLitImage)},
        {"createTitle", createTitle},
        {"setSheduleSpeed", setSheduleSpeed},
        {"getIsTest", getIsTest},
        {"setIsTest", setIsTest},
        {"nodeAllPause", nodeAllPause},
        {"nodeAllResume", nodeAllResume},
    };
}

} // namespace binding
