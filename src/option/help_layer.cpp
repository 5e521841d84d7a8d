#include "option/help_layer.h"

#include "engine/engine.h"
#include "platform/web_view.h"
#include "resource/sprite_frame_cache_manager.h"
#include "ui/enviroment_utils.h"
#include "ui/overlays.h"

namespace {
constexpr const char* kBackground = "image/bg/base/bg_main3.png";
constexpr const char* kBackgroundFrame = "bg_main3.png";
}

HelpBaseLayer::HelpBaseLayer() {
    SpriteFrameCacheManager::getInstance()->addSpriteFrameName(kBackground, kBackgroundFrame);
}
HelpBaseLayer::~HelpBaseLayer() {
    SpriteFrameCacheManager::getInstance()->removeSpriteFrameByName(kBackgroundFrame, kBackground);
}

bool HelpBaseLayer::init(HELP_LAYER_TYPE) {
    if (!BaseLayer::init()) return false;
    addChild(ShadeLayer::create(70, true), -100);
    setTouchEnabled(true);
    actor_ = createActor("image/ui/HelpTop.xml");
    actor_->play("main");
    mainNode_ = actor_->getFLNode();
    return true;
}

bool HelpLayer::init(const std::string& url, float delay) {
    if (!HelpBaseLayer::init(HELP_PAGE)) return false;
    Node* frame = mainNode_->getCCNode("bg_main3");
    if (!url.empty() && frame) {
        page_ = WebView::create();
        page_->setAnchorPoint(Vec2(0, 0));
        page_->setPosition(0, 120);
        page_->setContentSize(Size(640, 880));
        page_->loadURL(url);
        frame->addChild(page_);
        if (delay > 0) {
            page_->setVisible(false);
            page_->runAction(Sequence::create(DelayTime::create(delay), Show::create()));
        }
    }
    const auto clicked = [this](Ref* sender) { onCloseButtonClicked(sender); };
    mainNode_->makeButton("b_modoru_s_set", createMenu(), createMenuCallBack(10, clicked, true));
    return true;
}

void HelpLayer::onCloseButtonClicked(Ref*) {
    if (page_ && page_->canGoBack()) return page_->goBack();
    if (page_) page_->setVisible(false);
    EnviromentUtils::transitionLayer(getParent(), this, nullptr, getLocalZOrder(), true, true, 0, 0.5f, nullptr);
}
