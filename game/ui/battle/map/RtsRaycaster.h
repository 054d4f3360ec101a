#pragma once

#include "engine/base/Archive.h"
#include "engine/touch/Raycaster.h"

namespace game {

enum class BlockingObjects { None, TwoD, ThreeD, All };

// Lets one of the game's canvases take touches; while a lesson asks for it, only on what it has marked.
class RtsRaycaster : public engine::Raycaster {
public:
    static constexpr char TagExcept[] = "OneExceptClick";  // of the objects that may still be touched

    void Describe(engine::Archive& archive) override {
        Raycaster::Describe(archive);
        archive("ignoreReversedGraphics", ignoreReversedGraphics)("blockingObjects", blockingObjects);
    }

    bool IsBlockExcept() const { return onlyTag == TagExcept; }
    void SetBlockExcept(bool on) { onlyTag = on ? TagExcept : ""; }

    // On a flat canvas nothing faces away, and nothing of the map lies before it.
    bool ignoreReversedGraphics = true;
    game::BlockingObjects blockingObjects = BlockingObjects::None;
};

}  // namespace game
