#pragma once

#include <vector>

#include "engine/base/Singles.h"

namespace engine {

// The components of one class that are awake, in the order in which they woke.
template <class T>
class Awake {
public:
    static std::vector<T*>& All() { return Singles::Now().Of<Awake>().all; }

private:
    std::vector<T*> all;
};

}  // namespace engine
