#include "option/option_top_layer.h"

#include "resource/event_names.h"
#include "ui/list/base_list_view.h"
#include "ui/placing.h"

namespace {

// By OTHER_MENU_TYPE.
constexpr const char* kRows[] = {
    "ゲーム設定",           "ホームキャラ設定", "ヘルプ",       "お問い合わせ",
    "ストーリーをやり直す", "機種引き継ぎ登録", "ユーザー情報",
};
constexpr float kFirstRowTop = 890, kRowPitch = 120, kBannerTop = 40;
constexpr int kViewHeight = 900, kContentHeight = 990;
constexpr float kArrowScale = 0.5f; // the picture is that of the big paging arrows

} // namespace

const char* OptionTopLayer::getTitle(OTHER_MENU_TYPE row) { return kRows[row]; }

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

    for (int row = 0; row < std::ssize(kRows); ++row) {
        MenuItem* item = addEntry(OTHER_MENU_TYPE(row), "panel_m_white.png", kFirstRowTop - row * kRowPitch);
        placeLabel(item, kRows[row], 26, kTextColor, Anchor::kBottom, Vec2(item->getContentSize().width / 2, 24));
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
