/*
 * Hands out the one shared table, built on the first call.
 */
#include "ui/screens.h"

Screens& screens() {
    static Screens makers;
    return makers;
}
