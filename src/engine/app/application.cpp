/*
 * Remembers the Application made last and forgets it once that one is destroyed.
 */
#include "engine/app/application.h"

namespace {
Application* running = nullptr;
}

Application::Application() { running = this; }

Application::~Application() {
    if (running == this) running = nullptr;
}

Application* Application::getInstance() { return running; }
