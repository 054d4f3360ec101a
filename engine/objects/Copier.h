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

    // Call this only while a copy is being made. Returns the copy of a target inside the source; any other target is
    // returned as it is.
    static Referable* CopyOf(Referable* target);
    // Returns the copy of `component` on `copy`, which was just copied from the component's object. Null if `copy` is
    // null, or if the component was marked for destruction and therefore not copied.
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
