#pragma once

#include "engine/base/Archive.h"
#include "engine/objects/Object.h"

namespace engine::detail {

// Finds the target of a reference of type T in data: the object itself, or its first component that is a T.
template <class T>
Referable* PickFrom(Object& object) {
    if constexpr (std::is_same_v<std::remove_const_t<T>, Object>)
        return &object;
    else
        return const_cast<Referable*>(AsReferable(object.Get<std::remove_const_t<T>>()));
}

}  // namespace engine::detail
