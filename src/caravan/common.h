#pragma once

#include "animation/animation.h"
#include "engine/engine.h"
#include "manager/caravan/balloon_manager.h"
#include "manager/caravan/caravan_manager.h"
#include "manager/stage.h"
#include "resource/audio_manager.h"
#include "resource/event_names.h"
#include "tutorial/lesson_given.h"
#include "ui/placing.h"
#include "ui/run_after.h"

#include <functional>
#include <string>

// What all of the caravan's layers do again and again. For source files only.
namespace Caravan {

inline constexpr float kScreenWidth = 640;
inline constexpr float kButtonDelay = 0.3f; // a button is seen to spring back before it acts

inline CaravanManager* caravan() { return CaravanManager::getInstance(); }
inline BalloonManager* balloons() { return BalloonManager::getInstance(); }
inline void playSe(AUDIO_SE_TYPE sound) { AudioManager::getInstance()->playSe(sound); }
inline void playBgm(AUDIO_BGM_TYPE music) { AudioManager::getInstance()->playBgm(music, false, 0); }
// From 0 to n - 1.
inline int drawBelow(int n) { return n > 0 ? static_cast<int>(Chance::arc4random() % n) : 0; }

// Where and how large things stand at the caravan's present size. Never null.
CaravanPlaceInfo* place();

// A label in front of the parent's pictures.
Label* addText(Node* parent, const std::string& text, float size, Color3B color, Vec2 anchor, Vec2 position);
// A finger that swipes to the right, again and again.
Sprite* createSwipeFinger(Vec2 start, float distance, float seconds, float easeRate);

// The document's upper left corner lies on the parent's. An actor without nodes when the document is missing.
FlashMotion::ActorPtr createActorIn(Node* parent, const std::string& document);

void playRemarkVoice(const std::string& voiceFile); // a remark may have none

// Goes on once the server has heard of what was collected, or after the delay when there is nothing to tell.
void reportAndGoOn(Node* node, float delay, std::function<void()> goOn, Node* loadingLayer = nullptr);

} // namespace Caravan
