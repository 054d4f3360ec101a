#pragma once

#include <cstdint>

#include "engine/base/Referable.h"

namespace game {
class ModelSpawnMapObject;
class PlaceForBuildWorker;
class PlayerController;

// Something that a player has paid for and does not have yet. Lives in the task that gets it ready: when that ends
// without having Spent the gold, whatever the reason, the player gets back what he paid.
class Preparation {
public:
    Preparation(PlayerController& player, const ModelSpawnMapObject& model);  // pays
    Preparation(const Preparation&) = delete;
    ~Preparation();

    const ModelSpawnMapObject& Model;
    const std::int64_t Price;                // as it was paid
    engine::Ref<PlaceForBuildWorker> Place;  // where a house is to stand; none: a unit

    void Begin();  // the work on it, which takes its cool-down
    bool HasBegun() const { return begin >= 0; }
    float CoolDown() const { return coolDown; }  // seconds, from its beginning on
    bool IsReady() const;
    float Progress() const;  // share of the work that is done
    void Spend() { isSpent = true; }

private:
    engine::Ref<PlayerController> player;
    double begin = -1;  // game time
    float coolDown = 0;
    bool isSpent = false;
};

}  // namespace game
