#pragma once

#include <set>
#include <vector>

#include "engine/map/SightGrid.h"

namespace game {
class PlayerController;

// What one side of a battle sees: whatever is around its objects. It asks their players' lists, so that an army needs
// no circles of its own.
class PlayerSight : public engine::SightGrid {
public:
    void Describe(engine::Archive& archive) override;

    bool isLocal =
        true;  // of the player at this device, who also sees whom he and his allies fight; else of all others together

protected:
    void LookAround() override;

private:
    void SeeHome(const PlayerController& player);
    void SeeAll(const PlayerController& player);
    void SeeAttacked(const PlayerController& enemy);
    void SeeOnce(engine::Vec2 center, float radius);  // those who stand together mostly see the same

    std::set<int> homes;        // seen already, by their players
    std::vector<float> widest;  // that somebody in this cell has seen in this round
};

}  // namespace game
