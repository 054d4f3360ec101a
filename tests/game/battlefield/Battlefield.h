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

// An empty meadow with two or more sides, each of them the enemy of all others. The battle runs, by default without
// goals.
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

    // Puts a single unit or house on the map. `record` is the name of a file in content/records/units/. The object
    // joins the battle in the next frame.
    MapObject& Spawn(int side, std::string_view record, engine::Vec2 place);
    template <class T>
    T& Spawn(int side, std::string_view record, engine::Vec2 place) {
        return dynamic_cast<T&>(Spawn(side, record, place));
    }
    // Puts a record on the map as if it had been bought: units come as a whole squad. Returns the first unit.
    MapObject& SpawnSquad(int side, std::string_view record, engine::Vec2 place);
    const ModelSpawnMapObject& Find(std::string_view record);  // also loads the assets of the record

    // Puts an object on the map as if it had been there before the battle. `address` is a file in content/templates/,
    // such as "buildings/cavesite".
    template <class T>
    T& Place(const std::string& address, engine::Vec2 place) {
        return dynamic_cast<T&>(PutOnMap(address, place));
    }

private:
    MapObject& PutOnMap(const std::string& address, engine::Vec2 place);

    // Spawned objects need their templates for as long as they exist.
    std::set<std::shared_ptr<const engine::Template>> templates;
};

}  // namespace game
