#pragma once

#include "engine/app/application.h"
#include "platform/media/media_context.h"

#include <memory>

// The game from its launch to its end.
class GameApp : public Application {
public:
    GameApp();
    ~GameApp() override;

    void initGLContextAttrs() override;
    bool applicationDidFinishLaunching() override;
    void applicationDidEnterBackground() override;
    void applicationWillEnterForeground() override;

private:
    std::unique_ptr<MediaContext> media_; // sound and movies
};
