#pragma once

class Node;

// A lesson names OK, the right button of this dialog: it takes no touch yet, but doesn't look locked.
void showOpen(Node* dialog);
