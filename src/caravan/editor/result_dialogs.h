#pragma once

#include "ui/layers/dialog.h"

#include <functional>

// What a confirmed layout brings. Null when the dialog can't be made.
namespace LayoutResult {

using Answered = std::function<void(Dialog::BUTTONTYPE)>;

// The visitors whom the placed tenants attract.
Dialog* createForTenants(bool asksToGoOn, Answered answered);
// The boosts of the level and the placed decorations.
Dialog* createForDecos(Answered answered);

} // namespace LayoutResult
