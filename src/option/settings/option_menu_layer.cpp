/*
 * Shows a panel with three volume knobs and three speed buttons and passes each choice on as it is
 * made. init builds everything, and addVolumeRow gives each knob two pictures at one place and the
 * setter to call. A touch picks a knob, moving shifts its pressed picture, and the end of the
 * touch turns that picture's place into a volume. The speed buttons skip the knobs: a click is
 * shown and stored at once.
 */
#include "option/settings/option_menu_layer.h"

#include "engine/engine.h"
#include "resource/audio_manager.h"
#include "ui/placing.h"

#include <algorithm>

namespace {

// A knob's place is its left edge, from 140 at volume 0 to 140 + 370 = 510 at volume 1. The finger
// may be up to 80 further right, as it can hold the knob near its right side: 75 into a knob at
// 510 is 585, which still pulls.
constexpr float kKnobLeft = 140, kKnobWay = 370;
constexpr float kFingerRight = 590; // further out it doesn't pull

struct SpeedItem {
    MESSAGE_SPEED_TYPE speed;
    float x;
    const char* frame;
    const char* chosenFrame;
};
// Ordered by place on the panel, not by the stored numbers, which run 3, 1, 2 here.
constexpr SpeedItem kSpeedItems[] = {
    {MESSAGE_SPEED_SLOW, 70, "btn_textspeed_a01.png", "btn_textspeed_a04.png"},
    {MESSAGE_SPEED_NORMAL, 240, "btn_textspeed_b01.png", "btn_textspeed_b04.png"},
    {MESSAGE_SPEED_FAST, 410, "btn_textspeed_c01.png", "btn_textspeed_c04.png"},
};

AudioManager* audio() { return AudioManager::getInstance(); }

} // namespace

// The setters have run by now, one at each release after a move, so a single save covers all three
// volumes.
OptionMenuLayer::~OptionMenuLayer() { audio()->saveParams(); }

bool OptionMenuLayer::init() {
    if (!Layer::init()) return false;
    addChild(ColorLayer::create(Color4B(0, 0, 0, 120)));
    // The anchor is changed after placing, so (7, 100) is the lower left corner here, not the
    // upper left as for the other pictures.
    addPicture("puw_big_1.png", Vec2(7, 100))->setAnchorPoint(Anchor::kBottomLeft);
    addPicture("img_menu_subtitle_02.png", Vec2(60, 920));
    addVolumeRow("BGM", 808, audio()->getBgmVolume(), std::bind_front(&AudioManager::setBgmVolume, audio()));
    addVolumeRow("SE", 658, audio()->getSeVolume(), std::bind_front(&AudioManager::setSeVolume, audio()));
    addVolumeRow("ボイス", 508, audio()->getVoiceVolume(), std::bind_front(&AudioManager::setVoiceVolume, audio()));
    addPicture("img_menu_subtitle_03.png", Vec2(60, 365));
    addCaption("メッセージ送りスピード", Vec2(320, 276));

    Menu* menu = Menu::create();
    menu->setPosition(0, 0);
    addChild(menu);
    addSpeedItems(menu);
    addCloseButton(menu);
    setTouchEnabled(true);
    return true;
}

Sprite* OptionMenuLayer::addPicture(const char* frame, Vec2 upperLeft) {
    Sprite* picture = Sprite::createWithSpriteFrameName(frame);
    // An empty sprite stands in for a missing frame, so that callers can go on using the result
    // unchecked, as init and addVolumeRow do.
    if (!picture) picture = Sprite::create();
    picture->setAnchorPoint(Anchor::kTopLeft);
    picture->setPosition(upperLeft);
    addChild(picture);
    return picture;
}

void OptionMenuLayer::addCaption(const char* text, Vec2 top) { placeLabel(this, text, 26, kBlack, Anchor::kTop, top); }

