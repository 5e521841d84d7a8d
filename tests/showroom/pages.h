#pragma once

// Pages over the running main screen, each with a way back.
namespace ShowroomPages {

void openList();
void openSettings(); // text entry, a command sheet and a slider

} // namespace ShowroomPages
