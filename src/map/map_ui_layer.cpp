/*
 * Loads the layout that belongs to a layer type, starts its motion and narrows the main node down
 * to the part the type uses. A table maps each type to a document, a motion and, where several
 * types share a document, the node that holds its content. Subclasses work on the main node that
 * is left by init().
 */
#include "map/map_ui_layer.h"

#include "engine/action/actions.h"

#include <map>

namespace {

struct Layout {
    const char* document;
    const char* motion;
    const char* contentNode = nullptr; // else the root
};

constexpr const char* kEndDialog = "image/ui/Map/MapEndDialog.xml";
constexpr const char* kDialog = "image/ui/Map/MapDialog.xml";

// Types may share an entry's content: LAYER_REPLAY and LAYER_LOCK both use puw_ss_set1, so a
// change to that node in the document shows in both.
const std::map<MapUILayer::MAP_LAYER_TYPE, Layout> kLayouts = {
    {MapUILayer::LAYER_BRANCH, {kEndDialog, "MapEndDialog1"}},
    {MapUILayer::LAYER_NEXT_CHAPTER, {kEndDialog, "MapEndDialog2"}},
    {MapUILayer::LAYER_REPLAY, {kDialog, "MapDialog", "puw_ss_set1"}},
    {MapUILayer::LAYER_SMALL_2, {kDialog, "MapDialog", "puw_ss_set2"}},
    {MapUILayer::LAYER_MEDIUM_1, {kDialog, "MapDialog2", "puw_mm_set1"}},
    {MapUILayer::LAYER_MEDIUM_2, {kDialog, "MapDialog2", "puw_mm_set2"}},
    {MapUILayer::LAYER_LOCK, {kDialog, "MapDialog", "puw_ss_set1"}},
    {MapUILayer::LAYER_CHARIN, {kDialog, "MapDialog", "puw_ss_set2"}},
    {MapUILayer::LAYER_MEDIUM_3, {kDialog, "MapDialog2", "puw_mm_set1"}},
    {MapUILayer::LAYER_MEDIUM_4, {kDialog, "MapDialog2", "puw_mm_set2"}},
    {MapUILayer::LAYER_FIGURE, {"image/ui/Map/MapCharaIcon.xml", "main"}},
    {MapUILayer::LAYER_REGION_POPUP, {"image/ui/Map/CollectReplayZoom.xml", "main", "replayzoom_all"}},
    {MapUILayer::LAYER_OK_CANCEL, {"image/ui/Common/DialogOkCancel.xml", "main"}},
    {MapUILayer::LAYER_EACH_CHAPTER_END, {"image/ui/Map/ChapterEndDialog3.xml", "main"}},
    {MapUILayer::LAYER_LAST_CHAPTER_END, {"image/ui/Map/ChapterEndDialog1.xml", "main"}},
};

} // namespace

bool MapUILayer::init(MAP_LAYER_TYPE type) {
    if (!BaseLayer::init()) return false;
    // A type without an entry, such as LAYER_NONE, is no failure. The actor and the main node are
    // then left unset here.
    if (!kLayouts.contains(type)) return true;

    const Layout& layout = kLayouts.at(type);
    actor_ = createActor(layout.document);
    actor_->play(layout.motion);
    mainNode_ = actor_->getFLNode();
    // Everything is hidden first, so that of a shared document only the chosen node appears. A
    // layout without a content node stays hidden when init() returns.
    mainNode_->setVisibleLayerAll(false);
    if (!layout.contentNode) return true;

    mainNode_ = mainNode_->getNode(layout.contentNode);
    mainNode_->setVisible(true);
    mainNode_->setVisibleLayerAll(true);
    return true;
}
