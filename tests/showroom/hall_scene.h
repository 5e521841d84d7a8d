#pragma once

class Scene;

// A main screen with a door to every piece of the shared UI: dialogs, popups, a list, text entry, a slider.
namespace HallScene {
Scene* createScene();
}
