#include "bench/screens/stopwatch.h"

#include "bench/bench.h"
#include "engine/app/player_script.h"
#include "engine/engine.h"

#include <GLES3/gl3.h>
#include <sys/resource.h>
#include <unistd.h>

#include <cstdlib>
#include <fstream>

namespace {

std::string measured;

template <class Work>
double millisecondsOf(Work work) {
    return Bench::measure(1, work) / 1000;
}

// All of the process: the server inside it, the graphics driver and its textures too.
double residentMegabytes() {
    long allPages = 0, residentPages = 0;
    std::ifstream("/proc/self/statm") >> allPages >> residentPages;
    return residentPages * sysconf(_SC_PAGESIZE) / 1e6;
}

double peakMegabytes() {
    rusage usage;
    getrusage(RUSAGE_SELF, &usage);
    return usage.ru_maxrss * 1024 / 1e6;
}

std::ofstream& frames() {
    const char* path = std::getenv("BENCH_FRAMES");
    static std::ofstream file(path ? path : "frames.tsv", std::ios::app);
    return file;
}

} // namespace

void Stopwatch::addSteps() {
    PlayerScript::addStep("measure", [](PlayerScript::Step& step) {
        measured = step.rest;
        return true;
    });
}

void Stopwatch::runFrame(float dt, const PlayerScript& script) {
    Director* director = Director::getInstance();
    if (!director->isAnimating()) return;
    glEnable(GL_RASTERIZER_DISCARD); // the driver takes every call and every vertex, and fills no pixel
    static const Scene* before = nullptr;
    const bool wasFading = director->isInTransition();

    const double update = millisecondsOf([&] { director->runFrame(dt); });
    const double drawing = millisecondsOf([&] {
        director->drawFrame();
        director->getView()->swapBuffers();
    });
    glDisable(GL_RASTERIZER_DISCARD);
    glFinish(); // off screen a swap ends nothing: the driver would keep the draws of many frames, and their textures

    const Scene* scene = director->getRunningScene();
    const bool changesScene = std::exchange(before, scene) != scene || wasFading;
    frames() << script.getPlace() << '\t' << scene->describe() << '\t' << changesScene << '\t' << measured << '\t'
             << update << '\t' << drawing << '\t' << residentMegabytes() << '\t' << peakMegabytes()
             << std::endl; // at once: a script may end with a kill
}
