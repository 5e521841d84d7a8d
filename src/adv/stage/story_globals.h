#pragma once

#include <string>

class Node;

// The plain functions that scripts call. A missing picture shows an alert.

Node* createWindow(const std::string& image, float unusedWidth, float unusedHeight); // null when it is missing
// A picture larger than the screen is centred. A missing one gives a grey layer with its name.
Node* createBackGround(const std::string& image);
Node* createImage(const std::string& image, float width, float height); // the size is that of its placeholder
Node* createLitImage(const std::string& image, int left, int right);    // colours of the light, as 0xRRGGBB
Node* createTitle(const std::string& unusedText);

int getPlatformType();
void setSheduleSpeed(float speed); // of all updates and actions, until the story stops
bool getIsTest();
void setIsTest(bool isTest);
// With all below it.
void nodeAllPause(Node* node);
void nodeAllResume(Node* node);
