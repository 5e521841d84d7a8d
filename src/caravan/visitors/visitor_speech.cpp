// What a visitor says, and where there is room for it: words hide neither a face nor other words.

#include "caravan/common.h"
#include "caravan/visitors/visitor.h"
#include "manager/ruvo_manager.h"

#include <algorithm>
#include <cmath>

using namespace Caravan;

namespace {

constexpr float kSpeechHeight = 36; // without the tail
// The label is placed this much above the bubble's middle, and getSpeech() adds the same amount to
// get the rectangle of the words.
constexpr float kAboveMiddle = 5;   // of the bubble: the tail is below
constexpr float kBesideTail = 26;   // so much of the words stays on both sides of it
constexpr float kBubbleY = 150, kBubbleRise = 50;
constexpr int kTailTag = 1;

// As wide as its words.
Node* createBubble(const std::string& words) {
    constexpr float kMargin = 17, kHeight = 60, kTailY = 11;
    Node* bubble = NineSliceSprite::createWithSpriteFrameName("icon_chat_s2.png", Rect(20, 24, 260, 2));
    if (!bubble) return nullptr;
    bubble->setName("bubble");
    bubble->setAnchorPoint(Anchor::kMiddle);
    Label* label = addText(bubble, words, 18, kBlack, Anchor::kMiddle, {});
    label->setLineHeight(24);
    // The minimum of 104 leaves the tail some play under short words: a label 60 wide would give
    // 94 and gets 104, one 100 wide gives 134.
    const float width = std::max(4 * kBesideTail, label->getContentSize().width + 2 * kMargin);
    bubble->setContentSize(Size(width, kHeight));
    label->setPosition(width / 2, kHeight / 2 + kAboveMiddle);
    Sprite* tail = makeSprite("icon_chat_tail.png");
    tail->setPosition(width / 2, kTailY);
    bubble->addChild(tail, 0, kTailTag);
    return bubble;
}

// All that it covers on its way.
Rect sweep(const Rect& rect, Vec2 way) {
    // A rectangle from x = 100 to 150 that moves by -30 covers 70 to 150: the left edge moves and
    // the width grows to 80.
    return Rect(rect.minX() + std::min(way.x, 0.f), rect.minY() + std::min(way.y, 0.f),
                rect.size.width + std::abs(way.x), rect.size.height + std::abs(way.y));
}

// Global z 0 is the ordinary drawing order, so a bubble raised to 0 does not count as raised.
bool isRaised(const Node* bubble) { return bubble->getGlobalZOrder() != 0; }

float limit(float way, float longest) { return std::clamp(way, -std::abs(longest), std::abs(longest)); }

} // namespace

void CaravanVisitor::say(int seconds, RemarkTimingType timing) { runAction(createTalkAction(seconds, timing, false)); }

FiniteTimeAction* CaravanVisitor::createTalkAction(int seconds, RemarkTimingType timing, bool raise) {
    constexpr float kRoomForBubble = 90;
    // Taking the old bubble away also clears Talking_. If Talking_ is still set below, a line has
    // been prepared whose bubble is not there yet, and that one goes first.
    if (getChildByTag(kBubbleTag)) removeBubble();
    RemarkInfo* line = RuvoManager::getInstance()->getRemarkInfo(getRemarkId(), timing);
    const bool atTheEdge = getPositionX() < kRoomForBubble || getPositionX() > kScreenWidth - kRoomForBubble;
    // An empty delay instead of null, so that the caller can run it or put it into a sequence
    // without a check.
    if (Talking_ || !line || atTheEdge) return DelayTime::create(0);
    return createTalkAction(seconds, line, raise);
}

// Talking_ is set as soon as the action is made, not when it runs, so that no second remark is
// prepared in between. The caller therefore has to run the action. The captured RefPtr keeps the
// line alive until then.
FiniteTimeAction* CaravanVisitor::createTalkAction(int seconds, RemarkInfo* line, bool raise) {
    removeBubble();
    Talking_ = true;
    return CallFunc::create([=, this, line = RefPtr(line)] { showBubble(seconds, line, raise); });
}

