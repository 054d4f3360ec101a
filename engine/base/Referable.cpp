#include "engine/base/Referable.h"

#include <string>

#include "engine/base/Error.h"

namespace engine {

namespace detail {

LifePointer::LifePointer(const Referable* target) {
    if (!target)
        return;
    if (!target->life)
        target->life = new Life{.exists = target->exists};
    life = target->life;
    ++life->refs;
}

void LifePointer::Free(Life* life) { delete life; }

void ThrowEnded(const char* type) {
    throw Error(std::string("A destroyed object was used, or one that was never set: ") + type);
}

}  // namespace detail

Referable::~Referable() {
    End();
    if (!life)
        return;
    life->isAllocated = false;
    if (life->refs == 0)
        delete life;
}

void Referable::End() {
    exists = false;
    if (life)
        life->exists = false;
}

}  // namespace engine
