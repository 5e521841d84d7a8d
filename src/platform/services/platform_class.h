#pragma once

#include <any>
#include <concepts>
#include <cstdint>
#include <functional>
#include <map>
#include <mutex>
#include <optional>
#include <string>
#include <type_traits>

// Methods found at run time by class, name and signature: how the game reaches the phone's services,
// and how these report back ("native..." methods). A missing method is no error.
//
//     auto& activity = PlatformClass::named("jp.tovaril.ZELKORA.AppActivity");
//     activity.call<std::string>("getVersionCode", "()Ljava/lang/String;").value_or("");
//     activity.run("openURL", "(Ljava/lang/String;)V", url); // false when there is no such method
//
// Arguments and results travel as bool, int, int64_t, double and std::string.
class PlatformClass {
    template <class T>
    static auto carry() {
        using Plain = std::remove_cvref_t<std::decay_t<T>>;
        if constexpr (std::is_convertible_v<Plain, std::string>) return std::string();
        else if constexpr (std::same_as<Plain, bool> || std::same_as<Plain, int>) return Plain();
        else if constexpr (std::is_floating_point_v<Plain>) return double();
        else return int64_t();
    }
    template <class T>
    using Carried = decltype(carry<T>());
    template <class R, class... Args>
    using Method = std::function<R(Carried<Args>...)>;

public:
    // The same object for the whole run; "/" and "." in the name are one.
    static PlatformClass& named(const std::string& className);
    const std::string& getName() const { return name_; }

    // `function` is any callable of the carried types: define<void, std::string>("openURL", ..., open).
    template <class R, class... Args, class F>
    void define(const std::string& method, const std::string& signature, F function) {
        add(method + signature, Method<R, Args...>(std::move(function)));
    }
    void remove(const std::string& method, const std::string& signature);

    // Nothing when the method is missing.
    template <class R, class... Args>
    std::optional<R> call(const std::string& method, const std::string& signature, const Args&... args) const {
        const std::any found = find(method + signature);
        const auto* function = std::any_cast<Method<R, Args...>>(&found);
        if (!function) return std::nullopt;
        return (*function)(Carried<Args>(args)...);
    }
    template <class... Args>
    bool run(const std::string& method, const std::string& signature, const Args&... args) const {
        const std::any found = find(method + signature);
        const auto* function = std::any_cast<Method<void, Args...>>(&found);
        if (!function) return false;
        (*function)(Carried<Args>(args)...);
        return true;
    }

private:
    void add(const std::string& key, std::any method);
    std::any find(const std::string& key) const;

    std::string name_;
    mutable std::mutex lock_;
    std::map<std::string, std::any> methods_;
};
