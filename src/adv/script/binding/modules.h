#pragma once

#include "adv/script/binding/values.h"

#include <functional>
#include <tuple>
#include <type_traits>

// What scripts can call, as tables. A line names a method and gives its forms, each a member function, a function or
// a lambda without captures; the first form whose parameters fit the arguments is called:
//
//     objectClass<CCWaitAction>("CCWaitAction", "Action", {
//         {"create", onClass(CCWaitAction::create)},
//         {"setEnd", &CCWaitAction::setEnd},
//     })
namespace binding {

class Form {
public:
    static constexpr int kDoesNotFit = -1;

    template <class Result, class... Parameters>
    Form(Result (*function)(Parameters...)) : Form(function, Signature<Result, Parameters...>()) {}
    template <class Result, class T, class... Parameters>
    Form(Result (T::*method)(Parameters...)) : Form(method, Signature<Result, T*, Parameters...>()) {}
    template <class Result, class T, class... Parameters>
    Form(Result (T::*method)(Parameters...) const) : Form(method, Signature<Result, T*, Parameters...>()) {}
    template <class Lambda>
    requires std::is_empty_v<Lambda> Form(Lambda lambda) : Form(+lambda) {}

    // A static function, called on the class table.
    template <class Result, class... Parameters>
    static Form onClass(Result (*function)(Parameters...)) {
        return Form([function](Class, Parameters... arguments) { return function(arguments...); },
                    Signature<Result, Class, Parameters...>());
    }

    // A form whose texts are names of files: it doesn't fit one that leads out of the game's folders.
    friend Form namingFiles(Form form);

    int operator()(lua_State* state) const { return call_(state); } // answers how many results it has pushed

private:
    template <class Result, class... Parameters>
    struct Signature {};

    template <class T>
    static constexpr bool isRest(const Rest<T>*) {
        return true;
    }
    static constexpr bool isRest(const void*) { return false; }

    template <class Callable, class Result, class... Parameters>
    Form(Callable callable, Signature<Result, Parameters...>)
        : call_([callable](lua_State* state) {
              std::tuple<std::decay_t<Parameters>...> arguments;
              if (!std::apply([state](auto&... each) { return readAll(state, each...); }, arguments))
                  return kDoesNotFit;
              if constexpr (std::is_void_v<Result>) std::apply(callable, arguments);
              else push(state, std::apply(callable, arguments));
              return std::is_void_v<Result> ? 0 : 1;
          }) {}

    template <class... Values>
    static bool readAll(lua_State* state, Values&... values) {
        const bool tooMany = lua_gettop(state) > static_cast<int>(sizeof...(Values)) && !(isRest(&values) || ...);
        [[maybe_unused]] int index = 0;
        return !tooMany && (read(state, ++index, values) && ...);
    }

    std::function<int(lua_State*)> call_;
};

template <class Result, class... Parameters>
Form onClass(Result (*function)(Parameters...)) {
    return Form::onClass(function);
}

Form namingFiles(Form form);

struct Method {
    template <class... Forms>
    Method(const char* name, Forms... forms) : name(name), forms{Form(forms)...} {}

    const char* name;
    std::vector<Form> forms;
};
using Methods = std::vector<Method>;

// What a call does whose arguments fit no form.
enum class OnMismatch { ANSWER_NOTHING, RAISE_ERROR };

struct BoundClass {
    const char* name;
    const char* base; // "": none
    Methods methods;
    bool (*isOne)(Ref*) = nullptr;             // for a class of objects
    const std::type_info* singleton = nullptr; // for a singleton; with neither, it has only class functions
    OnMismatch onMismatch = OnMismatch::ANSWER_NOTHING;
};
using BoundClasses = std::vector<BoundClass>;

template <class T>
BoundClass objectClass(const char* name, const char* base, Methods methods) {
    return {name, base, std::move(methods), [](Ref* object) { return dynamic_cast<T*>(object) != nullptr; }};
}

template <class T>
BoundClass singletonClass(const char* name, Methods methods, OnMismatch onMismatch = OnMismatch::ANSWER_NOTHING) {
    return {name, "", std::move(methods), nullptr, &typeid(T), onMismatch};
}

BoundClasses engineClasses(); // "cBase": what scripts need of nodes and actions themselves
Methods engineFunctions();
BoundClasses storyClasses(); // "cClass"
Methods storyFunctions();    // "cFunc"

void registerModules(lua_State* state);

} // namespace binding
