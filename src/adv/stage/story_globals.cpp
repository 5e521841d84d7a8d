/*
 * Supplies scripts with pictures, the speed of the scheduler, a test flag and the pausing of whole
 * node trees. Pictures come from ADVSpriteManager as sprites. Where one can't be had, createWindow
 * passes the null on, while the other loaders build a coloured layer that shows the image's name.
 * The test flag is the one piece of state kept here, and it holds its value until a script sets it
 * again.
 */
#include "adv/stage/story_globals.h"

#include "adv/adv_sprite_manager.h"
#include "adv/stage/coord_system.h"
#include "adv/stage/lit_sprite.h"
#include "engine/engine.h"

namespace {

constexpr int kPlatformType = 2;
constexpr int kPlaceholderNameTag = 100;
constexpr float kFastestSpeed = 1000;
constexpr Color4B kMissingColor(150, 150, 200, 220);
constexpr float kMissingSide = 100;

bool isTestRun = false;

Node* createPlaceholder(const std::string& image, Color4B color, Size size, int nameTag) {
    ColorLayer* layer = ColorLayer::create(color, size.width, size.height);
    Label* name = Label::createWithSystemFont(image, "arial", 14);
    name->setPosition(size.width / 2, size.height / 2);
    layer->addChild(name, 0, nameTag);
    return layer;
}

// Each channel keeps only its low byte: 0x336699 gives 0x33, then 0x3366 cut to 0x66, then 0x99.
Color3B toColor(int code) { return Color3B(code >> 16, code >> 8, code); }

} // namespace

Node* createWindow(const std::string& image, float, float) { return ADVSpriteManager::create()->createSprite(image); }

Node* createBackGround(const std::string& image) {
    if (Sprite* picture = ADVSpriteManager::create()->createSprite(image)) {
        const Size size = picture->getContentSize(), screen = CoordSystem::getResolutionSize();
        // A picture of 400 by 600 on a screen of 320 by 568 is placed at (-40, 16).
        picture->setPosition(-(size.width - screen.width) / 2, (size.height - screen.height) / 2);
        return picture;
    }
    Node* placeholder = createPlaceholder(image, Color4B(220, 220, 220, 255), Size(320, 568), Node::kNoTag);
    placeholder->setPosition(0, CoordSystem::getUIOriginPosY());
    return placeholder;
}

Node* createImage(const std::string& image, float width, float height) {
    if (Sprite* picture = ADVSpriteManager::create()->createSprite(image)) return picture;
    return createPlaceholder(image, kMissingColor, Size(width, height), kPlaceholderNameTag);
}

Node* createLitImage(const std::string& image, int left, int right) {
    Sprite* picture = ADVSpriteManager::create()->createSprite(image);
    if (!picture) return createPlaceholder(image, kMissingColor, Size(kMissingSide, kMissingSide), kPlaceholderNameTag);
    // The loaded sprite only lends its frame; what the script gets is a new node.
    return LitSprite::create(picture->getSpriteFrame(), toColor(left), toColor(right));
}

Node* createTitle(const std::string&) { return ColorLayer::create(Color4B(0, 100, 0, 255)); }

int getPlatformType() { return kPlatformType; }

void setSheduleSpeed(float speed) {
    // A negative speed becomes 0, which halts scheduled time.
    Director::getInstance()->getScheduler()->setTimeScale(std::clamp(speed, 0.f, kFastestSpeed));
}

bool getIsTest() { return isTestRun; }

void setIsTest(bool isTest) { isTestRun = isTest; }

void nodeAllPause(Node* node) {
    node->pause();
    for (Node* child : node->getChildren()) nodeAllPause(child);
}

// Also resumes nodes that had been paused on their own before nodeAllPause.
void nodeAllResume(Node* node) {
    node->resume();
    for (Node* child : node->getChildren()) nodeAllResume(child);
}