void OptionMenuLayer::addVolumeRow(const char* title, float knobY, float volume, std::function<void(float)> setVolume) {
    addCaption(title, Vec2(109, knobY - 27));
    addPicture("img_bgsoundbar_01.png", Vec2(160, knobY - 12));
    // A volume of 0.5 puts the knob at 140 + 0.5 * 370 = 325; onTouchEnded reckons the same way
    // back.
    const Vec2 place(kKnobLeft + volume * kKnobWay, knobY);
    knobs_.push_back({addPicture("btn_sound_a01.png", place), addPicture("btn_sound_a02.png", place), setVolume});
    knobs_.back().pressed->setVisible(false);
}

void OptionMenuLayer::addSpeedItems(Menu* menu) {
    const auto picture = Sprite::createWithSpriteFrameName;
    for (const SpeedItem& row : kSpeedItems) {
        const auto chosen = [this, speed = row.speed](Ref*) {
            audio()->playSe(SE_OPEN_PAGE);
            showSpeed(speed);
            storeMessageSpeed(speed);
        };
        // The third picture is for the disabled state, which showSpeed uses to mark the choice; so
        // the chosen item can't be clicked again either.
        auto* item = MenuItemSprite::create(picture(row.frame), picture(row.frame), picture(row.chosenFrame), chosen);
        item->setAnchorPoint(Anchor::kTopLeft);
        item->setPosition(row.x, 226);
        menu->addChild(item);
        speedItems_[row.speed] = item;
    }
    // Only after the loop, as showSpeed goes through the items gathered in speedItems_.
    showSpeed(loadMessageSpeed());
}

// The chosen one is the disabled one.
void OptionMenuLayer::showSpeed(MESSAGE_SPEED_TYPE speed) {
    for (const auto& [itsSpeed, item] : speedItems_) item->setEnabled(itsSpeed != speed);
}

void OptionMenuLayer::addCloseButton(Menu* menu) {
    Sprite* face = DrawManager::getInstance()->createSprite(300, 120, kWhite, 255, 0, nullptr);
    placeLabel(face, "とじる", 36, kBlack, Anchor::kBottom, Vec2(150, 20));
    auto* item = MenuItemSprite::create(face, face, [this](Ref*) { removeFromParent(); });
    item->setPosition(320, 70);
    menu->addChild(item);
}

// ---- dragging a knob ----------------------------------------------------------------------------------------------

bool OptionMenuLayer::onTouchBegan(Touch* touch, Event*) {
    const auto isUnderFinger = [&](const Knob& knob) {
        // The position is the upper left corner, so the area reaches from 100 below it to 20
        // above. A knob at (325, 808) is caught from x 325 to 410 and y 708 to 828.
        return Rect(knob.resting->getPosition() - Vec2(0, 100), Size(85, 120)).contains(touch->getLocation());
    };
    const auto found = std::ranges::find_if(knobs_, isUnderFinger);
    // While one knob is held, another touch can't take its place. The pointer into knobs_ stays
    // valid because rows are added only in init.
    if (heldKnob_ || found == knobs_.end()) return true;
    heldKnob_ = &*found;
    heldKnob_->resting->setVisible(false);
    heldKnob_->pressed->setVisible(true);
    return true;
}

void OptionMenuLayer::onTouchMoved(Touch* touch, Event*) {
    const float fingerX = touch->getLocation().x;
    if (!heldKnob_ || fingerX < kKnobLeft || fingerX > kFingerRight) return;
    // Moved by the finger's step, not to the finger, so the knob doesn't jump to where it was
    // touched. From 325 a step of 37 leads to 362; from 500 a step of 30 is cut to 510.
    const float x = heldKnob_->pressed->getPositionX() + touch->getDelta().x;
    heldKnob_->pressed->setPositionX(std::clamp(x, kKnobLeft, kKnobLeft + kKnobWay));
    hasMoved_ = true;
}

void OptionMenuLayer::onTouchEnded(Touch*, Event*) {
    const Knob* knob = std::exchange(heldKnob_, nullptr);
    if (!knob) return;
    knob->resting->setPositionX(knob->pressed->getPositionX());
    knob->resting->setVisible(true);
    knob->pressed->setVisible(false);
    // A mere tap leaves the volume alone. A knob let go at 362 sets (362 - 140) / 370 = 0.6.
    if (std::exchange(hasMoved_, false)) knob->setVolume((knob->resting->getPositionX() - kKnobLeft) / kKnobWay);
}
