/*
 * Draws a small animated visitor from a motion document and a picture sheet. `getFiles` derives
 * both from one file name, `loadFigure` makes the actor, and the `playAnimation` methods run its
 * motions. A visitor that comes as a bare sheet borrows the shared skeleton, whose bones must be
 * given their pictures again after each start of a motion. `motionIndex_` is shared by the methods
 * that choose a motion by number, at random or by a step.
 */
#include "game_ui/visitor_icon.h"

#include "animation/animation.h"
#include "engine/base/clock.h"
#include "engine/base/log.h"
#include "engine/node/fading_node.h"
#include "resource/cpk_manager.h"
#include "resource/event_names.h"
#include "ui/look.h"

#include <cstdlib>

using FlashMotion::NodeHandle;

namespace {

const std::string kFolder = "image/caravan/minichara/";
constexpr const char* kSkeleton = "ruvo_vn_1000.xml";
constexpr const char* kMotions[] = {"stand", "walk", "walk2", "walk3"};
constexpr const char* kBodyParts[] = {"a1", "a2", "h1", "h2", "b", "f1", "f2", "g", "h3"};
const Size kSize(200, 225);
constexpr size_t kNumberDigits = 4; // a visitor's, before the dot

} // namespace

std::string VisitorIcon::getVisitorFile(int visitorId) { return formatText(FileNames::kVisitor, visitorId); }

VisitorIcon::Files VisitorIcon::getFiles(const std::string& file, bool unique) {
    if (unique) { // "ruvo_vu_04_011.xml" is drawn from "ruvo_vu_11.plist"
        constexpr size_t kLookAt = 12, kLookDigits = 2;
        // A name too short to hold the digits gives two empty paths, for which `loadFigure` makes
        // an empty actor.
        if (file.size() < kLookAt + kLookDigits) return {};
        return {kFolder + "ruvo_vu_" + file.substr(kLookAt, kLookDigits) + ".plist", kFolder + file};
    }
    const std::string stem = file.substr(0, file.find('.'));
    if (stem.size() < kNumberDigits) return {};
    const std::string sheet = stem + ".plist";
    // "ruvo_vn_0042.plist" is its own sheet and takes the shared skeleton; "ruvo_vn_0042.xml" uses
    // the same sheet but is itself the document.
    return {kFolder + sheet, kFolder + (file == sheet ? kSkeleton : file)};
}

VisitorIcon::VisitorIcon() { CpkManager::getInstance()->loadCpk("caravan/minichara"); }

VisitorIcon::~VisitorIcon() {
    if (actor_) actor_->setEndCallback(nullptr);
}

bool VisitorIcon::init(const std::string& file, bool unique, bool paused) {
    if (!Sprite::init()) return false;
    unique_ = unique;
    // Every index into `kMotions` must stay below this count; `kWalk3` is open to unique figures
    // only.
    motionCount_ = unique ? kWalk3 + 1 : kWalk2 + 1;
    setContentSize(kSize);
    setCascadeOpacityEnabled(true);
    loadFigure(file);
    playAnimation(kMotions[kStand]);
    if (paused) pauseAnimation();
    return true;
}

void VisitorIcon::loadFigure(const std::string& file) {
    const auto [sheet, document] = getFiles(file, unique_);
    skinned_ = !unique_ && sheet == kFolder + file;
    // Reading stops at the dot, so "0042.plist" gives 42, and `wear` fills it up to four digits
    // again. `getFiles` has already turned away stems shorter than that.
    if (skinned_) visitorNumber_ = std::atoi(file.substr(file.find('.') - kNumberDigits).c_str());

    Node* holder = FadingNode::create();
    holder->setContentSize(kSize);
    holder->setAnchorPoint(Anchor::kMiddle);
    holder->setPosition(100, 112);
    addChild(holder);

    auto* actors = FlashMotion::getActorManager();
    if (!sheet.empty()) {
        shadowSheet_.emplace(kFolder + "minichara_common.plist");
        sheet_.emplace(sheet);
        actors->loadFile(document);
        // Switched off for this one actor and back on at once, since the setting belongs to the
        // manager and not to the figure.
        actors->changeOrigin(false);
        actor_ = actors->createActor(document, holder, true);
        actors->changeOrigin(true);
    }
    // The other methods use `actor_` without a check, so a figure that cannot be loaded still gets
    // an empty one.
    if (!actor_) actor_ = actors->createEmptyActor(holder);
    actor_->setIsAutoCacheDelete(true);
}

// ---- motions ------------------------------------------------------------------------------------------

void VisitorIcon::playAnimation(const std::string& motion) {
    // The pause is noted before the motion starts and restored after dressing, so a paused icon
    // shows the new motion standing still.
    const bool paused = actor_->isPause();
    actor_->play(motion);
    if (skinned_) dress();
    if (paused) pauseAnimation();
}

void VisitorIcon::playAnimation(const std::string& motion, std::function<void(Ref*)> onEnd) {
    actor_->setEndCallback(std::move(onEnd));
    playAnimation(motion);
}

void VisitorIcon::playAnimation(int index) {
    // Needed first, because starting a motion keeps a pause. An index out of range leaves the
    // choice as it was, and the current motion starts again.
    resumeAnimation();
    if (index >= 0 && index < motionCount_) motionIndex_ = index;
    loopCurrentMotion();
}

int VisitorIcon::playRandomAnimation() {
    motionIndex_ = Chance::below(motionCount_);
    loopCurrentMotion();
    return motionIndex_;
}

void VisitorIcon::loopCurrentMotion() {
    playAnimation(kMotions[motionIndex_]);
    actor_->getFLNode()->setLoop(true);
}

std::string VisitorIcon::getMotionName(int delta) {
    // Moves the choice without playing it. The remainder of a negative number is negative in C++,
    // hence the added count: from 0 with -1 and four motions, -1 + 4 gives 3.
    motionIndex_ = ((motionIndex_ + delta) % motionCount_ + motionCount_) % motionCount_;
    return kMotions[motionIndex_];
}

void VisitorIcon::showShadow(bool show) { actor_->getNode("s")->setVisible(show); }
void VisitorIcon::pauseAnimation() { actor_->pause(true); }
void VisitorIcon::resumeAnimation() { actor_->pause(false); }

// ---- the shared skeleton: every motion makes its bones anew, and bare ---------------------------------

void VisitorIcon::dress() {
    for (const char* part : kBodyParts) {
        for (const auto& bone : actor_->getNode(part)->getChildren()) wear(bone->getCCNode(), part);
    }
    dressEyes();
}

// Eyes need their own walk, since here the picture depends on the name of the child and not on the
// part alone.
void VisitorIcon::dressEyes() {
    const char* blink = nullptr;
    for (const auto& lid : actor_->getNode("eye")->getChildren()) {
        if (lid->getName() == "es") wear(lid->getCCNode(), "es");
        if (lid->getName() == "1") blink = "en";
        if (lid->getName() == "2") blink = "ez";
        if (!blink) return;
        for (const auto& slot : lid->getChildren()) {
            if (slot->getCCNode()) wear(lid->getCCNode(), blink);
        }
    }
}

void VisitorIcon::wear(Node* bone, const char* part) const {
    if (!bone) return;
    Sprite* picture = Sprite::createWithSpriteFrameName(formatText("%04d_%s.png", visitorNumber_, part));
    // A sheet need not hold every part: one without a picture is left bare.
    if (!picture) return;
    picture->setAnchorPoint(Anchor::kBottomLeft);
    bone->addChild(picture);
    // Lets the added picture fade together with its bone.
    bone->setCascadeOpacityEnabled(true);
}
