#pragma once

// The game as the program sees it. Lives from the start of the process to its end.
class Application {
public:
    Application();
    virtual ~Application();
    static Application* getInstance();

    // Asked first, before any view exists.
    virtual void initGLContextAttrs() {}
    // False: no view or context, the program ends.
    virtual bool applicationDidFinishLaunching() = 0;
    virtual void applicationDidEnterBackground() {}
    virtual void applicationWillEnterForeground() {}
};
