/*
 * Keeps one engine label as its child and sets it against the node's own width. setText() fills a
 * config and goes through setSystemText(), which builds a new label on each call. changeText()
 * only swaps the string of the label that is there.
 */
#include "animation/play/label_node.h"

namespace FlashMotion {

bool LabelNode::init() {
    setCascadeOpacityEnabled(true);
    return Node::init();
}

void LabelNode::setText(const std::string& text, const std::string& fontName, int fontSize, eAlign alignment) {
    stFontNumConfig config;
    config.fontName = fontName;
    config.fontSize = fontSize;
    config.color = Color3B(255, 255, 255);
    config.alignment = alignment;
    config.shadowOffsetY = -2;
    setSystemText(text, config);
}

void LabelNode::setSystemText(const std::string& text, const stFontNumConfig& config) {
    if (label_) label_->removeFromParent();
    FontDefinition font;
    font.name = config.fontName;
    font.size = config.fontSize;
    font.color = config.color;
    font.alignment = config.alignment;
    font.verticalAlignment = TextVAlignment::BOTTOM;
    font.dimensions = config.dimensions;
    font.shadow = true;
    font.shadowOffset = Size(0, config.shadowOffsetY);
    font.shadowOpacity = 0.5f;

    label_ = Label::createWithFontDefinition(config.prefix + text + config.suffix, font);
    addChild(label_);
    updateTextPosision(config.alignment);
}

void LabelNode::changeText(const std::string& text) {
    if (label_) label_->setString(prefix_ + text + suffix_);
}

void LabelNode::updateTextPosision(eAlign alignment) {
    if (!label_) return;
    // One fraction both anchors and places the label: with a width of 200, CENTER puts its middle
    // at 100, and 1 puts its right edge at 200. The width is read now, so a later change of size
    // needs another call.
    const float part = alignment == eAlign::LEFT ? 0 : alignment == eAlign::CENTER ? 0.5f : 1;
    label_->setAnchorPoint({part, 0.5f});
    label_->setPosition(getContentSize().width * part, 0);
}

} // namespace FlashMotion
