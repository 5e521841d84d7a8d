#pragma once

#include "resource/event.h"
#include "ui/enviroment_utils.h"
#include "ui/layers/overlays.h"

#include <functional>
#include <string>

// How the managers reach whatever screen is running, beside `dispatch`.
namespace Stage {

// The sub-code says what the dialog's button does; with `SubCode::kRetry` it runs `retry`.
void showError(const std::string& message, long subCode, std::function<void()> retry = nullptr);
void runSoon(std::function<void()> callback); // as an action of the scene
void remove(Node* layer);                     // may be null

// Replaces the running scene by one of `screens()`, through the usual fade.
template <class CreateScene, class... Arguments>
void open(const CreateScene& createScene, Arguments... arguments) {
    EnviromentUtils::replaceScene(createScene(arguments...));
}

} // namespace Stage
