#pragma once

// Scenes for what no screen shows yet. A player script enters one with `open NAME`.
namespace Showroom {

void addScenes();

} // namespace Showroom
