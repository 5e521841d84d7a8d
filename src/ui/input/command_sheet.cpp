/*
 * Builds a sheet of full-width rows that slides in from the bottom over a dimmed screen. A row
 * gets its background, a picture and a button while it is created; the sheet then stacks the
 * finished rows in a panel that grows with them. Opening puts the sheet on the running scene and
 * starts the dimming and the slide together. Closing runs both backwards and then takes the sheet
 * off its parent.
 */
#include "ui/input/command_sheet.h"

#include "engine/action/actions.h"
#include "engine/app/director.h"
#include "engine/control/menu.h"
#include "engine/node/label.h"
#include "engine/node/scene.h"
#include "engine/node/sprite.h"
#include "resource/event_names.h"
#include "ui/draw_manager.h"
#include "ui/enviroment_utils.h"
#include "ui/layers/overlays.h"
#include "ui/look.h"

namespace {

constexpr float kWidth = 640;
constexpr Color4B kRowColor{242, 244, 247};
constexpr Color3B kGrey{128, 128, 128};
constexpr float kSlideTime = 0.25f;
constexpr int kSheetZ = 1000;

void addBackground(Layer* row, float height) {
    row->setContentSize(Size(kWidth, height));
    row->addChild(ColorLayer::create(kRowColor, kWidth, height));
}

void addPicture(Layer* row, const char* frame, Vec2 anchor, Vec2 place, float scale) {
    Sprite* picture = Sprite::createWithSpriteFrameName(frame);
    // Without a picture for the frame name, the row simply does without one.
    if (!picture) return;
    picture->setAnchorPoint(anchor);
    picture->setPosition(place);
    picture->setScale(scale);
    row->addChild(picture);
}

// The whole row is the button; its text turns grey while pressed.
void addButton(Layer* row, const std::string& text, Vec2 textMiddleLeft, TextHAlignment alignment,
               MenuItem::Callback callback) {
    // The row must have its size by now, so addBackground() comes first in both init methods.
    const Size size = row->getContentSize();
    const auto makeLabel = [&](Color3B color) {
        Label* label = DrawManager::getInstance()->createLabel(text, 30, color, alignment, kFontFile);
        if (alignment == TextHAlignment::CENTER) label->setDimensions(kWidth, 0);
        // Half the label's height comes off, so that texts of different heights share the same
        // middle: for y 50 and a label 36 high, it is put at 32.
        label->setPosition(textMiddleLeft - Vec2(0, label->getContentSize().height / 2));
        return label;
    };
    auto* item = MenuItemSprite::create(makeLabel(kBlack), makeLabel(kGrey), std::move(callback));
    item->setAnchorPoint(Anchor::kTopLeft);
    item->setPosition(0, size.height);
    item->setContentSize(size);
    Menu* menu = Menu::createWithItem(item);
    menu->setPosition(0, 0);
    row->addChild(menu);
}

} // namespace

bool CommandTextItem::init(const std::string& text, MenuItem::Callback callback) {
    if (!CommandBase::init()) return false;
    addBackground(this, 90);
    addPicture(this, "dot_violet1.png", Vec2(0.5f, 1), Vec2(kWidth / 2, 10), 1);
    addButton(this, text, Vec2(0, 50), TextHAlignment::CENTER, std::move(callback));
    return true;
}

bool CommandCancel::init(MenuItem::Callback callback) {
    if (!CommandBase::init()) return false;
    addBackground(this, 130);
    addPicture(this, FileNames::kLeftArrow, Vec2(0, 1), Vec2(30, 100), 0.5f);
    addButton(this, "キャンセル", Vec2(90, 75), TextHAlignment::LEFT, std::move(callback));
    return true;
}

bool CommandSheet::init() {
    if (!Layer::init()) return false;
    const Size size = EnviromentUtils::getVisibleSize();
    setContentSize(size);

    dim_ = ColorLayer::create(Color4B(0, 0, 0, 0), size.width, size.height);
    addChild(createBackdrop(dim_, [this](Ref*) { close(); }));

    // Starts with height 0, because addItem() adds the height of each row to what is there.
    Sprite* panel = EnviromentUtils::createBlankSpriteWithSize(Size(kWidth, 0));
    panel->setOpacity(0);
    panel->setAnchorPoint(Anchor::kBottomLeft);
    addChild(panel);
    panel_ = panel;
    return true;
}

// The new row goes to the bottom, so the rows already there move up by its height first. With a
// text row of 90 and then a cancel row of 130, the first moves from y 0 to 130, the second lies at
// 0 and the panel is 220 high.
void CommandSheet::addItem(CommandBase* row) {
    const float height = row->getContentSize().height;
    for (auto& above : panel_->getChildren()) above->setPositionY(above->getPositionY() + height);
    panel_->setContentSize(Size(kWidth, panel_->getContentSize().height + height));
    row->setAnchorPoint(Anchor::kTopLeft);
    row->setPosition(0, 0);
    panel_->addChild(row);
}

void CommandSheet::open() {
    Director::getInstance()->getRunningScene()->addChild(this, kSheetZ);
    dim_->runAction(FadeTo::create(kSlideTime, 128));
    // The start is a full sheet height below the final place, not the panel's own height, so it
    // doesn't depend on how many rows were added.
    panel_->setPositionY(-getContentSize().height);
    panel_->runAction(MoveTo::create(kSlideTime, Vec2(0, 0)));
}

void CommandSheet::close() {
    // The removal waits for the fade, which takes as long as the panel's slide; removing the sheet
    // at once would cut both short.
    dim_->runAction(Sequence::create(FadeTo::create(kSlideTime, 0), CallFunc::create([this] { removeFromParent(); })));
    panel_->runAction(MoveTo::create(kSlideTime, Vec2(0, -getContentSize().height)));
}
