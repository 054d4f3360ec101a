#pragma once

#include <vector>

#include "engine/objects/CopyTape.h"

namespace engine {

class Component;
class Object;
class Referable;

// Copies objects with everything below them.
class Copier {
public:
    Object* Copy(const Object& source);  // the copy is inactive, and has no parent or scene yet

    // To be called while a copy is being made. Returns the copy of a target inside the source; any other target is
    // returned as it is.
    static Referable* CopyOf(Referable* target);
    // Returns the component of `copy` that was copied from this one.
    static Component* SameOn(const Object* copy, const Component& component);

private:
    Object* CopyTree(const Object& source);

    struct Pair {
        Component* source;
        Component* copy;
    };
    std::vector<Pair> pairs;
    std::vector<Object*> copied;
    CopyTape tape;
};

}  // namespace engine
