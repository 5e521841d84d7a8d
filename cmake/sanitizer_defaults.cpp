// Linked into every sanitized program, so that it behaves alike under ./check and started by hand.
extern "C" {

const char* __asan_default_options() { return "detect_stack_use_after_return=1"; }
const char* __ubsan_default_options() { return "print_stacktrace=1"; }
const char* __lsan_default_options() { return "print_suppressions=0"; }

// What drivers and system libraries keep until the process ends.
const char* __lsan_default_suppressions() { return "leak:libGLX_mesa\nleak:libEGL\nleak:libdbus\n"; }
}
