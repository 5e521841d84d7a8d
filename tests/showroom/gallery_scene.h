#pragma once

class Scene;

// Layers that no screen creates, and shared ones in cases that no prepared account leads to: one piece at a time, for
// a player who has logged in. Scripts ask for a piece with `exhibit KIND ...`; the kinds stand in a table in the
// source. Below it the scene lists the events that the piece has sent.
namespace GalleryScene {

Scene* createScene();
void addScriptSteps();

} // namespace GalleryScene
