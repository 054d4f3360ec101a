#include "engine/base/Singles.h"

#include <atomic>

#include "engine/base/Error.h"

namespace engine {

constinit thread_local Singles* Singles::now = nullptr;

Singles::~Singles() { Clear(); }

void Singles::ThrowNone() { throw Error("No run has begun on this thread: there are no single instances yet."); }

Singles* Singles::Use(Singles* run) { return std::exchange(now, run); }

std::size_t Singles::NextSlot() {
    static std::atomic<std::size_t> next = 0;
    return next++;
}

void Singles::Keep(std::size_t slot, void* what, void (*destroy)(void*)) {
    if (slot >= slots.size())
        slots.resize(slot + 1);
    if (slots[slot])
        throw Error("A single instance was made twice.");
    order.push_back({slot, what, destroy});
    slots[slot] = what;
}

void Singles::Clear() {
    while (!order.empty()) {
        const Made newest = order.back();
        order.pop_back();
        newest.destroy(newest.what);  // its destructor may still call Get() of its own class and of older instances
        slots[newest.slot] = nullptr;
    }
}

}  // namespace engine
