#pragma once

#include "rules/tutorial_step.h"

// The part of the tutorial that teaches the letter. The visitor's page asks for each of its sub-steps, and
// the book's scene shows it.
namespace LetterLesson {

enum SubStep {
    kNotStarted = 0,
    kLetterButton = 2,
    kConfirmation = 3,
    kResult = 4,
    kFarewell = 5,
};

// Of the letter's two dialogs, in the scene.
inline constexpr int kDialogTag = 3;

void ask(SubStep subStep);

} // namespace LetterLesson
