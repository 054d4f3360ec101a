/*
 * Gives each type T its own list of pointers, reached through Singles::Now().
 */
#pragma once

#include <vector>

#include "engine/base/Singles.h"

namespace engine {

template <class T>
class Awake {
public:
    static std::vector<T*>& All() { return Singles::Now().Of<Awake>().all; }

private:
    std::vector<T*> all;
};

}  // namespace engine
