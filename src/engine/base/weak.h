#pragma once

#include <memory>

// What a late callback may touch only while its owner lives.
//
//     class Page { Lifeline alive_; };
//     request->setHandler([this, alive = alive_.watch()] { if (alive) refresh(); });
class Lifeline {
public:
    class Watch {
    public:
        Watch() = default;
        explicit operator bool() const { return !line_.expired(); }

    private:
        friend class Lifeline;
        explicit Watch(std::weak_ptr<char> line) : line_(std::move(line)) {}
        std::weak_ptr<char> line_;
    };

    Lifeline() = default;
    Lifeline(const Lifeline&) : Lifeline() {}
    Lifeline& operator=(const Lifeline&) { return *this; }

    Watch watch() const { return Watch(line_); }
    // Everything handed out so far counts as dead from now on.
    void cut() { line_ = std::make_shared<char>(); }

private:
    std::shared_ptr<char> line_ = std::make_shared<char>();
};
