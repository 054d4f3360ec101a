#pragma once

#include "engine/base/Classes.h"
#include "engine/base/Error.h"
#include "engine/objects/Object.h"

namespace engine {

// What a component cannot do without on its own object: Beside<Button>(*this). Data may lack it; then the error says
// where.
template <class T>
T& Beside(const Component& part) {
    if (T* found = part.Owner()->Get<T>())
        return *found;
    const Classes::Info* info = Classes::Get().Find(typeid(Component), typeid(T));
    throw Error(part.Owner()->Path() + ": " + std::string(part.ClassName()) + " needs a " +
                std::string(info ? info->name : "part that is not there") + " beside it");
}

}  // namespace engine
