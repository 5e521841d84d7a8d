/*
 * Fills the front of a topic card in a layout from its records. The sprite that getSprite finds
 * takes the frame from loadPicture and becomes the parent of the labels from addTexts, while
 * showMarks works on the layout's own icons. addTexts adds new labels at each call and removes
 * none, so call it once per card sprite.
 */
#include "game_ui/cards/card_face.h"

#include "animation/animation.h"
#include "data/sql_handler.h"
#include "engine/node/label.h"
#include "resource/cpk_manager.h"
#include "ui/draw_manager.h"
#include "ui/look.h"

using FlashMotion::NodeHandle;

namespace {

struct TextPlaces {
    float nameY;
    float captionY;
    float captionSize;
    float captionHeight;
    float lineHeight; // 0: the font's own
};
constexpr TextPlaces kDetailPlaces{365, 340, 18, 96, 32};
constexpr TextPlaces kGachaPlaces{360, 340, 16, 90, 0};

Label* addText(Sprite* card, const std::string& text, float size, Vec2 anchor, Vec2 place) {
    Label* label = DrawManager::getInstance()->createLabel(text, size, kWhite, TextHAlignment::LEFT, kFontFile);
    label->setAnchorPoint(anchor);
    label->setPosition(place);
    card->addChild(label);
    return label;
}

} // namespace

Sprite* CardFace::getSprite(NodeHandle holder) {
    const Node* node = holder->getCCNode("card_1");
    // The layout hangs the picture as the first child under "card_1"; without a child, or when
    // that child is no Sprite, the result is null.
    return node && node->getChildrenCount() ? dynamic_cast<Sprite*>(node->getChildren().front().get()) : nullptr;
}

SpriteFrame* CardFace::loadPicture(TopicCardInfo* card) {
    const Sprite* picture = card ? XSprite::create("image/card/" + card->getCardDetailImgFile()) : nullptr;
    return picture ? picture->getSpriteFrame() : nullptr;
}

void CardFace::addTexts(Sprite* cardSprite, TopicCardInfo* card, Lettering lettering) {
    if (!cardSprite || !card) return;
    const TextPlaces& places = lettering == kDetail ? kDetailPlaces : kGachaPlaces;
    addText(cardSprite, card->getName(), 22, Vec2(0.5f, 0), Vec2(267, places.nameY));
    // Hangs from its top left corner, so longer captions grow downwards, away from the name above.
    Label* caption = addText(cardSprite, card->getCaption(), places.captionSize, Vec2(0, 1), Vec2(75, places.captionY));
    caption->setDimensions(400, places.captionHeight);
    if (places.lineHeight > 0) caption->setLineHeight(places.lineHeight);
}

void CardFace::showMarks(NodeHandle holder, StoryInfo* story) {
    constexpr int kLongestText = 3;
    for (int length = 1; length <= kLongestText; ++length) {
        // Shows at most one icon: a volume of 2 lights "icon_txt_2" alone, and a volume outside 1
        // to 3, or no story, hides all three.
        holder->getNode("icon_txt_set")
            ->setVisible(formatText("icon_txt_%d", length), story && story->getTextVolume() == length);
    }
    holder->setVisible("icon_camera_v", story && story->getIsStill());
    holder->setVisible("icon_speak_v", story && story->getIsVoice());
}
