#include "engine/objects/Successor.h"

#include "engine/objects/CopyTape.h"
#include "engine/objects/Object.h"

namespace engine {

namespace {

const Object* ObjectOf(const Referable* target) {
    if (const auto* component = dynamic_cast<const Component*>(target))
        return component->Owner();
    return dynamic_cast<const Object*>(target);
}

bool Holds(const Object& former, const Referable* target) {
    const Object* at = ObjectOf(target);
    while (at && at != &former)
        at = at->Parent();
    return at;
}

class Search : public CopyRecorder {
public:
    Search(CopyTape& tape, const Object& former) : CopyRecorder(tape), former(former) {}

    Referable* Link(Referable* now, Referable* (*pick)(Object&)) override {
        found |= Holds(former, now);
        return CopyRecorder::Link(now, pick);
    }

    bool found = false;

private:
    const Object& former;
};

class Change : public CopyPlayer {
public:
    Change(CopyTape& tape, const Object& former, Object& next) : CopyPlayer(tape), former(former), next(next) {}

    Referable* Link(Referable* now, Referable* (*pick)(Object&)) override {
        Referable* target = CopyPlayer::Link(now, pick);
        if (!Holds(former, target))
            return target;
        Object* same = SameIn(*ObjectOf(target));
        return same ? pick(*same) : nullptr;
    }

private:
    Object* SameIn(const Object& inside) const {
        if (&inside == &former)
            return &next;
        const Object* above = SameIn(*inside.Parent());
        return above ? above->Child(inside.name) : nullptr;
    }

    const Object& former;
    Object& next;
};

}  // namespace

void PassReferences(const Object& root, const Object& former, Object& next) {
    CopyTape tape;
    for (Component* component : root.GetBelow<Component>()) {
        tape.Clear();
        Search search(tape, former);
        component->Describe(search);
        if (!search.found)
            continue;
        Change change(tape, former, next);
        component->Describe(change);
    }
}

}  // namespace engine
