#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/Waits.h"

namespace engine {

class Clock;

namespace detail {

// Waiting tasks, in the order in which they began to wait.
class Sleepers {
public:
    void Add(Waiting& waiting, double due, std::uint32_t firstFrame);
    void Forget(std::uint32_t place);
    void Wake(const Clock& clock);

private:
    struct Entry {
        Waiting* waiting;
        double due;
        std::uint32_t firstFrame;
        WakeBy by;
    };

    void CloseGaps();

    std::vector<Entry> entries;
    std::size_t gaps = 0;
};

class AllSleepers {
public:
    static AllSleepers& Get();

    Sleepers ordinary, untilEndOfFrame;
};

}  // namespace detail

}  // namespace engine
