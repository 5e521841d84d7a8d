#pragma once

// The managers take part in every reply from now on. Once, at launch.
void linkStateManagers();
// What they hold counts no more: each loads again at its next use.
void releaseStateManagers();
