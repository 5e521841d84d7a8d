#pragma once

// Whether the disk of the writable folder takes more than any download, or all that a login writes. Too little
// shows in odd places: a database that can't be opened looks like a new player's.
bool isRoomOnDisk();
