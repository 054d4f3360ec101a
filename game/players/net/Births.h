#pragma once

#include <map>
#include <set>

#include "game/data/castles/MapSpawnPreset.h"

namespace game {
class ModelSpawnMapObject;
class PlayerController;

// Checks the objects that another device creates for its player. The map gives some of them for free: each listed
// object once, the rest of its squad, and the units that a gate sends out.
class Births {
public:
    explicit Births(const PlayerController& player) : player(player) {}

    std::set<int> Believed;  // ids of all objects that were accepted here, including dead ones
    bool IsGift(const ModelSpawnMapObject& model, int spawnId, engine::Vec2 place);

    static int SquadSize(const PlayerController& player, const ModelSpawnMapObject& model);

private:
    void Unpack(const ModelSpawnMapObject& model, const MapSpawnPreset::DefaultSpawnPreset& entry);

    const PlayerController& player;
    std::map<int, int> gifts;  // how many free objects of each record may still come
};

}  // namespace game
