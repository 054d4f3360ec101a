#pragma once

#include <vector>

#include "engine/base/Singles.h"

namespace engine {

// The active components of one class, in the order in which they became active.
template <class T>
class Awake {
public:
    static std::vector<T*>& All() { return Singles::Now().Of<Awake>().all; }

private:
    std::vector<T*> all;
};

}  // namespace engine
