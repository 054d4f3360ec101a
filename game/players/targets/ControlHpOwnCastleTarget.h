#pragma once

#include "game/players/targets/IEndTarget.h"

namespace game {
class MapObject;

// "hp_castle:0.5": the battle is lost as soon as the player's castle has less than this share of its hit points.
class ControlHpOwnCastleTarget : public IEndTarget {
public:
    void InitTarget(const MapController& map, const Params& param) override;
    bool CheckConfirmTarget(const MapController& map, const Params& param) override;
    bool IsWinCondition() const override { return false; }
    bool IsStanding() const override { return true; }
    std::string NameTarget() const override;

private:
    float percent = 0;  // a share, 0 to 1
    engine::Ref<MapObject> castle;
};

}  // namespace game
