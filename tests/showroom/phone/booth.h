#pragma once

#include "engine/node/scene.h"
#include "ui/layers/base_layer.h"

#include <functional>
#include <string>

class Label;

// One of the phone's services on show: a heading, a board that tells what has happened, buttons below it.
class Booth : public BaseLayer {
public:
    template <class Screen>
    static Scene* createScene(const char* name) {
        return Scene::createWithScreen(createObject<Screen>(), name);
    }

protected:
    bool build(const std::string& heading, const std::string& firstWords);
    void addButton(const std::string& caption, std::function<void()> action); // two in a row
    // Above the board, which then moves down.
    void addExhibit(Node* exhibit);
    void say(const std::string& text);

private:
    Node* counter_ = nullptr; // the board and the buttons
    Node* friends_ = nullptr; // fill the room below them
    Label* words_ = nullptr;
};
