#pragma once

#include <cstdint>
#include <string>

#include "game/players/targets/IEndTarget.h"

namespace game {

// "build:201:2": the player must have this many objects with the KindName of record 201. So if the record is a tower,
// all towers count.
class SpawnCountSomeTarget : public IEndTarget {
public:
    void InitTarget(const MapController& map, const Params& param) override;
    bool CheckConfirmTarget(const MapController& map, const Params& param) override;
    std::string NameTarget() const override { return nameTarget + UpdateCount(); }

private:
    std::int64_t Present() const;
    std::string UpdateCount() const;  // " 1/2"; empty if only one is needed

    std::string nameTargetSpawn;  // the KindName that counts
    std::int64_t count = 0;
    std::string nameTarget;
};

}  // namespace game
