/*
 * Keeps a draft of the player's progress that the arrows edit and the command boxes send. The
 * draft is separate from the user data, which changes only when a command has been answered.
 */
#pragma once

#include "app/base_scene.h"

#include <string>

// For developers: moves a test account through the game. Only a server in test mode takes its commands.
class SettingScene : public BaseScene {
public:
    static Scene* createScene();
    static SettingScene* create() { return createObject<SettingScene>(); }
    void onEnterTransitionDidFinish() override;

private:
    void addProgress();
    void addTutorialStep();
    void addCommands();
    Label* addText(const std::string& text, Vec2 lowerLeft);
    void addArrows(const std::string& name, float leftX, float y, std::function<void(int direction)> tapped);
    void addBox(const char* text, Vec2 middle, std::function<void()> tapped);

    void changeRoute(int direction);
    void changeChapter(int direction);
    void showProgress();
    void changeTutorialStep(int direction);

    // takeOver repeats the command's change in the local data; null if there is nothing to repeat.
    void sendCommand(const char* command, const std::string& param, std::function<void()> takeOver = nullptr);
    void addGems();
    void setProgress();
    void sendTutorialCommand(const char* command);
    void showLockEffect(int firstType);

    // Null until the scene has first been entered, which marks the page as not yet built.
    RefPtr<Node> page_;
    RefPtr<Menu> menu_;
    RefPtr<Label> progressLabel_, stepLabel_;
    // The route and chapter shown, not necessarily those the player is in.
    int routeId_ = 0;
    int chapterNo_ = 0;
    int tutorialStep_ = 0;
};
