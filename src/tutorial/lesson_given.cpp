/*
 * Passes the question on to the caravan manager and keeps nothing itself.
 */
#include "tutorial/lesson_given.h"

#include "manager/caravan/caravan_manager.h"

bool isLessonGiven(TUTORIAL_STEP step) { return CaravanManager::getInstance()->getIsTutorialStep(step); }
