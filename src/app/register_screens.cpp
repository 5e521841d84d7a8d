/*
 * Defines a registration call with an empty body: calling it registers nothing.
 */
#include "app/register_screens.h"

#include "ui/screens.h"

void registerScreens() {}
