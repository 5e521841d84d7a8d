/*
 * Finds what stays behind after a part of the game was visited, by comparing two counts of nodes,
 * listeners, textures and sprite frame uses. The first step stores its count in `remembered` and
 * the expectation "same" compares a fresh one with it, so a script has to count first. A separate
 * expectation tells whether a layer still blocks touches.
 */
#include "program/steps/leftovers.h"

#include "engine/app/player_script.h"
#include "engine/base/census.h"
#include "engine/engine.h"
#include "resource/sprite_frame_cache_manager.h"
#include "ui/layers/overlays.h"

#include <algorithm>
#include <map>

namespace {

using Counts = std::map<std::string, int>;

constexpr double kSettlingTime = 2.5; // sparks of the last touch, a layer that is still leaving
Counts remembered;

Counts count() {
    Director::getInstance()->getTextureCache()->removeUnusedTextures(); // kept for the next use, not lost
    Counts counts = SpriteFrameCacheManager::getInstance()->getUses();
    counts["nodes"] = Census::nodes;
    counts["listeners"] = Census::listeners;
    counts["textures"] = Census::textures;
    return counts;
}

std::string describeChange(Counts before, Counts now) {
    // Names that are new since the first count are set to 0 there, so they are reported too:
    // "nodes: 12, not 10; ".
    for (const auto& [name, number] : now) before.try_emplace(name);
    std::string change;
    for (const auto& [name, number] : before) {
        if (now[name] != number) change += formatText("%s: %d, not %d; ", name.c_str(), now[name], number);
    }
    return change;
}

bool rememberCount(PlayerScript::Step& step) {
    // Each call overwrites the last, so the count that remains is the one taken after the settling
    // time.
    remembered = count();
    return step.seconds >= kSettlingTime;
}

bool isSameCount(PlayerScript::Step& step) {
    const std::string change = describeChange(remembered, count());
    if (step.seconds >= kSettlingTime) step.failure = change;
    return change.empty();
}

bool holdsBlocker(const Node* node) {
    if (dynamic_cast<const ModalLayer*>(node) || dynamic_cast<const ShadeLayer*>(node) ||
        dynamic_cast<const LoadingLayer*>(node))
        return true;
    // Searches the whole tree below the node, which must not be null.
    return std::ranges::any_of(node->getChildren(), holdsBlocker);
}

bool isTouchable(PlayerScript::Step&) {
    const Director* director = Director::getInstance();
    return !director->isInTransition() && !holdsBlocker(director->getRunningScene());
}

} // namespace

void addLeftoverSteps() {
    PlayerScript::addStep("count", rememberCount);
    PlayerScript::addExpectation("same", isSameCount);
    PlayerScript::addExpectation("touchable", isTouchable);
}
