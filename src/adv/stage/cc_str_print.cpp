/*
 * Splits a tagged text into plain letters and colour ranges, then hands the letters one by one to
 * a script's handler as labels. Parsing is done at once when a text is set; printing walks the
 * stored letters later, by time in `step` or in one go in `skipPrint`, both through `postLetter`.
 * Ranges count letters while the reading place counts bytes, so `postLetter` moves both on
 * together.
 */
#include "adv/stage/cc_str_print.h"

#include "adv/text/utf8.h"
#include "engine/base/boxes.h"
#include "engine/node/label.h"
#include "ui/look.h"

#include <cctype>

namespace {

constexpr float kFontSize = 28;

std::optional<Color3B> colorNamed(std::string_view name) {
    if (name == "r") return Color3B(206, 0, 0);
    if (name == "g") return Color3B(16, 144, 2);
    if (name == "b") return Color3B(0, 60, 231);
    return std::nullopt;
}

// Empty at the end of the text.
std::string_view takeLetter(std::string_view& text) {
    const std::string_view letter = firstUTF8Char(text);
    text.remove_prefix(letter.size());
    return letter;
}

void skipRestOfTag(std::string_view& text) {
    while (!text.empty() && takeLetter(text) != ">") {
    }
}

} // namespace

bool CCStrPrint::initWithSettingsColor(const std::string& text, float interval, const std::string& colorName) {
    // Only a name of one character is looked up, in either case; with any other the tags decide.
    if (colorName.size() == 1) defaultColor_ = colorNamed(std::string(1, std::tolower(uint8_t(colorName[0]))));
    return initWithSettings(text, interval);
}

bool CCStrPrint::initWithSettings(const std::string& text, float interval) {
    setNewString(text);
    interval_ = interval;
    return true;
}

void CCStrPrint::unregisterScriptHandler() {
    for (ScriptHandler* handler : {&onLetter_, &onNewLine_, &onNewPage_, &onWait_}) handler->reset();
}

// ---- tags -----------------------------------------------------------------------------------------

void CCStrPrint::setNewString(const std::string& text) {
    done_ = false;
    waited_ = 0;
    analyzeTags(text);
}

void CCStrPrint::analyzeTags(std::string_view text) {
    while (!text.empty()) {
        const std::string_view letter = takeLetter(text);
        if (letter != "<") appendLetter(letter);
        else if (!readTag(text)) return;
    }
}

// What follows a "<". False: the rest of the text is not used.
bool CCStrPrint::readTag(std::string_view& text) {
    std::string_view kind = takeLetter(text);
    while (kind == "w") kind = takeLetter(text);
    // Only looked at, not taken: `skipRestOfTag` still has to find the ">" that may stand here.
    const std::string_view next = firstUTF8Char(text);

    if (const auto color = colorNamed(kind)) {
        // The range stays empty and colours nothing until a closing tag sets its end:
        // `ab<r>cd</r>` gives 2 to 4.
        tags_.push_back({color, letterCount_, letterCount_});
    } else if (kind == "n") {
        if (next != "l" && next != "p") return false;
        tags_.push_back({std::nullopt, letterCount_, letterCount_});
    } else if (kind == "/") {
        if (colorNamed(next) && !tags_.empty()) tags_.back().end = letterCount_;
    } else {
        // No known tag, so both characters are printed as text and reading goes on behind them.
        appendLetter("<");
        appendLetter(kind);
        return true;
    }
    skipRestOfTag(text);
    return true;
}

void CCStrPrint::appendLetter(std::string_view letter) {
    letters_ += letter;
    // The empty letter after a "<" that ends the text must not count, or later ranges would shift.
    letterCount_ += !letter.empty();
}

Color3B CCStrPrint::colorAt(int index) const {
    Color3B color = kBlack;
    for (const Tag& tag : tags_) {
        if (tag.color && index >= tag.start && index < tag.end) color = *tag.color;
    }
    // A default colour outranks the tags.
    return defaultColor_.value_or(color);
}

// ---- printing -------------------------------------------------------------------------------------

void CCStrPrint::step(float seconds) {
    if (paused_ || done_ || skipping_) return;
    waited_ += seconds;
    // Catches up after a long frame: with an interval of 0.5 and 1.2 waited, two letters go out
    // and the remaining 0.2 is dropped. An interval of 0 prints everything at once.
    while (hasLettersLeft() && waited_ >= interval_) {
        postLetter();
        waited_ -= interval_;
        if (waited_ < interval_) waited_ = 0;
    }
}

bool CCStrPrint::skipPrint() {
    // Lifts an earlier pause, so a call after the handler has paused goes on from there.
    paused_ = false;
    skipping_ = true;
    while (hasLettersLeft() && !paused_) postLetter();
    waited_ = 0;
    return done_;
}

void CCStrPrint::postLetter() {
    const std::string letter(firstUTF8Char(std::string_view(letters_).substr(readOffset_)));
    readOffset_ += letter.size();
    Label* label = Label::createWithTTF(letter, kFontFile, kFontSize);
    label->setColor(colorAt(letterIndex_++));
    label->setAnchorPoint(Anchor::kTopLeft);
    onLetter_({IntBox::create(windowId_), label, BoolBox::create(false)});
    // Looked at after the handler, so letters it adds with `setNewString` keep the print going.
    done_ = !hasLettersLeft();
}
