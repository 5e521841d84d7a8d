// Linked into every sanitized program, so that it behaves alike under ./check and started by hand.
extern "C" {

// The sanitizer guesses where a loaded library's thread-local storage lies. Now and then it guesses wrong, and
// the leak check crashes at the exit: it is told not to guess.
const char* __asan_default_options() { return "detect_stack_use_after_return=1:intercept_tls_get_addr=0"; }
const char* __ubsan_default_options() { return "print_stacktrace=1"; }
const char* __lsan_default_options() { return "print_suppressions=0"; }

// What drivers and system libraries keep until the process ends.
const char* __lsan_default_suppressions() { return "leak:libGLX_mesa\nleak:libgallium\nleak:libEGL\nleak:libdbus\n"; }
}
