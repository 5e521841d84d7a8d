#include "ui/layers/web_page_layer.h"

#include "engine/engine.h"
#include "ui/enviroment_utils.h"
#include "ui/look.h"

void WebPageLayer::showPage(const std::string& url, float delay) {
    createWebView(url, delay);
    addButton("b_modoru_s_set", BUTTON_CLOSE, [this] { onCloseButtonClicked(); });
}

void WebPageLayer::createWebView(const std::string& url, float delay) {
    Node* frame = mainNode_->getCCNode("bg_main3");
    if (url.empty() || !frame) return;
    page_ = WebView::create();
    page_->setAnchorPoint(Anchor::kBottomLeft);
    page_->setPosition(0, 120);
    page_->setContentSize(Size(640, 880));
    page_->loadURL(url);
    frame->addChild(page_);
    if (delay <= 0) return;
    page_->setVisible(false);
    page_->runAction(Sequence::create(DelayTime::create(delay), Show::create()));
}

void WebPageLayer::onCloseButtonClicked() {
    if (page_ && page_->canGoBack()) return page_->goBack();
    if (page_) page_->setVisible(false);
    EnviromentUtils::transitionLayer(getParent(), this, nullptr, getLocalZOrder(), true, true, 0, 0.5f, nullptr);
}
