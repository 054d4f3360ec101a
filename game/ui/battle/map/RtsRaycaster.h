#pragma once

#include "engine/base/Archive.h"
#include "engine/touch/Raycaster.h"

namespace game {

enum class BlockingObjects { None, TwoD, ThreeD, All };

// Lets one of the game's canvases take touches. While a lesson limits the touches, only the objects that the lesson has
// marked take them.
class RtsRaycaster : public engine::Raycaster {
public:
    static constexpr char TagExcept[] = "OneExceptClick";

    void Describe(engine::Archive& archive) override {
        Raycaster::Describe(archive);
        archive("ignoreReversedGraphics", ignoreReversedGraphics)("blockingObjects", blockingObjects);
    }

    bool IsBlockExcept() const { return onlyTag == TagExcept; }
    void SetBlockExcept(bool on) { onlyTag = on ? TagExcept : ""; }

    // These two have no effect: on a flat canvas no picture faces away, and no object of the map covers a canvas.
    bool ignoreReversedGraphics = true;
    game::BlockingObjects blockingObjects = BlockingObjects::None;
};

}  // namespace game
