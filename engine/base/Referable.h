#pragma once

#include <cstdint>
#include <type_traits>
#include <utility>

namespace engine {

class Referable;

namespace detail {

// What outlives a Referable for as long as somebody remembers it.
struct Life {
    std::uint32_t refs = 0;   // Refs and Keeps
    std::uint32_t keeps = 0;  // Keeps alone: while there are any, the body is not freed
    bool exists = true;       // false once its end was announced
    bool body = true;         // false once its memory is gone
};

// Counts one reference; empty for nothing.
class LifePointer {
public:
    LifePointer() = default;
    explicit LifePointer(const Referable* target);
    LifePointer(const LifePointer& other) : life(other.life) {
        if (life)
            ++life->refs;
    }
    LifePointer(LifePointer&& other) noexcept : life(std::exchange(other.life, nullptr)) {}
    LifePointer& operator=(LifePointer other) noexcept {
        std::swap(life, other.life);
        return *this;
    }
    ~LifePointer() {
        if (life && --life->refs == 0 && !life->body)
            Free(life);
    }
    bool Exists() const { return life && life->exists; }
    bool operator==(const LifePointer& other) const { return life == other.life; }
    Life* operator->() const { return life; }
    explicit operator bool() const { return life; }

private:
    static void Free(Life* life);

    Life* life = nullptr;
};

[[noreturn]] void ThrowEnded(const char* type);
template <class T>
const Referable* AsReferable(const T* target) {
    if constexpr (std::is_convertible_v<const T*, const Referable*>)
        return target;
    else
        return dynamic_cast<const Referable*>(target);
}

}  // namespace detail

// Whatever others may remember by a Ref: objects and components.
class Referable {
public:
    Referable() = default;
    Referable(const Referable&) = delete;
    Referable& operator=(const Referable&) = delete;
    virtual ~Referable();

    bool Exists() const { return exists; }

protected:
    void End();  // from now on every Ref to it reads as empty
    bool IsKept() const { return life && life->keeps > 0; }

private:
    friend class detail::LifePointer;

    mutable detail::Life* life = nullptr;  // made for the first who remembers it
    bool exists = true;
};

// The only way to remember an object or component: reads as empty once the target has ended.
// T may be an interface, and incomplete where the Ref is only a field.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* target) : life(target ? detail::AsReferable(target) : nullptr), target(target) {}
    template <class D>  // clang-format off
        requires std::is_convertible_v<D*, T*>
    Ref(const Ref<D>& derived) : Ref(static_cast<T*>(derived.Get())) {}  // clang-format on

    T* Get() const { return life.Exists() ? target : nullptr; }
    T* operator->() const { return &**this; }
    T& operator*() const {  // throws when the target has ended: that ends the caller's chain and nothing else
        if (!life.Exists())
            detail::ThrowEnded(__PRETTY_FUNCTION__);
        return *target;
    }
    explicit operator bool() const { return life.Exists(); }
    bool operator==(const Ref& other) const { return Get() == other.Get(); }
    bool operator==(const T* other) const { return other ? target == other && life.Exists() : !life.Exists(); }
    bool operator==(std::nullptr_t) const { return !life.Exists(); }

private:
    detail::LifePointer life;
    T* target = nullptr;
};

// Tests like a Ref, but the target's plain data stays readable after its end.
// Never put one into an object that may be kept itself.
template <class T>
class Keep {
public:
    Keep() = default;
    Keep(T* target) : life(target ? detail::AsReferable(target) : nullptr), target(target) { Count(+1); }
    Keep(const Keep& other) : life(other.life), target(other.target) { Count(+1); }
    Keep(Keep&& other) noexcept : life(std::move(other.life)), target(std::exchange(other.target, nullptr)) {}
    Keep& operator=(Keep other) noexcept {
        std::swap(life, other.life);
        std::swap(target, other.target);
        return *this;
    }
    ~Keep() { Count(-1); }

    T* Remains() const { return target; }  // none only when it never held anything
    T* Get() const { return life.Exists() ? target : nullptr; }
    T* operator->() const {
        if (!target)
            detail::ThrowEnded(__PRETTY_FUNCTION__);
        return target;
    }
    explicit operator bool() const { return life.Exists(); }

private:
    void Count(int by) {
        if (life)
            life->keeps += by;
    }

    detail::LifePointer life;
    T* target = nullptr;
};

}  // namespace engine
