#pragma once

#include <vector>

#include "engine/objects/CopyTape.h"

namespace engine {

class Component;
class Object;
class Referable;

// Makes copies of objects with all below them.
class Copier {
public:
    Object* Copy(const Object& source);  // asleep, and belongs to nobody yet

    // While a copy is being made: of something inside the source its copy, of all else itself.
    static Referable* CopyOf(Referable* target);
    static Component* SameOn(const Object* copy, const Component& component);  // the copy of that component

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
