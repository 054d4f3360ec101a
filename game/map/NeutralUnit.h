#pragma once

#include "engine/objects/Component.h"

namespace game {

// Marks a unit that a map has placed, for the first frame of its life.
class NeutralUnit : public engine::Component {
public:
    void OnStart() override;

private:
    engine::Task<> FindUnit();
};

}  // namespace game
