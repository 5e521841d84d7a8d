#pragma once

#include "platform/web/web_view.h"
#include "resource/sprite_frame_cache_manager.h"
#include "ui/layers/page_layer.h"

#include <string>

// A web page as wide as the screen, above the back button at its foot. It shows after the delay, in seconds.
WebView* placeWebPage(Node* parent, const std::string& url, float height, float delay);

// One web page over the whole screen, and the way back. Its layout has the ground "bg_main3" and the button
// "b_modoru_s_set". Show it with EnviromentUtils::transitionLayer.
class WebPageLayer : public PageLayer {
protected:
    // An empty address leaves only the way back.
    void showPage(const std::string& url, float delay);

private:
    void onCloseButtonClicked();

    HeldPicture ground_{"image/bg/base/bg_main3.png"};
    RefPtr<WebView> page_;
};
