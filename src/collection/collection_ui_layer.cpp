/*
 * Gives the collection's pages their common start: init plays the layout that belongs to the page
 * type and narrows mainNode_ to the part that the page works with. Buttons added afterwards are
 * looked up under that node and share one menu.
 */
#include "collection/collection_ui_layer.h"

#include "ui/look.h"

namespace {

struct Layout {
    const char* document;
    // When set, this child is also made visible by init.
    const char* mainNode = nullptr; // else the root
};

// By page type.
constexpr Layout kLayouts[] = {
    {"image/ui/Collection/CollectionTop.xml", "collection_top_set"},
    {"image/ui/Collection/CollectionReplayTop.xml"},
    {"image/ui/Collection/CollectionReplayMap.xml"},
    {"image/ui/Collection/CollectionReplayEnding.xml"},
    {"image/ui/Collection/CollectionReplayEvent.xml"},
    {"image/ui/Collection/CollectionStillTop.xml"},
    {"image/ui/Collection/CollectionStillThumbnail.xml"},
    {"image/ui/Collection/CollectionVisitorTop.xml"},
    {"image/ui/Collection/CollectionVisitorDetail.xml"},
    {"image/ui/Collection/FanBonusList.xml", LayoutState::kAppear},
    {"image/ui/Collection/PokkLetter.xml"},
};

} // namespace

// The type is used directly as an index, so the table must keep the order of the enum: STILL is 5
// and picks CollectionStillTop.xml, the sixth row.
std::string CollectionUILayer::getLayoutFile(COLLECTION_SCENE_TYPE type) { return kLayouts[type].document; }

bool CollectionUILayer::init(COLLECTION_SCENE_TYPE type) {
    if (!BaseLayer::init()) return false;
    playLayout(getLayoutFile(type));
    if (const char* name = kLayouts[type].mainNode) {
        // Has to follow playLayout, since the name is looked up in the layout just loaded.
        mainNode_ = mainNode_->getNode(name);
        mainNode_->setVisible(true);
    }
    return true;
}

void CollectionUILayer::addBlockingButton(const std::string& name, BUTTON_TYPE type, std::function<void()> clicked) {
    // The first button creates the menu, later ones reuse it.
    mainNode_->makeButton(name, menu_ ? menu_.get() : createMenu(), createBlockingCallback(type, std::move(clicked)));
}

BaseLayer::Handler CollectionUILayer::createBlockingCallback(BUTTON_TYPE type, std::function<void()> clicked) {
    return createMenuCallBack(
        type, [clicked = std::move(clicked)](Ref*) { clicked(); }, false);
}
