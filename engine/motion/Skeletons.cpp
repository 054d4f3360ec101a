#include "engine/motion/Skeletons.h"

#include <algorithm>

#include "engine/base/Singles.h"
#include "engine/core/App.h"
#include "engine/core/Clock.h"
#include "engine/data/Log.h"
#include "engine/motion/Skeleton.h"
#include "engine/objects/Object.h"

namespace engine {

Skeletons& Skeletons::Get() { return Singles::Now().Of<Skeletons>(); }

Skeletons::Skeletons()
    : everyFrame(App::Get().Every(
          Phase::Skeletons, [this] { Advance(); }, Rank::Engine)) {}

void Skeletons::Add(Skeleton& skeleton) { awake.push_back(&skeleton); }

void Skeletons::Remove(Skeleton& skeleton) {
    std::replace(awake.begin(), awake.end(), &skeleton, static_cast<Skeleton*>(nullptr));
}

void Skeletons::Advance() {
    const Clock& clock = Clock::Get();
    for (std::size_t i = 0; i < awake.size(); ++i)  // an index, because events may activate or deactivate skeletons
        if (Skeleton* skeleton = awake[i])
            try {
                skeleton->Advance(skeleton->realTime ? clock.RealDelta() : clock.Delta(), clock.Frame());
            } catch (...) {
                ReportException("An event of " + skeleton->Owner()->name + "'s skeleton");
            }
    std::erase(awake, nullptr);
}

}  // namespace engine
