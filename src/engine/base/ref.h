#pragma once

#include <atomic>
#include <cstddef>
#include <new>
#include <type_traits>
#include <utility>

// Base of everything that is shared by counting. A new object counts 1 and belongs to whoever
// called `new`; `create` functions hand it to the frame's pool, so that a caller who keeps it puts
// it into a RefPtr or into the tree, and one who doesn't loses nothing.
class Ref {
public:
    Ref() = default;
    Ref(const Ref&) : Ref() {}
    Ref& operator=(const Ref&) { return *this; }
    virtual ~Ref();

    void retain() { count_.fetch_add(1, std::memory_order_relaxed); }
    void release();
    // One release at the very end of the current frame.
    Ref* autorelease();
    unsigned getReferenceCount() const { return count_.load(std::memory_order_relaxed); }

    // Set once a script holds this object; the script engine is told when it is destroyed.
    void setKnownToScripts(bool known) { knownToScripts_ = known; }

private:
    std::atomic<unsigned> count_{1};
    bool knownToScripts_ = false;
};

// Holds a counted object for as long as it exists itself.
template <class T>
class RefPtr {
public:
    RefPtr() = default;
    RefPtr(std::nullptr_t) {}
    RefPtr(T* object) : object_(object) { hold(); }
    RefPtr(const RefPtr& other) : object_(other.object_) { hold(); }
    RefPtr(RefPtr&& other) noexcept : object_(std::exchange(other.object_, nullptr)) {}
    template <class U, class = std::enable_if_t<std::is_convertible_v<U*, T*>>>
    RefPtr(const RefPtr<U>& other) : object_(other.get()) {
        hold();
    }
    ~RefPtr() { drop(); }

    RefPtr& operator=(RefPtr other) noexcept {
        std::swap(object_, other.object_);
        return *this;
    }

    // Takes over the count of an object just made by `new`.
    static RefPtr adopt(T* object) {
        RefPtr held;
        held.object_ = object;
        return held;
    }

    T* get() const { return object_; }
    T* operator->() const { return object_; }
    T& operator*() const { return *object_; }
    operator T*() const { return object_; }
    explicit operator bool() const { return object_ != nullptr; }

private:
    void hold() {
        if (object_) const_cast<std::remove_const_t<T>*>(object_)->retain();
    }
    void drop() {
        if (T* object = std::exchange(object_, nullptr)) {
            const_cast<std::remove_const_t<T>*>(object)->release();
        }
    }

    T* object_ = nullptr;
};

// The two-step construction of all engine objects: allocate, `init(...)`, hand to the pool.
// A failed `init` deletes the object and gives null.
template <class T, class... Args>
T* createObject(Args&&... args) {
    T* object = new (std::nothrow) T();
    if (!object) return nullptr;
    if (!object->init(std::forward<Args>(args)...)) {
        object->release();
        return nullptr;
    }
    object->autorelease();
    return object;
}

// The pool of the running frame. It is open before the first frame too; the director drains it at
// the end of each frame, tests without a frame loop drain it themselves.
class FramePool {
public:
    static void add(Ref* object);
    static void drain();
};
