/*
 * Loads the frame first and shows the web page only if that succeeded.
 */
#include "option/help_layer.h"

bool HelpBaseLayer::init(HELP_LAYER_TYPE) { return PageLayer::init("image/ui/HelpTop.xml"); }

bool HelpLayer::init(const std::string& url, float delay) {
    if (!HelpBaseLayer::init(HELP_PAGE)) return false;
    showPage(url, delay);
    return true;
}
