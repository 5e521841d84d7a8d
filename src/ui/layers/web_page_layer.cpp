/*
 * Hangs a web view in a node of the layout and lets one button serve both as the page's way back
 * and as the layer's exit. page_ stays null without an address or a frame.
 */
#include "ui/layers/web_page_layer.h"

#include "engine/engine.h"
#include "ui/afterimage.h"
#include "ui/enviroment_utils.h"
#include "ui/look.h"

WebView* placeWebPage(Node* parent, const std::string& url, float height, float delay) {
    WebView* page = WebView::create();
    page->setAnchorPoint(Anchor::kBottomLeft);
    page->setPosition(0, 120);
    page->setContentSize(Size(640, height));
    page->beforeChange = [] { Afterimage::show(); };
    page->loadURL(url);
    parent->addChild(page);
    if (delay > 0) {
        // Loading has already begun, so the delay hides its start.
        page->setVisible(false);
        page->runAction(
            Sequence::create(DelayTime::create(delay), CallFunc::create(page->beforeChange), Show::create()));
    }
    return page;
}

void WebPageLayer::showPage(const std::string& url, float delay) {
    Node* frame = mainNode_->getCCNode("bg_main3");
    if (!url.empty() && frame) page_ = placeWebPage(frame, url, 880, delay);
    addButton("b_modoru_s_set", BUTTON_CLOSE, [this] { onCloseButtonClicked(); });
}

void WebPageLayer::onCloseButtonClicked() {
    // After one followed link the first press goes back and the second leaves; with no page the
    // first one leaves.
    if (page_ && page_->canGoBack()) return page_->goBack();
    EnviromentUtils::transitionLayer(getParent(), this, nullptr, getLocalZOrder(), true, true, 0, 0.5f, nullptr);
}
