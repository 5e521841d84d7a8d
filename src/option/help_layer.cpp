#include "option/help_layer.h"

#include "engine/engine.h"
#include "platform/web/web_view.h"
#include "ui/enviroment_utils.h"

bool HelpBaseLayer::init(HELP_LAYER_TYPE) { return PageLayer::init("image/ui/HelpTop.xml"); }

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
    addButton("b_modoru_s_set", BUTTON_CLOSE, [this] { onCloseButtonClicked(); });
    return true;
}

void HelpLayer::onCloseButtonClicked() {
    if (page_ && page_->canGoBack()) return page_->goBack();
    if (page_) page_->setVisible(false);
    EnviromentUtils::transitionLayer(getParent(), this, nullptr, getLocalZOrder(), true, true, 0, 0.5f, nullptr);
}
