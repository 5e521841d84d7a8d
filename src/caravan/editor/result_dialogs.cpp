/*
 * Builds the dialogs that tell what a confirmed layout brings. Both public functions fill a Result
 * and hand it to createDialog, which makes a standard dialog with blank lines as its message and
 * lays its own coloured text over it. The text is scaled down when the list is too long for the
 * space above the buttons.
 */
#include "caravan/editor/result_dialogs.h"

#include "caravan/common.h"
#include "caravan/panels/data_layer.h"
#include "data/records.h"
#include "manager/ruvo_manager.h"

#include <algorithm>

using namespace Caravan;

namespace {

constexpr float kLineHeight = 32;

struct Result {
    std::string title;
    std::string heading;
    std::vector<std::string> items;
    std::string question; // may be empty
};

// The visitor data is set up for the current route and chapter before the map is read, so the
// names belong to where the player is now. Ids without visitor info and visitors whose tenant id
// is 0 are left out.
std::vector<std::string> nameTenantVisitors() {
    auto* visitors = RuvoManager::getInstance();
    visitors->initCurrentVisitorData(UserData::getInstance()->getRouteId(), UserData::getInstance()->getChapterNo());
    std::vector<std::string> names;
    for (const auto& [id, appearance] : visitors->getVisitorAppearMap(VISITOR_ALL)) {
        const VisitorInfo* visitor = visitors->getVisitorInfo(id);
        if (visitor && visitor->getTenantId() != 0) names.push_back(visitor->getName());
    }
    return names;
}

Label* addLines(Node* parent, const std::string& text, Color3B color, float top) {
    Label* label = addText(parent, text, 24, color, Anchor::kTop, {0, top});
    label->setLineHeight(kLineHeight);
    return label;
}

// It hangs from the middle of its upper edge, and shrinks when it is taller than the room.
Node* createText(const Result& result, float room) {
    constexpr float kQuestionGap = 10;
    Node* text = Node::create();
    addLines(text, result.heading + (result.items.empty() ? "\nなし" : ""), kTextColor, 0);
    std::string list;
    for (const std::string& item : result.items) list += (list.empty() ? "・" : "\n・") + item;
    addLines(text, list, kPink, -kLineHeight)->setHorizontalAlignment(TextHAlignment::LEFT);

    // The heading takes one line and the list at least one, since an empty list still shows its
    // "none" line. Three items make 32 * 4 = 128; a question adds 10 + 32, giving 170. With a room
    // of 85 the whole text is then drawn at half size.
    float height = kLineHeight * (1 + std::max<size_t>(result.items.size(), 1));
    if (!result.question.empty()) {
        addLines(text, result.question, kTextColor, -height - kQuestionGap);
        height += kQuestionGap + kLineHeight;
    }
    text->setScale(std::min(1.f, room / height));
    return text;
}

Dialog* createDialog(const Result& result, LayoutResult::Answered answered) {
    constexpr float kButtonRoom = 120;
    // One line break per item, so the box grows with the list though the message itself shows
    // nothing.
    const std::string spacer(result.items.size(), '\n'); // makes the box large enough
    Dialog* dialog =
        Dialog::createWithTitle(result.title, spacer, result.question.empty() ? DIALOG_OK : DIALOG_OK_CANCEL,
                                TextHAlignment::CENTER, true, kTextColor, kTextColor);
    if (!dialog) return nullptr;
    const Size size = dialog->getDialogSize();
    const float top = size.height - (dialog->isLarge() ? 100 : 70);
    // The text hangs from top, and the lowest 120 units are kept free for the buttons.
    Node* text = createText(result, top - kButtonRoom);
    text->setPosition(size.width / 2, top);
    dialog->addSprite(text);
    dialog->setModalMode(true);
    dialog->buttonCallback = std::move(answered);
    return dialog;
}

} // namespace

Dialog* LayoutResult::createForTenants(bool asksToGoOn, Answered answered) {
    // An empty question also leaves the dialog with a lone OK button instead of OK and cancel.
    const char* question = asksToGoOn ? "レイアウト変更を続けますか？" : "";
    return createDialog({"設置しました", "[テナント関連お客さん]", nameTenantVisitors(), question},
                        std::move(answered));
}

Dialog* LayoutResult::createForDecos(Answered answered) {
    return createDialog({"レイアウト完了しました", "[効果]", BoostListView::describeBoosts(), ""}, std::move(answered));
}
