/*
 * Builds a small battle without the game's menus or real maps. The constructor makes a map from
 * two JSON templates, seats one member per side, enters the battle and gives each member a
 * controller. Spawn and SpawnSquad then look up a record with Find and let the side's controller
 * create it, while PutOnMap adds an object that belongs to the map itself. Find and PutOnMap keep
 * the templates they load in the battlefield.
 */
#include "tests/game/battlefield/Battlefield.h"

#include <nlohmann/json.hpp>

#include "app/Classes.h"
#include "engine/assets/Assets.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Template.h"
#include "game/battle/BattleManager.h"
#include "game/data/MainGameData.h"
#include "game/map/MapContent.h"
#include "game/players/PlayerData.h"
#include "game/start/LoadGameData.h"
#include "game/units/MapObject.h"

namespace game {

namespace {

// Ground and air have surfaces of the same size as the map, 100 by 50, so a new size has to be
// changed in all three places. The map refers to the air surface by the name of the child.
constexpr const char* meadow = R"({
    "name": "Meadow",
    "components": [{"type": "MapContent", "sizeMap": [100, 50], "flyNavMeshSurface": "Air"}],
    "children": [
        {"name": "Background", "components": [{"type": "NavSurface", "size": [100, 50]}]},
        {"name": "Air", "position": [0, 0, -5],
         "components": [{"type": "NavSurface", "size": [100, 50], "kind": "FlyAgent", "area": "FlyZone"}]},
        {"name": "StaticItem"}
    ]
})";

constexpr const char* map = R"({
    "name": "Map",
    "components": [{"type": "MapController", "moveItems": "MoveItems"}],
    "children": [{"name": "MoveItems"}]
})";

template <class T>
T& Make(const char* text) {
    const auto source = engine::Template::Read(engine::Json::parse(text), "the battlefield");
    return *engine::Instantiate(&source->Root())->Get<T>();
}

}  // namespace

// The comma operator registers the classes before the stage is constructed. The constructor's body
// would be too late, because the stage is a member.
Battlefield::Battlefield(int sides, engine::AppOptions options, BattleDefinition definition)
    : stage((app::RegisterClasses(), std::move(options)), LoadGameData) {
    Make<MapController>(map).Initialize(Make<MapContent>(meadow));

    auto preset = std::make_shared<MapPlayerPreset>();
    // Preset and settings must agree on the teams: side i gets team number i in both, so with
    // three sides the numbers are 0, 1 and 2 and nobody has an ally.
    preset->PlayerPresets.resize(sides);
    for (int i = 0; i < sides; ++i)
        preset->PlayerPresets[i].TeamNumber = static_cast<TeamNumber>(i);
    const auto settings = std::make_shared<BattleSettings>(std::move(definition), preset);
    for (int i = 0; i < sides; ++i) {
        Team& team = *settings->AddTeam(static_cast<TeamNumber>(i));
        if (i == 0)
            settings->AddMemberThisPlayer(team, PlayerData::GetMyPlayerData());
        else
            settings->AddMember(team, PlayerData::CreateStandardPlayerDataAI());
    }
    BattleManager::Get().Enter(settings);
    for (const auto& member : BattleManager::Players())
        member->SetPlayer(*engine::NewObject("Side")->Add<PlayerController>());
    // This is a second loop so that every member has its controller before the first one is
    // initialized.
    for (const auto& member : BattleManager::Players())
        member->PlayerController->Initialize();
}

PlayerController& Battlefield::Side(int index) const { return *BattleManager::Players()[index]->PlayerController; }

MapObject& Battlefield::Spawn(int side, std::string_view record, engine::Vec2 place) {
    // The first move leads to the place itself, so the object isn't sent elsewhere after it
    // appears.
    return Side(side).SpawnOne(Find(record), {.position = place, .firstMove = place});
}

MapObject& Battlefield::SpawnSquad(int side, std::string_view record, engine::Vec2 place) {
    return Side(side).SpawnObject(Find(record), {.position = place, .firstMove = place});
}

MapObject& Battlefield::PutOnMap(const std::string& address, engine::Vec2 place) {
    const auto source = engine::Assets::Get().LoadNow<engine::Template>("templates/" + address);
    templates.insert(source);
    auto* object = engine::Instantiate(source->Root().Get<MapObject>(), place, Map().StaticItems());
    // The content looks for its items again, now that the new object is among the static ones.
    // This has to come after Instantiate, or the object would be missed.
    Map().Content().LoadPreSpawnedItems();
    return *object;
}

const ModelSpawnMapObject& Battlefield::Find(std::string_view record) {
    const ObjectNameSerialize name(std::string(record), {});
    const auto* model = CastToType<ModelSpawnMapObject>(MainGameData::Get().GetModelFromName(name));
    // A misspelt name, or a record of another type, stops the test here with the name in the
    // message.
    if (!model)
        throw engine::Error("there is no record " + name.NameObject());
    templates.insert(engine::Assets::Get().LoadNow<engine::Template>(model->spawnObjectRef));
    // Additional objects can have further ones, so Find calls itself and keeps their templates,
    // too. Records must not lead back to themselves this way. A template that is found twice is
    // stored once, because `templates` is a set.
    for (const ObjectNameSerialize& additional : model->additionalObjects)
        Find(additional.NameObject());
    return *model;
}

}  // namespace game
