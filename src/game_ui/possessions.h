#pragma once

#include "game_ui/screen_request.h"

// After a request whose answer was lost, only the server knows what the player has. This takes wallet, items,
// LOVE and RUVO over from it. The functions run only while the sender is there.
void fetchPossessions(Node* sender, std::function<void()> done,
                      std::function<void(const ScreenRequest::Failure&)> showFailure = ScreenRequest::showFailure);
