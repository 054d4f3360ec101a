#pragma once

#include <cstddef>
#include <memory>
#include <utility>
#include <vector>

namespace engine {

// Holds the single instances of one run, so that a second run in the same process starts clean. `Of` creates an
// instance when it is first needed.
class Singles {
public:
    Singles() = default;
    Singles(const Singles&) = delete;
    Singles& operator=(const Singles&) = delete;
    ~Singles();

    static Singles& Now() {
        if (!now)
            ThrowNone();
        return *now;
    }
    static Singles* Use(Singles* run);  // makes `run` the present one on this thread, and returns the previous one
    static bool HasNow() { return now; }

    template <class T>
    T& Of() {
        if (T* made = Find<T>())
            return *made;
        return Put(std::make_unique<T>());
    }

    template <class T>
    T* Find() const {
        const std::size_t slot = SlotOf<T>();
        return slot < slots.size() ? static_cast<T*>(slots[slot]) : nullptr;
    }

    template <class T>
    T& Put(std::unique_ptr<T> made) {
        T* single = made.get();
        Keep(SlotOf<T>(), single, [](void* what) { delete static_cast<T*>(what); });
        made.release();
        return *single;
    }

    void Clear();  // destroys the newest instance first

private:
    struct Made {
        std::size_t slot;
        void* what;
        void (*destroy)(void*);
    };

    template <class T>
    static std::size_t SlotOf() {
        static const std::size_t slot = NextSlot();
        return slot;
    }
    static std::size_t NextSlot();
    [[noreturn]] static void ThrowNone();
    void Keep(std::size_t slot, void* what, void (*destroy)(void*));

    static constinit thread_local Singles* now;
    std::vector<void*> slots;
    std::vector<Made> order;
};

}  // namespace engine
