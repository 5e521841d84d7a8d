#pragma once

#include "engine/base/ref.h"

#include <string>
#include <vector>

// Plain values that travel where a counted object is asked for: notifications, scripts.
template <class T>
class Box : public Ref {
public:
    static Box* create(T value) {
        Box* box = new Box(std::move(value));
        box->autorelease();
        return box;
    }
    const T& getValue() const { return value_; }

private:
    explicit Box(T value) : value_(std::move(value)) {}
    T value_;
};

using IntBox = Box<int>;
using BoolBox = Box<bool>;
using FloatBox = Box<float>;
using DoubleBox = Box<double>;
using TextBox = Box<std::string>;

// A counted list of objects; may change while a caller walks it by index.
class ObjectArray : public Ref {
public:
    static ObjectArray* create() { return createObject<ObjectArray>(); }
    bool init() { return true; }

    void append(Ref* object) { objects_.emplace_back(object); }
    void remove(Ref* object) {
        std::erase_if(objects_, [=](auto& held) { return held.get() == object; });
    }
    void clear() { objects_.clear(); }
    size_t count() const { return objects_.size(); }
    Ref* at(size_t index) const { return index < objects_.size() ? objects_[index].get() : nullptr; }

private:
    std::vector<RefPtr<Ref>> objects_;
};
