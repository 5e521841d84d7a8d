#pragma once

#include "engine/base/types.h"

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

class Node;

// Plays the game the way a player does: plain text, one step a line, `#` starts a comment.
// Step kinds are registered by the part that serves them:
//
//     PlayerScript::addStep("sound", [](PlayerScript::Step& step) { ... });
//
// A step is asked again every frame until it says it is done, or fails it.
class PlayerScript {
public:
    struct Step {
        std::vector<std::string> words; // without the kind itself
        std::string rest;               // the line after the kind, as written
        std::string folder;             // where pictures and recordings go
        double seconds = 0;             // game time since the step began
        int phase = 0;                  // for steps that take several frames: kept between the calls
        std::string failure;            // set it, and the script ends here

        std::string word(size_t index) const { return index < words.size() ? words[index] : ""; }
        double number(size_t index, double otherwise = 0) const;
        std::string option(const std::string& name) const; // "name=value" among the words
    };
    using StepFunction = std::function<bool(Step&)>; // true: done

    static void addStep(const std::string& kind, StepFunction function);
    // `expect KIND ... [SECONDS]`: asked every frame until it is so or the seconds have passed.
    static void addExpectation(const std::string& kind, std::function<bool(Step&)> isSo);
    // For steps that wait for any expectation, "KIND ... [SECONDS]". Fails the step when the seconds have passed.
    static bool isSo(const std::string& expectation, double usualSeconds, Step& step);
    // `open NAME`: a scene for what no screen shows yet.
    static void addTestScene(const std::string& name, std::function<void()> open);
    // Texts that are no labels, links in pages for instance: where such a text stands, if it does.
    using TextFinder = std::function<std::optional<Vec2>(const std::string& text)>;
    static void addTextFinder(TextFinder find);

    bool load(const std::string& file);
    void setShotsFolder(const std::string& folder);
    void update(double dt); // once a frame, before input is handed out
    bool isOver() const;
    bool hasPassed() const;
    std::string getPlace() const;          // file and line of the step that is being played
    const std::string& getFailure() const; // the line, what it wanted and what was on the screen instead

    // What a player sees: visible, and nothing a test would take for something else.
    static Node* findButton(const std::string& layerName, int n = 1);
    static Node* findText(const std::string& text);
    static std::string describeScreen();

    PlayerScript();
    ~PlayerScript();

private:
    struct Impl;
    std::unique_ptr<Impl> impl_;
};
