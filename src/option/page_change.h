#pragma once

#include <functional>

class Node;

// The pages of the options, the news and the inquiry come and go behind a short black.
constexpr float kPageChangeTime = 0.5f;

void openPage(Node* parent, Node* page, int zOrder, int tag, std::function<void()> whileBlack = nullptr);
// The options get their caption and their footer back, if the page was theirs.
void closePage(Node* page);