void CaravanVisitor::showBubble(int seconds, const RemarkInfo* line, bool raise) {
    removeChildByTag(kBubbleTag);
    Node* bubble = createBubble(line->getMessage());
    if (!bubble) return removeBubble();
    // Cancels the scale of the characters in this place, so that words are equally large
    // everywhere and their width can be used in street units.
    bubble->setScale(1 / place()->getCharaScale());
    bubble->setPositionY(kBubbleY);
    addChild(bubble, 0, kBubbleTag);
    // Has to come before the search for room, since isRaised() decides below what happens when
    // there is none.
    if (raise) changeChatGlobalZOrder(ChatGlobalZOrder_);

    const auto room = findRoomToSpeak(bubble->getContentSize().width, seconds);
    speechAside_ = room.value_or(0);
    // A raised bubble is shown in any case, straight above the speaker, and the words that it
    // would cover give way.
    if (!room && isRaised(bubble)) silenceOthersIn(getSpeech());
    bubble->setVisible(room || isRaised(bubble)); // in a crowd not everybody is heard, but each ends his sentence
    keepBubbleInPlace();
    if (bubble->isVisible()) playRemarkVoice(line->getRemarkVoiceFile());

    // At most 4 to 7 seconds: with seconds = 10 the draw decides, with seconds = 3 it is always 3.
    const float shown = std::min<long>(seconds, 4 + Chance::lrand48() % 4);
    bubble->runAction(JumpBy::create(0.5f, Vec2(0, kBubbleRise), kBubbleRise, 1));
    // The timer belongs to the bubble, so it goes with it and cannot take away a later one.
    runAfter(bubble, shown, [this] { removeBubble(); });
}

void CaravanVisitor::removeBubble() {
    removeChildByTag(kBubbleTag);
    Talking_ = false;
}

void CaravanVisitor::changeChatGlobalZOrder(int z) {
    // Remembered even without a bubble, for the next one that is raised.
    ChatGlobalZOrder_ = z;
    Node* bubble = getChildByTag(kBubbleTag);
    if (!bubble) return;
    bubble->setGlobalZOrder(z);
    // Children do not inherit the global z; label and tail would stay behind without this.
    for (const auto& child : bubble->getChildren()) child->setGlobalZOrder(z);
}

// ---- room for words, in the street's space --------------------------------------------------------------------------

std::vector<CaravanVisitor*> CaravanVisitor::getOthers() const {
    std::vector<CaravanVisitor*> others;
    if (!getParent()) return others;
    for (const auto& child : getParent()->getChildren()) {
        auto* visitor = dynamic_cast<CaravanVisitor*>(child.get());
        if (visitor && visitor != this) others.push_back(visitor);
    }
    return others;
}

// Speeds are per frame, and nobody is taken to walk beyond his target: speed 2 for 4 seconds makes
// 240, but with 150 left to go it is 150.
Vec2 CaravanVisitor::getWayIn(float seconds) const {
    constexpr float kFramesPerSecond = 30;
    const float frames = seconds * kFramesPerSecond;
    return Vec2(limit(getSpeedX() * frames, getPosX() - getPositionX()),
                limit(getSpeedY() * frames, getPosY() - getPositionY()));
}

Rect CaravanVisitor::getFace() const {
    constexpr float kFaceWidth = 84, kFaceHeight = 74;
    const float scale = place()->getCharaScale();
    return Rect(getPositionX() - kFaceWidth / 2 * scale, getPositionY() - kFaceHeight / 2 * scale, kFaceWidth * scale,
                kFaceHeight * scale);
}

