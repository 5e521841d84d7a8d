#pragma once

// Fills in how each screen is opened (ui/screens.h). Once, at launch.
void registerScreens();
