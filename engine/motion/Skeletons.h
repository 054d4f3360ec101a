#pragma once

#include <vector>

#include "engine/base/Event.h"

namespace engine {

class Skeleton;

// Advances all active skeletons once a frame, in the order in which they became active.
class Skeletons {
public:
    static Skeletons& Get();
    Skeletons();

    void Add(Skeleton& skeleton);
    void Remove(Skeleton& skeleton);

private:
    void Advance();

    std::vector<Skeleton*> awake;  // null where a skeleton was removed since the last frame
    Subscription everyFrame;
};

}  // namespace engine
