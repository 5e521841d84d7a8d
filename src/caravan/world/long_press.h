#pragma once

#include "caravan/layout_mode.h"

class Node;

// A finger that rests on a tenant or a decoration opens the layout editor.
namespace LongPress {

void begin();
bool hasLastedLongEnough();
// Pauses the caravan and reports what was collected first.
void openEditor(Node* sender, LAYOUT_MODE mode, int tenantId, int decoId, int position);

} // namespace LongPress
