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

// A component of type T on the same object, which this component can't work without: Beside<Button>(*this). If data
// doesn't have it, the error says where.
template <class T>
T& Beside(const Component& part) {
    return detail::Given(part.Owner()->Get<T>(), part, " beside it");
}

// The same, but on the component's object or the nearest one above it: Above<ScrollView>(*this).
template <class T>
T& Above(const Component& part) {
    return detail::Given(part.Owner()->GetAbove<T>(), part, " above it");
}

}  // namespace engine
