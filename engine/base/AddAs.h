/*
 * Registers each T under Base, one Classes::Add call apiece.
 */
#pragma once

#include "engine/base/Classes.h"

namespace engine {

template <class Base, class... T>
void AddAs() {
    (Classes::Get().Add<T, Base>({}), ...);
}

}  // namespace engine
