#pragma once

// Timeline documents on stage, in one include.
//
//     getActorManager()->loadFile("image/ui/Common/DialogYesNo.xml");
//     auto actor = getActorManager()->createActor("image/ui/Common/DialogYesNo.xml", this, true);
//     actor->play("main");
//     actor->getNode("発生")->makeButton("b_yes_set", menu, onYes);
//
// A node that is missing, or was deleted by the next `play`, is an empty handle: harmless to use.

#include "animation/game/animation_button.h"
#include "animation/game/effect_manager.h"
#include "animation/game/flash_effect.h"
#include "animation/game/game_node.h"
#include "animation/game/node_percent_bar.h"
#include "animation/play/actor.h"
#include "animation/play/actor_manager.h"
#include "animation/play/label_node.h"
