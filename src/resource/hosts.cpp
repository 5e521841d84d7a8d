/*
 * Holds the one `Hosts`, built empty at the first call.
 */
#include "resource/hosts.h"

Hosts& hosts() {
    static Hosts all;
    return all;
}
