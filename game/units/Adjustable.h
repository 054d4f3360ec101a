#pragma once

#include <functional>
#include <type_traits>
#include <utility>

#include "engine/base/Archive.h"

namespace game {

// A value that others can change temporarily. A change lasts as long as the returned object:
//     const auto slow = unit.Speed.Scale(0.7f);
//     const auto stun = unit.PauseMove.Hold();
// Several changes can be active at once, and they can end in any order.
template <class T>
class Adjustable {
public:
    class [[nodiscard]] Change {
    public:
        Change(Adjustable& value, T by) : value(&value), by(by), next(std::exchange(value.changes, this)) {
            value.Update();
        }
        Change(const Change&) = delete;
        Change& operator=(const Change&) = delete;
        ~Change() {
            if (value)
                value->End(*this);
        }

    private:
        friend class Adjustable;

        Adjustable* value;  // null if the value was destroyed before the change
        const T by;
        Change* next;
    };

    Adjustable(T own = {}, std::function<void()> onChange = {}) : own(own), now(own), onChange(std::move(onChange)) {}
    Adjustable(const Adjustable&) = delete;
    ~Adjustable() {
        for (Change* change = changes; change; change = change->next)
            change->value = nullptr;
    }

    const T& operator=(T value) {
        own = value;
        Update();
        return now;
    }
    const T& operator=(const Adjustable& other) { return *this = other.now; }
    const T& operator*=(T by) { return *this = own * by; }
    operator const T&() const { return now; }
    const T& Own() const { return own; }
    T Changed(T value) const {  // applies the active changes to another value
        for (const Change* change = changes; change; change = change->next)
            if constexpr (std::is_same_v<T, bool>)
                value = true;
            else
                value = value * change->by;
        return value;
    }

    Change Hold() requires std::is_same_v<T, bool> { return {*this, true}; }
    Change Scale(T factor) requires(!std::is_same_v<T, bool>) { return {*this, factor}; }

private:
    void End(const Change& ended) {
        Change** link = &changes;
        while (*link != &ended)
            link = &(*link)->next;
        *link = ended.next;
        Update();
    }

    void Update() {
        const T next = Changed(own);
        if (next == now)
            return;
        now = next;
        if (onChange)
            onChange();
    }

    T own, now;
    Change* changes = nullptr;
    std::function<void()> onChange;
};

template <class T>
void DescribeValue(engine::Archive& archive, Adjustable<T>& value) {
    T own = value.Own();
    archive.Any(own);
    value = own;
}

}  // namespace game
