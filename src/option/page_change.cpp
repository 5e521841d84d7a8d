/*
 * Opens and closes pages through the same black transition: opening names only the page that
 * comes, closing only the one that goes.
 */
#include "option/page_change.h"

#include "option/other_scene.h"
#include "ui/enviroment_utils.h"

#include <limits>

void openPage(Node* parent, Node* page, int zOrder, int tag, std::function<void()> whileBlack) {
    EnviromentUtils::transitionLayer(parent, nullptr, page, zOrder, true, true, tag, kPageChangeTime,
                                     std::move(whileBlack));
}

void closePage(Node* page) {
    page->addChild(ModalLayer::create(), std::numeric_limits<int>::max()); // it may lie above the black
    // The callback holds the page, and asks for its parent only when it runs. Pages whose parent
    // is not the options scene get no further.
    const auto restoreOptions = [page = RefPtr<Node>(page)] {
        auto* options = dynamic_cast<OtherScene*>(page->getParent());
        if (!options) return;
        options->setBottomPanelVisible(true);
        options->setHeaderText();
    };
    EnviromentUtils::transitionLayer(page->getParent(), page, nullptr, page->getLocalZOrder(), true, true, 0,
                                     kPageChangeTime, restoreOptions);
}
