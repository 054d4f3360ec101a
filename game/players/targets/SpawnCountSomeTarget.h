#pragma once

#include <cstdint>
#include <string>

#include "game/players/targets/IEndTarget.h"

namespace game {

// "build:201:2": the player has so many objects of that record's kind. Any tower does, if it names one.
class SpawnCountSomeTarget : public IEndTarget {
public:
    void InitTarget(const MapController& map, const Params& param) override;
    bool CheckConfirmTarget(const MapController& map, const Params& param) override;
    std::string NameTarget() const override { return nameTarget + UpdateCount(); }

private:
    std::int64_t Present() const;
    std::string UpdateCount() const;  // " 1/2"; nothing where one is enough

    std::string nameTargetSpawn;  // the kind
    std::int64_t count = 0;
    std::string nameTarget;
};

}  // namespace game
