#pragma once

class Scene;

// What the story player has and no screen opens.
namespace StoryExhibits {
Scene* createPanel();   // starts any script
Scene* createToolkit(); // the comment bar, a polygon and an animation
}
