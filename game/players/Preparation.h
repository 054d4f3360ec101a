#pragma once

#include <cstdint>

#include "engine/base/Referable.h"

namespace game {
class ModelSpawnMapObject;
class PlaceForBuildWorker;
class PlayerController;

// A purchase that a player has paid for and doesn't have yet. It lives in the task that prepares the purchase. If that
// task ends for any reason without calling Spend, the player gets the gold back.
class Preparation {
public:
    Preparation(PlayerController& player, const ModelSpawnMapObject& model);  // takes the price from the player
    Preparation(const Preparation&) = delete;
    ~Preparation();

    const ModelSpawnMapObject& Model;
    const std::int64_t Price;                // the price that was paid
    engine::Ref<PlaceForBuildWorker> Place;  // where the house will stand; null for a unit

    void Begin();  // starts the work, which takes the cool-down
    bool HasBegun() const { return begin >= 0; }
    float CoolDown() const { return coolDown; }  // seconds from Begin until it is ready
    bool IsReady() const;
    float Progress() const;  // the share of the work that is done, 0 to 1
    void Spend() { isSpent = true; }

private:
    engine::Ref<PlayerController> player;
    double begin = -1;  // game time when the work began; -1: it hasn't
    float coolDown = 0;
    bool isSpent = false;
};

}  // namespace game
