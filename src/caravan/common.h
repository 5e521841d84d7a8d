#pragma once

#include "animation/animation.h"
#include "engine/engine.h"
#include "manager/caravan/balloon_manager.h"
#include "manager/caravan/caravan_manager.h"
#include "manager/stage.h"
#include "resource/audio_manager.h"
#include "resource/event_names.h"
#include "ui/look.h"

#include <functional>
#include <string>

// What all of the caravan's layers do again and again. For source files only.
namespace Caravan {

inline constexpr Color3B kWhite{255, 255, 255};
inline constexpr Color3B kBlack{0, 0, 0};
inline constexpr Color3B kWarningColor{247, 49, 112};
inline constexpr Color3B kListColor{133, 82, 186};
inline constexpr Color3B kCaptionColor{190, 179, 194};

inline const Vec2 kBottomLeft{0, 0}, kBottom{0.5f, 0}, kBottomRight{1, 0};
inline const Vec2 kMiddle{0.5f, 0.5f}, kTopLeft{0, 1}, kTop{0.5f, 1};

inline constexpr float kScreenWidth = 640;
inline constexpr float kButtonDelay = 0.3f; // a button is seen to spring back before it acts

inline CaravanManager* caravan() { return CaravanManager::getInstance(); }
inline BalloonManager* balloons() { return BalloonManager::getInstance(); }
inline bool isDone(TUTORIAL_STEP step) { return caravan()->getIsTutorialStep(step); }
inline void playSe(AUDIO_SE_TYPE sound) { AudioManager::getInstance()->playSe(sound); }
inline void playBgm(AUDIO_BGM_TYPE music) { AudioManager::getInstance()->playBgm(music, false, 0); }
// From 0 to n - 1.
inline int drawBelow(int n) { return n > 0 ? static_cast<int>(Chance::arc4random() % n) : 0; }

// What an event carries, when that is a number, a text or a truth.
inline const Value& valueIn(const EventCustom* event) {
    return event->getUserData() ? *static_cast<const Value*>(event->getUserData()) : Value::kNull;
}

// Where and how large things stand at the caravan's present size. Never null.
CaravanPlaceInfo* place();

// As an action of the node: it waits while the node is paused, and goes with it.
void after(Node* node, float seconds, std::function<void()> function);

// Aligned to the side on which the anchor lies. Without a parent the label is made all the same.
Label* addText(Node* parent, const std::string& text, float size, Color3B color, Vec2 anchor, Vec2 position);
// An empty sprite when the frame is missing.
Sprite* createPicture(const std::string& frameName);
// A finger that swipes to the right, again and again.
Sprite* createSwipeFinger(Vec2 start, float distance, float seconds, float easeRate);

// The document's upper left corner lies on the parent's. An actor without nodes when the document is missing.
FlashMotion::ActorPtr createActorIn(Node* parent, const std::string& document);

void playRemarkVoice(const std::string& voiceFile); // a remark may have none

// Goes on once the server has heard of what was collected, or after the delay when there is nothing to tell.
void reportAndGoOn(Node* node, float delay, std::function<void()> goOn, Node* loadingLayer = nullptr);

} // namespace Caravan
