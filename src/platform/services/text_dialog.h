#pragma once

#include <functional>
#include <string>

// The phone's own dialog for typing a text. It lies above the scenes and takes only touches on itself.
struct TextDialogRequest {
    std::string title;
    std::string text;
    int inputMode = 0;
    int inputFlag = 4;  // 0 is a password: shown as stars
    int returnType = 1; // 0: several lines
    int maxLength = 0;  // characters; 0 is without limit
    bool resizeHeight = false;
    int minLines = 1; // the two that go with the switch
    int maxLines = 1;
};

using TextDialogAnswer = std::function<void(const std::string& text)>;

// Answers once, later, on the main thread: confirmed or cancelled. One request is pending at a time,
// a new one replaces it without an answer.
void showXEditTextDialog(const TextDialogRequest& request, TextDialogAnswer confirmed, TextDialogAnswer cancelled);
// No answer comes any more.
void withdrawXEditTextDialog();
bool isXEditTextDialogOpen();
// As if its button had been pressed.
void answerXEditTextDialog(bool confirmed);
