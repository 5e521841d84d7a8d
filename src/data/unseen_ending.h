#pragma once

// From the start of an ending's story until its film has been seen the player's journey goes on, even if the server has
// heard of the story's end: whoever is interrupted comes back to the film. It is stored, and means only this player.
namespace UnseenEnding {

void begin();
void end();
bool isUnderWay();

} // namespace UnseenEnding
