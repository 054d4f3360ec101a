#pragma once

#include "engine/touch/Raycaster.h"

namespace game {

// Lets one of the game's canvases take touches; while a lesson asks for it, only on what it has marked.
class RtsRaycaster : public engine::Raycaster {
public:
    static constexpr char TagExcept[] = "OneExceptClick";  // of the objects that may still be touched

    bool IsBlockExcept() const { return onlyTag == TagExcept; }
    void SetBlockExcept(bool on) { onlyTag = on ? TagExcept : ""; }
};

}  // namespace game
