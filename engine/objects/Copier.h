#pragma once

#include <vector>

#include "engine/objects/CopyTape.h"

namespace engine {

class Component;
class Object;
class Referable;

class Copier {
public:
    Object* Copy(const Object& source);

    // While a copy is being made: returns what corresponds to `target` in the copy, or `target` itself if it isn't
    // part of the source.
    static Referable* CopyOf(Referable* target);
    // Returns the copy of `component` on `copy`, a fresh copy of its object. Null if there is none.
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
