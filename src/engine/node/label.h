#pragma once

#include "engine/node/node.h"

#include <memory>
#include <optional>
#include <string>
#include <vector>

struct FontDefinition {
    std::string name;
    int size = 0;
    Color3B color;
    TextHAlignment alignment = TextHAlignment::LEFT;
    TextVAlignment verticalAlignment = TextVAlignment::TOP;
    Size dimensions;
    bool shadow = false;
    Size shadowOffset;
    float shadowBlur = 0;
    float shadowOpacity = 0;
};

// Text. Measures at once: size and line count are right after every setter. Glyphs show text colour
// times the node's colour; a letter's own colour replaces both and stays until the text changes.
class Label : public Node {
public:
    static Label* createWithTTF(const std::string& text, const std::string& font, float size, Size dimensions = Size(),
                                TextHAlignment alignment = TextHAlignment::LEFT,
                                TextVAlignment vertical = TextVAlignment::TOP);
    static Label* createWithSystemFont(const std::string& text, const std::string& font, float size,
                                       Size dimensions = Size(), TextHAlignment alignment = TextHAlignment::LEFT,
                                       TextVAlignment vertical = TextVAlignment::TOP);
    static Label* createWithBMFont(const std::string& file, const std::string& text,
                                   TextHAlignment alignment = TextHAlignment::LEFT, int maxLineWidth = 0);
    static Label* createWithFontDefinition(const std::string& text, const FontDefinition& definition);
    Label();
    ~Label() override;

    virtual void setString(const std::string& text);
    const std::string& getString() const;
    void setTextColor(Color4B color);
    void setFontSize(float size);
    float getFontSize() const;
    float getSystemFontSize() const { return getFontSize(); } // never 0
    void setHorizontalAlignment(TextHAlignment alignment);
    void setVerticalAlignment(TextVAlignment alignment);
    void setAlignment(TextHAlignment horizontal, TextVAlignment vertical);
    // Wraps at the width, between any two Japanese characters; 0 is free.
    void setDimensions(float width, float height);
    Size getDimensions() const;
    void setWidth(float width) { setDimensions(width, getDimensions().height); }
    void setLineHeight(float height);
    float getLineHeight() const; // 1.2 times the font size until set
    int getStringNumLines() const;
    void enableOutline(Color4B color, int width);
    void enableShadow(Color4B color = Color4B(0, 0, 0, 255), Size offset = Size(2, -2), int blur = 0);

    // A letter by its place among the text's characters, spaces and line feeds included; null where
    // nothing was drawn.
    class Letter {
    public:
        virtual ~Letter() = default;
        virtual void setColor(Color3B color) = 0;
        virtual Vec2 getPosition() const = 0; // its middle, in the label's space
    };
    Letter* getLetter(int index);

    // What a text will measure, in agreement with the labels.
    static Size measure(const std::string& text, const std::string& font, float size, Size dimensions = Size());

    bool hasBlendFunc() const override { return true; }
    void setBlendFunc(BlendFunc blend) override;
    BlendFunc getBlendFunc() const override;
    void draw() override;

private:
    struct Impl;
    std::unique_ptr<Impl> impl_;
};
