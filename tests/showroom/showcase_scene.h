#pragma once

class Scene;

// One screen with everything the engine draws and reacts to.
namespace ShowcaseScene {
Scene* createScene();
}
