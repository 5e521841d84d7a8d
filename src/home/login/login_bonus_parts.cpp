/*
 * Supplies two parts of the login bonus screen: an animated text with the icon of today's item,
 * and a background showing either a given picture or a greeter drawn by chance. Both are used in
 * two steps: the setters put the contents in place, then reStart sets them moving. The background
 * can be filled again and again, since each new picture first clears away the one before.
 */
#include "home/login/login_bonus_parts.h"

#include "engine/engine.h"
#include "game_ui/home_chara_setting.h"
#include "manager/item_manager.h"
#include "resource/audio_manager.h"
#include "resource/cpk_manager.h"

namespace {

constexpr const char* kAppearingText = "logintxt_set1";
constexpr const char* kRestingText = "logintxt_set2";

struct Greeter {
    const char* picture;
    const char* unmaskedPicture = nullptr;
};
const Vec2 kGreetersHead(155, 720);
// In the order of their greetings.
constexpr Greeter kGreeters[] = {
    {"b1_green.png"}, {"b2_green.png"}, {"c1_green.png"}, {"c2m_green.png", "c2_green.png"},
    {"a1_green.png"}, {"b3_green.png"}, {"c3_green.png"},
};

} // namespace

// ---- today's bonus ----------------------------------------------------------------------------------------------

bool LoginBonusItemLayer::init() {
    if (!BaseLayer::init()) return false;
    actor_ = createActor("image/ui/Login/LoginBonus2.xml");
    return true;
}

// The node tree is fetched after play has begun, and the lookups go through it. Both texts get the
// icon, because the end of the motion swaps the appearing text for the resting one.
void LoginBonusItemLayer::setBonusInfo(const Rewards& rewards) {
    actor_->play("main");
    mainNode_ = actor_->getFLNode();
    mainNode_->setVisible(kRestingText, false);
    setTodayBonus(mainNode_->getNode(kAppearingText), rewards);
    setTodayBonus(mainNode_->getNode(kRestingText), rewards);
    actor_->setEndCallback([this](Ref*) {
        mainNode_->setVisible(kRestingText, true);
        mainNode_->setVisible(kAppearingText, false);
        mainNode_->getNode(kAppearingText)->stopMotion();
    });
}

void LoginBonusItemLayer::setTodayBonus(NodeHandle text, const Rewards& rewards) {
    // There is room for one icon, so with no reward or with several the texts stay without it.
    if (rewards.size() != 1) return;
    const ItemInfo* item = ItemManager::getInstance()->getItemInfo(rewards.front()->getItemId());
    Sprite* icon = item ? Sprite::createWithSpriteFrameName(item->getIconImgFile()) : nullptr;
    Node* holder = text->getCCNode("karalayer");
    // An unknown item, a missing icon frame or a layout without the holder leaves the text as it
    // is.
    if (!icon || !holder) return;
    icon->setScale(0.8f);
    holder->addChild(icon);
}

void LoginBonusItemLayer::reStart() {
    actor_->replay();
    AudioManager::getInstance()->playSe(SE_REWARD);
}

// ---- behind the stamps --------------------------------------------------------------------------------------------

bool LoginBonusBackLayer::showPicture(const std::string& path, Vec2 middle) {
    removeAllChildren();
    // Otherwise the reference would keep the last greeter's caption, and reStart would animate it
    // although it is no longer a child. Clearing comes before loading, so a missing picture leaves
    // the layer empty.
    caption_ = nullptr;
    Sprite* picture = XSprite::create(path);
    if (!picture) return false;
    picture->setPosition(middle);
    addChild(picture);
    return true;
}

void LoginBonusBackLayer::setBackImage(const std::string& fileName) {
    showPicture("login/" + fileName, Vec2(320, 568));
}

void LoginBonusBackLayer::setCaracter() {
    // The index runs from 0 to 6 and also picks the caption, so the order of kGreeters must match
    // the numbers of the login_txt pictures. Drawn 3 means "c2m_green.png", or "c2_green.png" once
    // unmasked, with "login_txt4.png".
    const int drawn = static_cast<int>(Chance::lrand48() % std::size(kGreeters));
    const Greeter& greeter = kGreeters[drawn];
    const bool isUnmasked = greeter.unmaskedPicture && HomeCharaSetting::isUnmasked();
    const std::string picture = isUnmasked ? greeter.unmaskedPicture : greeter.picture;
    if (!showPicture("image/character/green_silhouette/" + picture, Vec2(150, 500))) return;
    if (Sprite* medal = Sprite::createWithSpriteFrameName("login_medal.png")) {
        medal->setPosition(kGreetersHead);
        // Below the greeter's picture, which has z order 0.
        addChild(medal, -1);
    }

    caption_ = Sprite::createWithSpriteFrameName(formatText("login_txt%d.png", drawn + 1));
    if (!caption_) return;
    caption_->setPosition(200, 700);
    // Invisible until reStart fades it in.
    caption_->setOpacity(0);
    addChild(caption_);
}

void LoginBonusBackLayer::reStart() {
    // There is no caption behind a campaign's picture, nor when its frame was not found.
    if (!caption_) return;
    // One second of waiting, 0.3 to swell and appear, 0.4 to settle at normal size: 1.7 seconds in
    // all.
    auto* popUp = Spawn::create(ScaleTo::create(0.3f, 1.2f), FadeIn::create(0.3f));
    caption_->runAction(Sequence::create(DelayTime::create(1), popUp, ScaleTo::create(0.4f, 1)));
}
