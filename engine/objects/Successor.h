#pragma once

namespace engine {

class Object;

// Changes all references inside `root` that point to `former` or into it: they now point to the same place in `next`.
// If nothing that fits is there, they become null.
void PassReferences(const Object& root, const Object& former, Object& next);

}  // namespace engine
