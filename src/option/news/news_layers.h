#pragma once

#include "resource/sprite_frame_cache_manager.h"
#include "ui/layers/popup_layer.h"
#include "ui/layers/web_page_layer.h"

#include <string>

enum NEWS_LAYER_TYPE { NEWS_LIST = 0, NEWS_DETAIL = 1 };

// The frame of the news pages. They close themselves, and say by Events::kHomeCloseNews when there may be less
// that is new. They stand at once: fadeIn and fadeOut are for a layout that has the states of a popup.
class NewsBaseLayer : public PopupLayer {
public:
    virtual bool init(NEWS_LAYER_TYPE type);
    using BaseLayer::init;

private:
    HeldPicture ground_{"image/bg/base/bg_main3.png"};
};

class NewsTopLayer : public NewsBaseLayer {
public:
    static NewsTopLayer* create() { return createObject<NewsTopLayer>(); }
    ~NewsTopLayer() override;
    bool init() override;

private:
    void showEntry(const std::string& title, const std::string& updateDate, int id, bool wasNew);

    bool hasOpenedNewEntry_ = false;
};

// One entry: its title and date over its page from the game server.
class NewsDetailLayer : public NewsBaseLayer {
public:
    // `list` comes back when the page closes; null when there was none. The web page shows after the delay.
    static NewsDetailLayer* create(NewsTopLayer* list, const std::string& title, const std::string& updateDate, int id,
                                   float delay) {
        return createObject<NewsDetailLayer>(list, title, updateDate, id, delay);
    }
    bool init(NewsTopLayer* list, const std::string& title, const std::string& updateDate, int id, float delay);
    using NewsBaseLayer::init;

private:
    void onCloseButtonClicked();

    RefPtr<NewsTopLayer> list_;
    std::string updateDate_;
    int id_ = 0;
};
