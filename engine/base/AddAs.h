#pragma once

#include "engine/base/Classes.h"

namespace engine {

// Registers classes of one family under their own names: AddAs<Record, Effect, InfoUnit>();
template <class Base, class... T>
void AddAs() {
    (Classes::Get().Add<T, Base>({}), ...);
}

}  // namespace engine
