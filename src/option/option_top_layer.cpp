/*
 * Draws the options' menu as a scrolling column: the rows of kRows from the top down, then the
 * social banner. Rows and banner are made by the same addEntry(), which ties each to its menu
 * type. A tap goes to the scene, which decides what opens; the layer itself keeps no state about
 * it.
 */
#include "option/option_top_layer.h"

#include "resource/event_names.h"
#include "ui/list/base_list_view.h"
#include "ui/placing.h"

#include <algorithm>

namespace {

constexpr struct MenuRow {
    OTHER_MENU_TYPE entry;
    const char* title;
} kRows[] = {
    {OTHER_MENU_GAME_SETTING, "ゲーム設定"},
    {OTHER_MENU_HOME_CHARA, "ホームキャラ設定"},
    {OTHER_MENU_HELP, "ヘルプ"},
    {OTHER_MENU_INQUIRY, "お問い合わせ"},
    {OTHER_MENU_RESTART, "ストーリーをやり直す"},
    {OTHER_MENU_MODEL_CHANGE, "機種引き継ぎ登録"},
    {OTHER_MENU_USER_DATA, "ユーザー情報"},
};
// From the foot of what the list shows before it is scrolled.
constexpr int kViewHeight = 900, kFirstRowTop = 890, kRowPitch = 120;
// 890 - 7 * 120 - 10 = 40, so the banner follows when a row is added to kRows.
constexpr int kBannerTop = kFirstRowTop - int(std::size(kRows)) * kRowPitch - 10;
constexpr int kBannerHeight = 130;
// 900 - 40 + 130 = 990. The banner reaches 90 below the foot of the view, and the content is
// taller than the view by just that much.
constexpr int kContentHeight = kViewHeight - kBannerTop + kBannerHeight;
constexpr float kArrowScale = 0.5f; // the picture is that of the big paging arrows

} // namespace

// The entry must have a row in kRows, as the four pages opened under the header do; the social and
// debug entries have none.
const char* OptionTopLayer::getTitle(OTHER_MENU_TYPE entry) {
    return std::ranges::find(kRows, entry, &MenuRow::entry)->title;
}

bool OptionTopLayer::init(OtherScene* parent) {
    if (!BaseLayer::init()) return false;
    scene_ = parent;
    Node* container = Node::create();
    auto* list = BaseListView2::create(640, kViewHeight, kContentHeight, container, 600);
    list->setClipping(true);
    list->setPosition(0, 100);
    addChild(list);
    menu_ = ScrollViewMenu::create(list);
    menu_->setPosition(0, 0);
    container->addChild(menu_);

    float top = kFirstRowTop;
    // The row tops run 890, 770, 650 down to 170.
    for (const auto& [entry, title] : kRows) {
        MenuItem* item = addEntry(entry, "panel_m_white.png", top);
        top -= kRowPitch;
        placeLabel(item, title, 26, kTextColor, Anchor::kBottom, Vec2(item->getContentSize().width / 2, 24));
    }
    addEntry(OTHER_MENU_SOCIAL, "panel_totsu_twitter.png", kBannerTop)->setName("social");
    return true;
}

MenuItem* OptionTopLayer::addEntry(OTHER_MENU_TYPE entry, const char* frame, float top) {
    Sprite* ground = Sprite::createWithSpriteFrameName(frame);
    auto* item = MenuItemSprite::create(ground, ground, [this, entry](Ref*) { onMenuClicked(entry); });
    item->setAnchorPoint(Anchor::kTop);
    item->setPosition(320, top);
    menu_->addChild(item);
    // Without the arrow's picture the entry still stands and can be tapped.
    if (Sprite* arrow = Sprite::createWithSpriteFrameName(FileNames::kRightArrow)) {
        arrow->setPosition(item->getContentSize().width - 40, item->getContentSize().height / 2);
        arrow->setScale(kArrowScale);
        item->addChild(arrow);
    }
    return item;
}

void OptionTopLayer::onMenuClicked(OTHER_MENU_TYPE entry) {
    if (scene_) scene_->onMenuClicked(entry);
}
