#pragma once

#include "game/players/targets/IEndTarget.h"

namespace game {

// "destroy_target:12": all enemy objects with this record's id must be destroyed.
class DestroyTarget : public IEndTarget {
public:
    void InitTarget(const MapController& map, const Params& param) override;
    bool IsReached() const override;
    std::string NameTarget() const override;

private:
    int idObject = 0;
    std::string nameForDestroy;
};

}  // namespace game
