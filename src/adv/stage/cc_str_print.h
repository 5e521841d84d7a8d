#pragma once

#include "adv/script/script_handler.h"
#include "engine/action/action.h"

#include <optional>
#include <string>
#include <vector>

// Prints a text letter by letter: each goes as a label to a script's handler, which places it.
// `<r>`, `<g>` or `<b>` ... `</r>` colour letters; `<nl>` and `<np>` are swallowed.
class CCStrPrint : public ActionInstant {
public:
    // The name and the mode change nothing. A colour name, "r", "g" or "b", holds for every letter.
    static CCStrPrint* create(const std::string& text, const std::string& name, int mode, float interval,
                              const std::string& colorName = "") {
        return createObject<CCStrPrint>(text, interval, colorName);
    }
    bool init(const std::string& text, float interval, const std::string& colorName) {
        return colorName.empty() ? initWithSettings(text, interval) : initWithSettingsColor(text, interval, colorName);
    }
    bool initWithSettings(const std::string& text, float interval);
    bool initWithSettingsColor(const std::string& text, float interval, const std::string& colorName);

    void setNewString(const std::string& text); // printed after the letters it has
    void step(float seconds) override;
    // All that is left, unless the handler pauses it; from then on only this prints. Answers `isDone`.
    bool skipPrint();
    bool isDone() const override { return done_; } // never for an empty text
    void setPause(bool paused) { paused_ = paused; }
    void setWindowID(int windowId) { windowId_ = windowId; }
    void changeStrPos(int) {}

    // Called with the window id, the letter's label and false.
    void registerStrPrintHandler(int handler) { onLetter_.reset(handler); }
    // These are only kept.
    void registerNewLineHandler(int handler) { onNewLine_.reset(handler); }
    void registerNewPageHandler(int handler) { onNewPage_.reset(handler); }
    void registerWaitHandler(int handler) { onWait_.reset(handler); }
    void unregisterScriptHandler(); // all four

private:
    // The letters from `start` up to, but without, `end`. A line or page mark has no colour.
    struct Tag {
        std::optional<Color3B> color;
        int start = 0;
        int end = 0;
    };

    void analyzeTags(std::string_view text);
    bool readTag(std::string_view& text);
    void appendLetter(std::string_view letter);
    bool hasLettersLeft() const { return readOffset_ < letters_.size(); }
    void postLetter();
    Color3B colorAt(int index) const;

    std::vector<Tag> tags_;
    std::string letters_; // without tags
    int letterCount_ = 0;
    size_t readOffset_ = 0; // in bytes
    int letterIndex_ = 0;
    std::optional<Color3B> defaultColor_;
    float interval_ = 0.5f;
    float waited_ = 0;
    int windowId_ = 0;
    ScriptHandler onLetter_, onNewLine_, onNewPage_, onWait_;
    bool done_ = false;
    bool paused_ = false;
    bool skipping_ = false;
};
