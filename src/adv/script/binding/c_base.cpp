// The module "cBase": nesting and placing nodes, taps, labels, actions and handler ids.

#include "adv/script/adv_engine.h"
#include "adv/script/binding/checks.h"
#include "adv/script/binding/modules.h"
#include "adv/script/script_handler.h"
#include "engine/engine.h"
#include "ui/look.h"

#include <set>

namespace binding {

namespace {

constexpr float kSmallestFont = 1, kLargestFont = 200;
constexpr int kPartOfAnother = -2; // as an action's tag: it can't run a second time beside that one

// ---- nodes ----------------------------------------------------------------------------------------

bool addChild(Node* parent, Node* child, std::optional<int> zOrder, std::optional<int> tag) {
    // Answers false when `canAdopt` turns the pair down. A missing order or tag is taken from the
    // child, which so keeps its own.
    if (!canAdopt(parent, child)) return false;
    parent->addChild(child, zOrder.value_or(child->getLocalZOrder()), tag.value_or(child->getTag()));
    return true;
}

void removeFromParent(Node* node) {
    // The render node was set from outside the story; a script's wish to remove it is ignored, as
    // the story would lose its stage.
    if (node != AdvEngine::share()->getCurrScene()) node->removeFromParent();
}

Label* makeLabel(const std::string& text, float size) {
    // A size of 0 becomes 1, and 500 becomes 200.
    return Label::createWithTTF(text, kFontFile, std::clamp(size, kSmallestFont, kLargestFont));
}

ObjectArray* makeArray(Rest<Ref*> objects) {
    ObjectArray* array = ObjectArray::create();
    for (Ref* object : objects) array->append(object);
    return array;
}

// ---- taps -----------------------------------------------------------------------------------------

void onTap(MenuItem* item, Function function) {
    // The callback can be copied; through the shared pointer its copies use one ScriptHandler.
    item->setCallback([handler = std::make_shared<ScriptHandler>(function.keep())](Ref*) { (*handler)(); });
}

// Hears the touches that nothing in front of the node takes, and takes none itself.
void onTouch(Node* node, Function function) {
    const auto handler = std::make_shared<ScriptHandler>(function.keep());
    // Builds the callback for one phase. A touch that begins at (10, 20) hands over "began", 10
    // and 20, each in its box. `phase` is kept as a bare pointer, so only string literals may be
    // passed.
    const auto report = [handler](const char* phase) {
        return [handler, phase](Touch* touch, Event*) {
            const Vec2 place = touch->getLocation();
            (*handler)({TextBox::create(phase), FloatBox::create(place.x), FloatBox::create(place.y)});
            // This counts for onTouchBegan, where false would end the reports about this touch.
            return true;
        };
    };
    TouchListener* listener = TouchListener::create();
    listener->onTouchBegan = report("began");
    listener->onTouchMoved = report("moved");
    listener->onTouchEnded = report("ended");
    listener->onTouchCancelled = report("cancelled");
    node->getEventDispatcher()->addEventListenerWithSceneGraphPriority(listener, node);
}

// ---- actions --------------------------------------------------------------------------------------

void run(Node* node, Action* action) {
    // A part is driven by the action that holds it, so a wish to run it alone as well is ignored.
    if (action->getTag() != kPartOfAnother) node->runAction(action);
}

// Null when a part runs, or belongs to another action already.
template <class Combined>
Combined* combine(Rest<FiniteTimeAction*> parts) {
    // A target means that the action runs already; the tag marks a part of an earlier combination.
    const auto isTaken = [](const Action* part) { return part->getTarget() || part->getTag() == kPartOfAnother; };
    // The set drops repeated pointers: one action given twice leaves a size of 1 against 2.
    const bool hasTwins = std::set(parts.begin(), parts.end()).size() < parts.size();
    if (hasTwins || std::ranges::any_of(parts, isTaken)) return nullptr;
    // Done only after the checks, so that refused parts stay free for use. Nothing here takes the
    // mark off again. The combined action gets no mark and can itself be run or become a part.
    for (Action* part : parts) part->setTag(kPartOfAnother);
    return Combined::create(parts);
}

} // namespace

// clang-format off
BoundClasses engineClasses() {
    // Each entry gives the class, its base and its methods; through the base, a Label also has
    // what Node lists. The lambdas convert or fix the types of the arguments, as "setOpacity" does
    // with `toOpacity`.
    return {
        objectClass<Ref>("Ref", "", {}),
        objectClass<Node>("Node", "Ref", {
            {"addChild", addChild},
            {"removeFromParent", removeFromParent},
            {"setVisible", &Node::setVisible},
            {"setOpacity", [](Node* node, int opacity) { node->setOpacity(toOpacity(opacity)); }},
            {"setColor", [](Node* node, int red, int green, int blue) { node->setColor(Color3B(red, green, blue)); }},
            {"setScale", [](Node* node, float scale) { node->setScale(scale); }},
            {"getScale", &Node::getScale},
            {"setAnchorPoint", &Node::setAnchorPoint},
            {"setPosition", [](Node* node, float x, float y) { node->setPosition(x, y); }},
            {"getPosition", &Node::getPosition},
            {"setName", &Node::setName},
            {"run", run},
            {"stopActions", &Node::stopAllActions},
        }),
        objectClass<Layer>("Layer", "Node", {}),
        objectClass<Label>("Label", "Node", {
            {"setString", &Label::setString},
            {"getString", &Label::getString},
        }),
        objectClass<MenuItem>("MenuItem", "Node", {{"onTap", onTap}}),
        objectClass<Action>("Action", "Ref", {{"isDone", &Action::isDone}}),
    };
}

Methods engineFunctions() {
    // "handler" answers the id of a kept function, for calls that take a number, such as "new" of
    // CCCallFuncLuaInterval. "button" answers null for a look that already has a parent, since the
    // item needs it as its own child. "sequence" and "together" share the checks of `combine` and
    // differ only in the class they create.
    return {
        {"handler", [](Function function) { return function.keep(); }},
        {"onTouch", onTouch},
        {"node", Node::create},
        {"label", makeLabel},
        {"button", [](Node* look) { return look->getParent() ? nullptr : MenuItemSprite::create(look, nullptr); }},
        {"array", makeArray},
        {"wait", DelayTime::create},
        {"fadeTo", [](float seconds, int opacity) { return FadeTo::create(seconds, toOpacity(opacity)); }},
        {"moveTo", [](float seconds, float x, float y) { return MoveTo::create(seconds, Vec2(x, y)); }},
        {"sequence", combine<Sequence>},
        {"together", combine<Spawn>},
    };
}
// clang-format on

} // namespace binding
