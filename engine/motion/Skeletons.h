#pragma once

#include <vector>

#include "engine/base/Event.h"

namespace engine {

class Skeleton;

// Lets all skeletons that are awake go on, once a frame, in the order in which they woke.
class Skeletons {
public:
    static Skeletons& Get();
    Skeletons();

    void Add(Skeleton& skeleton);
    void Remove(Skeleton& skeleton);

private:
    void Advance();

    std::vector<Skeleton*> awake;  // with gaps, until the round is over
    Subscription everyFrame;
};

}  // namespace engine
