#pragma once

#include <cstdint>

#include "engine/base/Referable.h"

namespace game {
class ModelSpawnMapObject;
class PlaceForBuildWorker;
class PlayerController;

// A purchase that is paid for but not ready. If it is destroyed before Spend is called, the player gets the gold back.
class Preparation {
public:
    Preparation(PlayerController& player, const ModelSpawnMapObject& model);  // takes the price from the player
    Preparation(const Preparation&) = delete;
    ~Preparation();

    const ModelSpawnMapObject& Model;
    const std::int64_t Price;
    engine::Ref<PlaceForBuildWorker> Place;  // where the house will stand; null for a unit

    void Begin();
    bool HasBegun() const { return begin >= 0; }
    float CoolDown() const { return coolDown; }  // seconds
    bool IsReady() const;
    float Progress() const;  // 0 to 1
    void Spend() { isSpent = true; }

private:
    engine::Ref<PlayerController> player;
    double begin = -1;  // game time when the work began; -1: it hasn't
    float coolDown = 0;
    bool isSpent = false;
};

}  // namespace game
