#pragma once

class Scene;

// The phone's services, each used the way the game's screens use it.
namespace Booths {

Scene* createSound();
Scene* createMovie();
Scene* createPages();
Scene* createTyping();
// These two are for a player who has logged in.
Scene* createStore();
Scene* createMoving();

} // namespace Booths
