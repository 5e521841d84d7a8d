#pragma once

// Enters the makers of all screens into the table of roads (ui/screens.h). Once, at launch.
void registerScreens();