// Where the words stand once the bubble has risen. They are kept on the screen: a speaker at x =
// 100 with a width of 240 would start at -20 and is moved to 0, so the real offset may differ from
// aside.
Rect CaravanVisitor::getSpeech(float width, float aside) const {
    constexpr float kAboveSpeaker = kBubbleY + kBubbleRise - kHeight / 2;
    const float left = std::clamp(getPositionX() + aside - width / 2, 0.f, kScreenWidth - width);
    const float middle = getPositionY() + kAboveSpeaker * place()->getCharaScale() + kAboveMiddle;
    return Rect(left, middle - kSpeechHeight / 2, width, kSpeechHeight);
}

Rect CaravanVisitor::getSpeech() const {
    // Needs a bubble; ask isHeard() first or call it just after one was added.
    return getSpeech(getChildByTag(kBubbleTag)->getContentSize().width, speechAside_);
}

bool CaravanVisitor::isHeard() const {
    const Node* bubble = getChildByTag(kBubbleTag);
    return bubble && bubble->isVisible();
}

// Tests the whole way of the words against the whole way of each neighbour's face and audible
// words. With seconds = 0 it tests only the present moment, without the hop.
bool CaravanVisitor::isRoomFor(const Rect& speech, float seconds) const {
    const Rect all = sweep(speech, getWayIn(seconds));
    const float hop = seconds > 0 ? kBubbleRise * place()->getCharaScale() : 0; // new words jump into their place
    const Rect withHop(all.minX(), all.minY() - hop, all.size.width, all.size.height + 2 * hop);
    return std::ranges::none_of(getOthers(), [&](const CaravanVisitor* other) {
        const Vec2 way = other->getWayIn(seconds);
        if (all.intersects(sweep(other->getFace(), way))) return true;
        return other->isHeard() && withHop.intersects(sweep(other->getSpeech(), way));
    });
}

// As near over the speaker as can be.
std::optional<float> CaravanVisitor::findRoomToSpeak(float width, float seconds) const {
    constexpr float kStep = 8;
    // Tries the right and then the left side at growing distance, so the first fit is the nearest.
    // The tail keeps 26 of the words on either side: a width of 134 allows offsets up to 41, so 40
    // is the last one tried.
    for (float aside = 0; aside <= width / 2 - kBesideTail; aside += kStep) {
        for (const float side : {aside, -aside}) {
            if (isRoomFor(getSpeech(width, side), seconds)) return side;
        }
    }
    return std::nullopt;
}

void CaravanVisitor::silenceOthersIn(const Rect& speech) const {
    for (CaravanVisitor* other : getOthers()) {
        if (other->isHeard() && speech.intersects(other->getSpeech())) other->silence();
    }
}

// Hidden and not removed: the bubble's timer still runs out and ends Talking_ as usual.
void CaravanVisitor::silence() { getChildByTag(kBubbleTag)->setVisible(false); }

// Speaker and neighbours may walk on.
void CaravanVisitor::keepBubbleInPlace() {
    // Hidden words are never shown again here, so a bubble does not flicker as people pass.
    if (!isHeard()) return;
    Node* bubble = getChildByTag(kBubbleTag);
    const Rect speech = getSpeech();
    const float tailX = getPositionX() - speech.minX();
    // Half the usual margin will do once the words are up, so a small shift at the screen's edge
    // does not silence them.
    const bool tailReaches = tailX > kBesideTail / 2 && tailX < speech.size.width - kBesideTail / 2;
    if (!isRaised(bubble) && !(tailReaches && isRoomFor(speech, 0))) return silence();
    // Taken from the rectangle and not from speechAside_, because getSpeech() may have pushed the
    // words back onto the screen.
    const float aside = speech.minX() + speech.size.width / 2 - getPositionX();
    // The offset is in street units and the bubble's scale turns it into the visitor's own; the
    // tail below needs no such factor.
    bubble->setPositionX(kWidth / 2 + aside * bubble->getScale());
    bubble->getChildByTag(kTailTag)->setPositionX(tailX);
}
