#pragma once

// Script steps around the home.
//
//     skip greetings      takes the stamps and the notices away as they come, until the home can be touched
//     expect opened URL   the last address that was handed to the browser contains it
//     expect copied       the clipboard holds a text that stands on the screen
namespace HomeSteps {
void add();
}
