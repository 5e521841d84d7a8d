// The module "cClass": the story player's own classes.

#include "adv/adv_audio_manager.h"
#include "adv/adv_sprite_manager.h"
#include "adv/adv_user_data.h"
#include "adv/comments/adv_replay_layer.h"
#include "adv/script/adv_engine.h"
#include "adv/script/binding/checks.h"
#include "adv/script/binding/modules.h"
#include "adv/stage/adv_flash_motion_layer.h"
#include "adv/stage/adv_still_layer.h"
#include "adv/stage/cc_str_print.h"
#include "adv/stage/choice_menu.h"
#include "adv/stage/combine_sprite.h"
#include "adv/stage/coord_system.h"
#include "adv/stage/my_cc_clipping_node.h"
#include "adv/stage/story_actions.h"
#include "engine/base/main_thread.h"

namespace binding {

namespace {

// For arguments that a script may leave out. The functions below choose the default themselves,
// with `value_or`.
template <class T>
using Optional = std::optional<T>;
using Text = const std::string&;

// `new`: an object that nothing has set up.
template <class T>
T* makeUnset(Class) {
    // Nothing but the constructor has run, so the script has to set the object up itself, for
    // example a CombineSprite with "initWithNormal" or "initWithSize". As it is autoreleased at
    // once, it lives on only if something retains it.
    T* object = new T;
    object->autorelease();
    return object;
}

// clang-format off

// ---- the game ---------------------------------------------------------------------------------------

bool addToStory(AdvEngine* engine, Node* node, Optional<int> zOrder, Optional<int> tag) {
    // The scene is tested first, because `canAdopt` gets it as the parent. The node then goes
    // through the engine and not straight to the scene, so that it is listed in `addedNodes_` and
    // taken away when the story stops.
    return engine->getCurrScene() && canAdopt(engine->getCurrScene(), node) &&
           engine->addChild(node, zOrder.value_or(node->getLocalZOrder()), tag.value_or(node->getTag()));
}

BoundClass advEngine() {
    // `onClass` wraps static functions, which a script calls on the class; the plain member
    // pointers need the object that "share" answers. "stopLua" can run at once, unlike "deleter",
    // because it leaves the Lua state open.
    return singletonClass<AdvEngine>("AdvEngine", {
        {"share", onClass(AdvEngine::share)},
        {"deleter", [](Class) { MainThread::run(AdvEngine::deleter); }}, // it closes the state that is calling
        {"addChild", addToStory},
        {"getCurrScene", &AdvEngine::getCurrScene},
        {"DoLuaFile", &AdvEngine::DoLuaFile},
        {"GetLuaError", &AdvEngine::GetLuaError},
        {"stopLua", &AdvEngine::stopLua},
    });
}

BoundClass advUserData() {
    using T = ADVUserData;
    // The quoted names are what scripts call and need not match the C++ ones: "getName" leads to
    // `getNameStr` and "getStoryStatus" to `getStoryuStatus`. Renaming a method in C++ therefore
    // must not change the string beside it.
    return singletonClass<T>("ADVUserData", {
        {"create", onClass(T::create)},
        {"share", onClass(T::share)},
        {"deleter", onClass(T::deleter)},
        {"getName", &T::getNameStr},
        {"getCoin", &T::getCoin},
        {"getDia", &T::getDia},
        {"getYear", &T::getYear},
        {"getMonth", &T::getMonth},
        {"getDay", &T::getDay},
        {"getHour", &T::getHour},
        {"getMinute", &T::getMinute},
        {"getTextSpeed", &T::getTextSpeed},
        {"getCallLuaFuncName", &T::getCallLuaFuncName},
        {"setCallLuaFuncName", &T::setCallLuaFuncName},
        {"isDownload", &T::isDownload},
        {"isReplayFlg", &T::isReplayFlg},
        {"isFirstPlayFlg", &T::isFirstPlayFlg},
        {"setDownload", &T::setDownload},
        {"setChoiceId", &T::setChoiceId},
        {"getChoiceStatus", &T::getChoiceStatus},
        {"getStoryStatus", &T::getStoryuStatus},
        {"setKeepScreen", &T::setKeepScreen},
    });
}

BoundClass advSpriteManager() {
    using T = ADVSpriteManager;
    // The engine creates this manager in `initialize` and deletes it in `dropStory`, so a story
    // finds it ready without calling "create". Some methods are wrapped in `namingFiles` and
    // others, such as "loadEffect" and "loadStill", are bound as they are; a new method has to be
    // put on one side or the other.
    return singletonClass<T>("ADVSpriteManager", {
        {"create", onClass(T::create)},
        {"share", onClass(T::share)},
        {"deleter", onClass(T::deleter)},
        {"createSprite", namingFiles(&T::createSprite)},
        {"createTextureCache", &T::createTextureCache},
        {"removeTextureCache", &T::removeTextureCache},
        {"loadTexture", namingFiles(&T::loadTexture)},
        {"loadSound", namingFiles(&T::loadSound)},
        {"loadCpk", namingFiles(&T::loadCpk)},
        {"loadPts", namingFiles(&T::loadPts)},
        {"loadEffect", &T::loadEffect},
        {"loadStill", &T::loadStill},
        {"onLoadImageEnd", &T::onLoadImageEnd},
        {"onLoadCharImageEnd", &T::onLoadCharImageEnd},
        {"allClear", &T::allClear},
    });
}

BoundClass advAudioManager() {
    using T = ADVAudioManager;
    // Lives exactly as long as a story, like the sprite manager: `initialize` creates it and
    // `dropStory` deletes it. This is the one class here that passes `OnMismatch::RAISE_ERROR`;
    // the others keep the default, so moving a method to or from this table can change how a wrong
    // call ends.
    return singletonClass<T>("ADVAudioManager", {
        {"create", onClass(T::create)},
        {"share", onClass(T::share)},
        {"deleter", onClass(T::deleter)},
        {"playBgm", &T::playBgm},
        {"stopBgm", &T::stopBgm},
        {"pauseBgm", &T::pauseBgm},
        {"resumeBgm", &T::resumeBgm},
        {"bgmFadeOut", &T::bgmFadeOut},
        {"playUISe", &T::playUISe},
        {"playSe", &T::playSe},
        {"stopSe", &T::stopSe},
        {"playVoice", &T::playVoice},
        {"loadVoice", namingFiles(&T::loadVoice)},
        {"stopVoice", &T::stopVoice},
        {"isPlayVoice", &T::isPlayVoice},
        {"stopAll", &T::stopAll},
    }, OnMismatch::RAISE_ERROR);
}

BoundClass boxedDouble() {
    // No setter is bound, so a script that wants another value makes another box. "clone" gives a
    // separate box with the same value, and "new" is the same function as "create", so it needs
    // the value too.
    return objectClass<DoubleBox>("__Double", "Ref", {
        {"new", onClass(DoubleBox::create)},
        {"create", onClass(DoubleBox::create)},
        {"clone", [](DoubleBox* box) { return DoubleBox::create(box->getValue()); }},
        {"getValue", &DoubleBox::getValue},
    });
}

// ---- actions ----------------------------------------------------------------------------------------

BoundClass strPrint() {
    using T = CCStrPrint;
    // The three handlers bound through lambdas take a Lua function and pass on the id that `keep`
    // answers. "registerNewLineHandler" is bound directly, so a script has to give it what the C++
    // method itself takes. As the base is "Action", the object can be started with "run" from
    // cBase.
    return objectClass<T>("CCStrPrint", "Action", {
        {"new", makeUnset<T>},
        {"create", [](Class, Text text, Text name, int mode, float interval, Optional<std::string> colorName) {
            // Without a colour name the C++ side gets an empty string, never a null.
            return T::create(text, name, mode, interval, colorName.value_or(""));
        }},
        {"registerStrPrintHandler", [](T* print, Function handler) { print->registerStrPrintHandler(handler.keep()); }},
        {"registerNewPageHandler", [](T* print, Function handler) { print->registerNewPageHandler(handler.keep()); }},
        {"registerWaitHandler", [](T* print, Function handler) { print->registerWaitHandler(handler.keep()); }},
        {"registerNewLineHandler", &T::registerNewLineHandler},
        {"unregisterScriptHandler", &T::unregisterScriptHandler},
        {"skipPrint", &T::skipPrint},
        {"setPause", &T::setPause},
        {"setWindowID", &T::setWindowID},
        {"changeStrPos", &T::changeStrPos},
        {"step", &T::step},
        {"setNewString", &T::setNewString},
    });
}

BoundClass waitAction() {
    // Here "new" is `create` as well, so it takes the same arguments and gives an action that is
    // set up, unlike the classes that use `makeUnset`. "initWithDuration" can set the duration
    // again later.
    return objectClass<CCWaitAction>("CCWaitAction", "Action", {
        {"new", onClass(CCWaitAction::create)},
        {"create", onClass(CCWaitAction::create)},
        {"initWithDuration", [](CCWaitAction* wait, float duration) { return wait->initWithDuration(duration); }},
        {"setEnd", &CCWaitAction::setEnd},
    });
}

BoundClass shake() {
    using Number = Optional<float>;
    // The defaults belong to "create" alone; "new" leads straight to the C++ function and fills in
    // nothing here.
    return objectClass<CCShake>("CCShake", "Action", {
        {"new", onClass(CCShake::create)},
        {"create", [](Class, Number duration, Number x, Number y, Number period) {
            // Called with just 2, this gives a duration of 2, x 3, y 0 and a period of 0.1.
            // Without arguments the duration is `_INFINITE`, so such a shake has to be stopped by
            // the script or with its node.
            return CCShake::create(duration.value_or(CCShake::_INFINITE), x.value_or(3), y.value_or(0),
                                   period.value_or(0.1f));
        }},
    });
}

BoundClass moveByFlexible() {
    return objectClass<CCMoveByFlexible>("CCMoveByFlexible", "Action", {
        {"new", makeUnset<CCMoveByFlexible>},
        {"create", onClass(CCMoveByFlexible::create)},
    });
}

BoundClass moveLookAt() {
    return objectClass<CCMoveLookAt>("CCMoveLookAt", "Action", {
        {"new", makeUnset<CCMoveLookAt>},
        {"create", onClass(CCMoveLookAt::create)},
    });
}

BoundClass follow() {
    return objectClass<CCMyFollow>("CCMyFollow", "Action", {
        {"create", [](Class, Node* node, Optional<Rect> rect) {
            // A script that gives no rect passes on a default-constructed one, so the C++ side
            // can't tell the two cases apart.
            return CCMyFollow::create(node, rect.value_or(Rect()));
        }},
        {"step", &CCMyFollow::step},
    });
}

BoundClass callInstant() {
    using T = CCCallFuncLuaInstant;
    // "new" and "create" are one function and take the same arguments. "unregisterScriptHandler"
    // lets a script give up its function before the action itself goes.
    return objectClass<T>("CCCallFuncLuaInstant", "Action", {
        {"new", onClass(T::create)},
        {"create", onClass(T::create)},
        {"isDone", &T::isDone},
        {"setArray", &T::setArray},
        {"update", &T::update},
        {"unregisterScriptHandler", &T::unregisterScriptHandler},
    });
}

BoundClass callInterval() {
    using T = CCCallFuncLuaInterval;
    // "new" takes only the handler and passes 0 as the second argument, while "create" leaves both
    // to the script. The handler is a number, not a Lua function; "handler" in cBase turns a
    // function into one.
    return objectClass<T>("CCCallFuncLuaInterval", "Action", {
        {"new", [](Class, int handler) { return T::create(handler, 0); }},
        {"create", onClass(T::create)},
        {"update", &T::update},
        {"unregisterScriptHandler", &T::unregisterScriptHandler},
    });
}

// ---- nodes ------------------------------------------------------------------------------------------

BoundClass menu() {
    // The base "Layer" comes from `engineClasses`, and through it the menu has the methods of
    // Node, such as "setPosition" and "setVisible". "createWithArray" gets its items in an object
    // that "array" in cBase can build.
    return objectClass<CCMyMenu>("CCMyMenu", "Layer", {
        {"createWithItem", onClass(CCMyMenu::createWithItem)},
        {"createWithArray", onClass(CCMyMenu::createWithArray)},
        {"setTouchPriority", &CCMyMenu::setTouchPriority},
    });
}

BoundClass menuImage() {
    // The wrappers nest: `onClass` is applied to the static function first, and `namingFiles` goes
    // around the result. "createSelect" is bound without `namingFiles`.
    return objectClass<CCMyMenuImage>("CCMyMenuImage", "MenuItem", {
        {"create", namingFiles(onClass(CCMyMenuImage::create))},
        {"createSelect", onClass(CCMyMenuImage::createSelect)},
    });
}

BoundClass combineSprite() {
    using T = CombineSprite;
    // "setSprite" has two forms under one name, told apart by the third argument after the grid: a
    // Sprite or the name of an image. In both, a flip that is left out counts as false, so the
    // script needs to name only the flips it wants.
    return objectClass<T>("CombineSprite", "Node", {
        {"new", makeUnset<T>},
        {"create", onClass(T::create)},
        {"createWithSize", onClass(T::createWithSize)},
        {"initWithNormal", [](T* grid, int columns, int rows) { grid->initWithNormal(columns, rows); }},
        {"initWithSize", [](T* grid, int columns, int rows, Size size) { grid->initWithSize(columns, rows, size); }},
        {"setSprite",
         [](T* grid, int column, int row, Sprite* sprite, Optional<bool> flipX, Optional<bool> flipY) {
             // A sprite that `canAdopt` turns down leaves the grid as it was. The script gets no
             // answer about it, as the lambda returns nothing.
             if (canAdopt(grid, sprite))
                 grid->setSprite(column, row, sprite, flipX.value_or(false), flipY.value_or(false));
         },
         namingFiles([](T* grid, int column, int row, Text image, Optional<bool> flipX, Optional<bool> flipY) {
             // No `canAdopt` here: the script hands over a name and not a node, so there is no
             // parent to conflict with.
             grid->setSprite(column, row, image, flipX.value_or(false), flipY.value_or(false));
         })},
        {"setSpriteEnd", &T::setSpriteEnd},
        {"getGridSprite", &T::getGridSprite},
        {"setGridFlip", &T::setGridFlip},
        {"setOpacity", [](T* grid, int opacity) { grid->setOpacity(toOpacity(opacity)); }},
        {"setAnchorPoint", &T::setAnchorPoint},
        {"setContentSize", &T::setContentSize},
    });
}

BoundClass clippingNode() {
    using T = MyCCClippingNode;
    // Many names here are also bound for Node, but these entries lead to the methods of this
    // class. "setPosition" takes a Vec2 or two numbers, where the one of Node takes only two
    // numbers. "setStencilEX" silently ignores a stencil that `canAdopt` refuses, and "setZOrder"
    // and "getZOrder" stand for the local order.
    return objectClass<T>("MyCCClippingNode", "Node", {
        {"new", makeUnset<T>},
        {"create", onClass(T::create)},
        {"createWithSize", onClass(T::createWithSize)},
        {"init", [](T* node) { return node->init(); }},
        {"initWithSize", &T::initWithSize},
        {"createTargetWithSize", &T::createTargetWithSize},
        {"setStencilEX", [](T* node, Node* stencil) { if (canAdopt(node, stencil)) node->setStencilEX(stencil); }},
        {"getStencilEX", &T::getStencilEX},
        {"setInvertedEX", &T::setInvertedEX},
        {"isInvertedEX", &T::isInvertedEX},
        {"setAlphaThresholdEX", &T::setAlphaThresholdEX},
        {"getAlphaThresholdEX", &T::getAlphaThresholdEX},
        {"setAnchorPoint", &T::setAnchorPoint},
        {"getAnchorPoint", &T::getAnchorPoint},
        {"getAnchorPointInPoints", &T::getAnchorPointInPoints},
        {"setContentSize", &T::setContentSize},
        {"setPosition", [](T* node, Vec2 position) { node->setPosition(position); },
                        [](T* node, float x, float y) { node->setPosition(x, y); }},
        {"getPosition", &T::getPosition},
        {"setPositionX", &T::setPositionX}, {"getPositionX", &T::getPositionX},
        {"setPositionY", &T::setPositionY}, {"getPositionY", &T::getPositionY},
        {"setScale", [](T* node, float scale) { node->setScale(scale); }}, {"getScale", &T::getScale},
        {"setScaleX", &T::setScaleX}, {"getScaleX", &T::getScaleX},
        {"setScaleY", &T::setScaleY}, {"getScaleY", &T::getScaleY},
        {"setSkewX", &T::setSkewX}, {"getSkewX", &T::getSkewX},
        {"setSkewY", &T::setSkewY}, {"getSkewY", &T::getSkewY},
        {"setZOrder", &T::setLocalZOrder}, {"getZOrder", &T::getLocalZOrder},
    });
}

BoundClass coordSystem() {
    using T = CoordSystem;
    // There is no object behind this class: it is built without `objectClass`, has no base, and
    // its entries are static functions called on the class. The engine's constructor sets the
    // window and resolution sizes before any story runs; a script that sets them changes them for
    // later stories too, since loading doesn't set them again.
    return {"CoordSystem", "", {
        {"getWindowSize", onClass(T::getWindowSize)},
        {"setWindowSize", onClass(T::setWindowSize)},
        {"getResolutionSize", onClass(T::getResolutionSize)},
        {"setResolutionSize", onClass(T::setResolutionSize)},
        {"getUIOriginPosX", onClass(T::getUIOriginPosX)},
        {"getUIOriginPosY", onClass(T::getUIOriginPosY)},
        {"isHD", onClass(T::isHD)},
        {"getContentSize", onClass(T::getContentSize)},
        {"setContentSize", onClass(T::setContentSize)},
        {"setPosition", onClass(T::setPosition)},
        {"setPositionX", onClass(T::setPositionX)},
        {"setPositionY", onClass(T::setPositionY)},
    }};
}

// ---- layers -----------------------------------------------------------------------------------------

BoundClass playerLayer() {
    // Only "create" is called on the class; the other two need the layer it answers. Placing and
    // showing it is left to the methods of Node, which it has through "Layer".
    return objectClass<ADVPlayer>("ADVPlayer", "Layer", {
        {"create", onClass(ADVPlayer::create)},
        {"preparationAvatar", &ADVPlayer::preparationAvatar},
        {"setExpression", &ADVPlayer::setExpression},
    });
}

BoundClass stillLayer() {
    // The layer doesn't enter the story by being created; a script adds it like other nodes, for
    // example with "addChild" of AdvEngine, which also has it taken away at the end.
    return objectClass<ADVStillLayer>("ADVStillLayer", "Layer", {
        {"create", onClass(ADVStillLayer::create)},
        {"setStillId", &ADVStillLayer::setStillId},
        {"onNextStep", &ADVStillLayer::onNextStep},
    });
}

BoundClass replayLayer() {
    using T = AdvReplayLayer;
    // "createCommentKeyboard" and "sendComment" are separate calls, so the script decides when a
    // comment is sent.
    return objectClass<T>("AdvReplayLayer", "Layer", {
        {"create", onClass(T::create)},
        {"setPageNumber", &T::setPageNumber},
        {"setCommentLabel", &T::setCommentLabel},
        {"createCommentKeyboard", &T::createCommentKeyboard},
        {"sendComment", &T::sendComment},
    });
}

BoundClass effectLayer() {
    using T = AdvFlashMotionLayer;
    // "play" without an argument passes false for `loop`. Of these methods only "createActor" is
    // wrapped in `namingFiles`.
    return objectClass<T>("AdvFlashMotionLayer", "Layer", {
        {"create", onClass(T::create)},
        {"createActor", namingFiles(&T::createActor)},
        {"play", [](T* layer, Optional<bool> loop) { layer->play(loop.value_or(false)); }},
        {"stop", &T::stop},
    });
}

// clang-format on

} // namespace

BoundClasses storyClasses() {
    // A class that is defined above but not listed here stays unknown to the scripts. The bases
    // these entries name, such as "Ref", "Node", "Layer", "MenuItem" and "Action", are described
    // in `engineClasses`, so this list can't stand without that one.
    return {menu(),        coordSystem(),   advSpriteManager(), moveByFlexible(), clippingNode(), callInterval(),
            advUserData(), boxedDouble(),   menuImage(),        shake(),          callInstant(),  advEngine(),
            waitAction(),  combineSprite(), strPrint(),         moveLookAt(),     follow(),       advAudioManager(),
            playerLayer(), stillLayer(),    replayLayer(),      effectLayer()};
}

} // namespace binding
