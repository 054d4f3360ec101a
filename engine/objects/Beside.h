#pragma once

#include "engine/base/Classes.h"
#include "engine/base/Error.h"
#include "engine/objects/Object.h"

namespace engine {

namespace detail {

template <class T>
T& Given(T* found, const Component& part, const char* where) {
    if (found)
        return *found;
    const Classes::Info* info = Classes::Get().Find(typeid(Component), typeid(T));
    throw Error(part.Owner()->Path() + ": " + std::string(part.ClassName()) + " needs a " +
                std::string(info ? info->name : "part that is not there") + where);
}

}  // namespace detail

// Returns the component of type T on the same object, as in Beside<Button>(*this). Throws if there is none.
template <class T>
T& Beside(const Component& part) {
    return detail::Given(part.Owner()->Get<T>(), part, " beside it");
}

// Returns the component of type T on the same object or the nearest one above it, as in Above<ScrollView>(*this).
// Throws if there is none.
template <class T>
T& Above(const Component& part) {
    return detail::Given(part.Owner()->GetAbove<T>(), part, " above it");
}

}  // namespace engine
