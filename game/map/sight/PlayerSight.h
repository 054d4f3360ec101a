#pragma once

#include <set>
#include <vector>

#include "engine/map/SightGrid.h"

namespace game {
class PlayerController;

// Knows which parts of the map players see. It finds their objects in the players' lists, so units need no SightCircle.
class PlayerSight : public engine::SightGrid {
public:
    void Describe(engine::Archive& archive) override;

    // True: what the player at this device sees, including the enemies that he and his allies attack. False: what all
    // other players together see.
    bool isLocal = true;

protected:
    void LookAround() override;

private:
    void SeeHome(const PlayerController& player);
    void SeeAll(const PlayerController& player);
    void SeeAttacked(const PlayerController& enemy);
    void SeeOnce(engine::Vec2 center, float radius);  // skips units in a crowd, which see nearly the same

    std::set<int> homes;  // ids of the players whose castle's surroundings were already shown
    std::vector<float> widest;
};

}  // namespace game
