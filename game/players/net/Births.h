#pragma once

#include <map>
#include <set>

#include "game/data/castles/MapSpawnPreset.h"

namespace game {
class ModelSpawnMapObject;
class PlayerController;

// Knows which objects a player on another device gets for free: those that the map gives him, and what comes with them,
// such as the rest of a squad.
class Births {
public:
    explicit Births(const PlayerController& player) : player(player) {}

    std::set<int> Believed;  // ids of all objects that were accepted here, including dead ones
    // Returns true if the map gives the player this object. Call it only once for each object, because it counts them.
    bool IsGift(const ModelSpawnMapObject& model, int spawnId, engine::Vec2 place);

    static int SquadSize(const PlayerController& player, const ModelSpawnMapObject& model);

private:
    void Unpack(const ModelSpawnMapObject& model, const MapSpawnPreset::DefaultSpawnPreset& entry);

    const PlayerController& player;
    std::map<int, int> gifts;  // how many free objects of each record may still come
};

}  // namespace game
