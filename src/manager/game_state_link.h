#pragma once

// The managers take part in every reply from now on. Once, at launch.
void linkStateManagers();
// What they hold counts no more: each loads again at its next use.
void releaseStateManagers();
// Flags, counts and queues too, as if the program had just been started.
void resetStateManagers();
// This device belongs to another account now: what it knows of the player is given up.
void forgetPlayer();
