#pragma once

#include <memory>
#include <set>
#include <string>
#include <string_view>

#include "engine/core/Waits.h"
#include "game/battle/BattleSettings.h"
#include "game/map/MapController.h"
#include "game/players/PlayerController.h"
#include "tests/stage/Stage.h"

namespace engine {
class Template;
}

namespace game {

// An empty meadow with two sides or more, each of them the other's enemy, and a battle that runs and has no goals.
//
//     Battlefield field;
//     auto& fighter = field.Spawn<FightUnit>(0, "Fighter", {10, 10});
//     field.stage.Advance(Seconds(2));
//
// The first side is the player at this device.
class Battlefield {
public:
    explicit Battlefield(int sides = 2, engine::AppOptions options = {}, BattleDefinition definition = {});

    engine::Stage stage;

    PlayerController& Side(int index) const;
    MapController& Map() const { return *MapController::Get(); }

    // One of the records in content/records/units/, alone, at its first level. It takes part from the next frame on.
    MapObject& Spawn(int side, std::string_view record, engine::Vec2 place);
    template <class T>
    T& Spawn(int side, std::string_view record, engine::Vec2 place) {
        return dynamic_cast<T&>(Spawn(side, record, place));
    }
    // As a player would: a whole squad of what has one. Gives the first.
    MapObject& SpawnSquad(int side, std::string_view record, engine::Vec2 place);
    const ModelSpawnMapObject& Find(std::string_view record);  // loads what it needs, too

    // What stood on the map before the battle: one of content/templates/, such as "buildings/cavesite".
    template <class T>
    T& Place(const std::string& address, engine::Vec2 place) {
        return dynamic_cast<T&>(PutOnMap(address, place));
    }

private:
    MapObject& PutOnMap(const std::string& address, engine::Vec2 place);

    std::set<std::shared_ptr<const engine::Template>> templates;  // who is spawned needs his for as long as he lives
};

}  // namespace game
