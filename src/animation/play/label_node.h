#pragma once

#include "animation/play/text_style.h"
#include "engine/node/label.h"

namespace FlashMotion {

// A text in the place of a layout's picture.
class LabelNode : public Node {
public:
    static LabelNode* create() { return createObject<LabelNode>(); }
    bool init() override;

    void setText(const std::string& text, const std::string& fontName, int fontSize, eAlign alignment);
    void setSystemText(const std::string& text, const stFontNumConfig& config);
    void updateTextPosision(eAlign alignment);
    // The same label with another text, between the node's own prefix and suffix.
    void changeText(const std::string& text);
    void setPrefix(const std::string& prefix) { prefix_ = prefix; }
    void setSuffix(const std::string& suffix) { suffix_ = suffix; }
    Label* getLabel() const { return label_; }

private:
    RefPtr<Label> label_;
    std::string prefix_;
    std::string suffix_;
};

} // namespace FlashMotion
