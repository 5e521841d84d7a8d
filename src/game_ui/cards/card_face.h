#pragma once

#include "animation/play/node_handle.h"

class Sprite;
class SpriteFrame;
class StoryInfo;
class TopicCardInfo;

// The front of a topic card in a layout: picture, name, caption and the marks of its story. `holder` is
// the node that has "card_1", "icon_txt_set", "icon_camera_v" and "icon_speak_v" as its children.
// What is missing (card, story, picture) is left out.
namespace CardFace {

enum Lettering { kDetail, kGacha }; // the gacha's caption is smaller

Sprite* getSprite(FlashMotion::NodeHandle holder); // null while the layout doesn't show it
SpriteFrame* loadPicture(TopicCardInfo* card);     // null when there is none
void addTexts(Sprite* cardSprite, TopicCardInfo* card, Lettering lettering);
void showMarks(FlashMotion::NodeHandle holder, StoryInfo* story); // length, still, voice

} // namespace CardFace
