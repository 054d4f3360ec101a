#pragma once

#include <cstdint>
#include <type_traits>
#include <utility>

namespace engine {

class Referable;

namespace detail {

// Outlives its Referable for as long as a LifePointer refers to it.
struct Life {
    std::uint32_t refs = 0;
    std::uint32_t keeps = 0;  // while above 0, the Referable's memory isn't freed
    bool exists = true;
    bool isAllocated = true;
};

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
        if (life && --life->refs == 0 && !life->isAllocated)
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

class Referable {
public:
    Referable() = default;
    Referable(const Referable&) = delete;
    Referable& operator=(const Referable&) = delete;
    virtual ~Referable();

    bool Exists() const { return exists; }

protected:
    void End();  // from now on, every Ref to it is empty
    bool IsKept() const { return life && life->keeps > 0; }

private:
    friend class detail::LifePointer;

    mutable detail::Life* life = nullptr;
    bool exists = true;
};

// Use this to remember an object or component: the Ref is empty when its target has been destroyed. T can be an
// interface, and can be incomplete where the Ref is only a field.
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
    T& operator*() const {  // throws if the Ref is empty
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

// Converts to false like a Ref when its target is destroyed, but the target's plain data can still be read. Never put a
// Keep into an object to which a Keep can point: the two could keep each other's memory for ever.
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

    T* Remains() const { return target; }  // also returns a destroyed target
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
