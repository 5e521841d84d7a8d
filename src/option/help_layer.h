#pragma once

#include "ui/layers/web_page_layer.h"

#include <string>

enum HELP_LAYER_TYPE { HELP_PAGE = 0 };

// The frame of a full-screen page.
class HelpBaseLayer : public WebPageLayer {
public:
    virtual bool init(HELP_LAYER_TYPE type);
    using BaseLayer::init;
};

// One web page and the way back. Show it with EnviromentUtils::transitionLayer.
class HelpLayer : public HelpBaseLayer {
public:
    // The page itself shows after the delay, in seconds.
    static HelpLayer* create(const std::string& url, float delay) { return createObject<HelpLayer>(url, delay); }
    bool init(const std::string& url, float delay);
    using HelpBaseLayer::init;
};
