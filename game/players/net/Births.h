#pragma once

#include <map>
#include <set>

#include "game/data/castles/MapSpawnPreset.h"

namespace game {
class ModelSpawnMapObject;
class PlayerController;

// What another device has born for a player of its own. Some of it the map gives him: each thing once, the rest of its
// squad, and those who come out of it.
class Births {
public:
    explicit Births(const PlayerController& player) : player(player) {}

    std::set<int> Believed;  // numbers of those who were born here, also of who has fallen since
    bool IsGift(const ModelSpawnMapObject& model, int spawnId, engine::Vec2 place);

    static int SquadSize(const PlayerController& player, const ModelSpawnMapObject& model);

private:
    void Unpack(const ModelSpawnMapObject& model, const MapSpawnPreset::DefaultSpawnPreset& entry);

    const PlayerController& player;
    std::map<int, int> gifts;  // by record: so many are still to come
};

}  // namespace game
