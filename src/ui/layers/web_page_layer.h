#pragma once

#include "platform/web/web_view.h"
#include "resource/sprite_frame_cache_manager.h"
#include "ui/layers/page_layer.h"

#include <string>

// One web page over the whole screen, and the way back. Its layout has the ground "bg_main3" and the button
// "b_modoru_s_set". Show it with EnviromentUtils::transitionLayer.
class WebPageLayer : public PageLayer {
protected:
    // The page itself shows after the delay, in seconds. An empty address leaves only the way back.
    void showPage(const std::string& url, float delay);

private:
    void createWebView(const std::string& url, float delay);
    void onCloseButtonClicked();

    HeldPicture ground_{"image/bg/base/bg_main3.png"};
    RefPtr<WebView> page_;
};
