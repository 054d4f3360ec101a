#pragma once

#include "engine/assets/Record.h"

namespace game {

// A special ability, shared by all who have it: content/records/effects/. Each kind is a class of its own.
class Effect : public engine::Record {
public:
    void Describe(engine::Archive& archive) override {}
};

}  // namespace game
