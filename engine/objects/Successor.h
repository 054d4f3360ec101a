#pragma once

namespace engine {

class Object;

// All below `root` that refers to `former`, or to something inside it, refers to the same place of `next` from now on;
// to nothing, where nothing that fits stands there.
void PassReferences(const Object& root, const Object& former, Object& next);

}  // namespace engine
