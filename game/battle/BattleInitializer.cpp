#include "game/battle/BattleInitializer.h"

#include <algorithm>
#include <string>
#include <string_view>

#include "engine/assets/Assets.h"
#include "engine/base/Error.h"
#include "engine/base/Text.h"
#include "engine/core/Clock.h"
#include "engine/core/Waits.h"
#include "engine/data/Log.h"
#include "engine/match/RoomClient.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Template.h"
#include "game/battle/BattleManager.h"
#include "game/battle/BattleSettings.h"
#include "game/battle/net/PhotonManager.h"
#include "game/data/MainGameData.h"
#include "game/data/PrefabLinks.h"
#include "game/data/castles/SpawnPointWavesData.h"
#include "game/data/units/InfoUnit.h"
#include "game/map/MapContent.h"
#include "game/map/MapController.h"
#include "game/map/sight/MiniMap.h"
#include "game/players/PlayerController.h"
#include "game/players/PlayerData.h"
#include "game/players/targets/TargetsController.h"

namespace game {

using engine::Template;

namespace {

void Tell(const std::string& text) { engine::Log(engine::LogLevel::Info, text); }

const ModelSpawnMapObject* Find(std::int64_t id) {
    return MainGameData::Get().FindUnitOrBuildingModelById(static_cast<int>(id));
}

// Published records may lack a unit or building that the map names. The battle then starts without it.
const ModelSpawnMapObject* Find(const ObjectNameSerialize& name) {
    const auto* model = dynamic_cast<const ModelSpawnMapObject*>(MainGameData::Get().GetModelFromName(name));
    if (!model)
        engine::Log(engine::LogLevel::Warning,
                    "The battle starts without \"" + name.NameObject() + "\": there is no such unit or building.");
    return model;
}

// Goals may bring enemies of their own: "reach_target_and_spawn_enemy:2:301" brings the unit 301.
const ModelSpawnMapObject* FindEnemyOf(const std::string& endTarget) {
    if (endTarget.find("reach_target_and_spawn_enemy") == endTarget.npos)
        return nullptr;
    const std::vector<std::string_view> parts = engine::Split(endTarget, ':');
    return parts.size() < 3 ? nullptr : Find(engine::ToNumber<int>(parts[2]).value_or(0));
}

const engine::Asset<Template>& PrefabOf(const Member& member) {
    const PrefabLinks& links = PrefabLinks::Get();
    const bool isHuman = member.PlayerType == PlayerType::Player;
    if (!BattleManager::IsNetGame())
        return isHuman ? links.MainPlayerControllerPrefab : links.PlayerControllerAIPrefab;
    if (member.Device == engine::RoomClient::Get().Me())
        return isHuman ? links.PlayerControllerSenderPrefab : links.PlayerControllerAISender;
    return isHuman ? links.PlayerControllerReceiverPrefab : links.PlayerControllerAIReceiver;
}

}  // namespace

engine::Task<bool> BattleInitializer::InitializeBattle() {
    DisposeBattle();
    if (BattleManager::IsNetGame())
        reports = PhotonManager::Get().OnEvent.Subscribe(
            [this](PhotonEventCode code) { loadedPlayers += code == PhotonEventCode::PlayerLoaded; });
    co_await LoadMap();
    co_await LoadUsedUnits();
    DeleteFlyNavMesh();
    InitPlayerControllers();
    if (BattleManager::IsNetGame()) {
        engine::RoomClient::Get().Hold(false);  // the players exist now, so messages can reach them
        if (!co_await AllPlayersLoaded()) {
            Tell("Players not loaded");
            co_return false;
        }
        Tell("All players loaded");
    }
    InitPlayerControllersSpawnPresets();
    if (BattleManager::IsNetGame()) {
        if (!co_await AllPlayersLoaded()) {
            Tell("Players not spawned presets");
            co_return false;
        }
        Tell("All players spawn presets loaded");
    }
    InitializeBattleTargets();
    co_return true;
}

engine::Task<bool> BattleInitializer::AllPlayersLoaded() {
    const auto players = std::ranges::count(BattleManager::Players(), PlayerType::Player,
                                            [](const auto& member) { return member->PlayerType; });
    PhotonManager::Get().SendEvent(PhotonEventCode::PlayerLoaded);
    ++loadedPlayers;
    const double end = engine::Clock::Get().RealTime() + PlayersLoadingWaitTime;
    co_await engine::Until([&] {
        return loadedPlayers >= players || engine::Clock::Get().RealTime() >= end ||
               std::ssize(engine::RoomClient::Get().Players()) < players;  // somebody has left, perhaps this device
    });
    if (loadedPlayers < players)
        co_return false;
    loadedPlayers -= static_cast<int>(players);
    co_return true;
}

engine::Asset<Template> BattleInitializer::FindUsedAssetByName(std::string_view address) {
    if (const auto found = useAssets.find(address); found != useAssets.end())
        return found->second;
    const bool known = std::ranges::any_of(MainGameData::Get().unitsModel(), [&](const auto& one) {
        const auto* model = dynamic_cast<const ModelSpawnMapObject*>(one.get());
        return model && !address.empty() && model->spawnObjectRef == address;
    });
    if (!known)
        return nullptr;
    return useAssets[std::string(address)] = engine::Assets::Get().LoadNow<Template>(address);
}

engine::Task<> BattleInitializer::LoadMap() {
    Tell("Loading map " + std::to_string(BattleManager::CastleConfig().MapId));
    const std::string address = BattleManager::CastleConfig().Map();
    useAssets[address] = co_await engine::Assets::Get().Load<Template>(address);
    auto* mapContent = engine::Instantiate(useAssets[address]->Root().Get<MapContent>());
    if (!mapContent)
        throw engine::Error(address + " has no MapContent on top");
    mapContent->LoadPreSpawnedItems();
    MapController::Get()->Initialize(*mapContent);
    if (!MiniMap::IsNull()) {
        MiniMap::Get()->Initialize();
        engine::Log(engine::LogLevel::Info, "MiniMap initialized");
    }
    Tell("Map loaded");
}

engine::Task<> BattleInitializer::LoadUsedUnits() {
    Tell("Loading units");
    const BattleSettings& settings = BattleManager::Settings();
    for (const auto* ids : {&settings.CastleConfig.Units, &settings.CastleConfig.TowersModel})
        for (const std::int64_t id : *ids)
            co_await LoadOneObject(Find(id));
    for (const std::string& endTarget : settings.CastleConfig.EndTarget)
        co_await LoadOneObject(FindEnemyOf(endTarget));

    // The player can buy these without owning their cards.
    for (const auto& one : MainGameData::Get().unitsModel())
        if (const auto* model = dynamic_cast<const ModelSpawnMapObject*>(one.get());
            model && model->isShowInLeftPanel && model->categorySpawnObject != CategorySpawnObject::Units &&
            model->categorySpawnObject != CategorySpawnObject::Towers)
            co_await LoadOneObject(model);

    for (const auto& member : settings.Players()) {
        const Deck deck = member->PlayerData->Deck;  // a copy, because the player's deck may be replaced meanwhile
        for (const auto* cards : {&deck.Units, &deck.Towers})
            for (const Deck::Unit& card : *cards)
                co_await LoadOneObject(Find(card.Id));
        co_await PreloadSpawnPreset(*member->MapSpawnPreset);
    }
    Tell("Units loaded");
}

engine::Task<> BattleInitializer::LoadOneObject(const ModelSpawnMapObject* model) {
    if (!model || !loadedModels.insert(model).second)
        co_return;
    for (const ObjectNameSerialize& additional : model->additionalObjects)
        co_await LoadOneObject(Find(additional));
    if (const auto* unit = dynamic_cast<const InfoUnit*>(model))
        hasFlyUnits |= unit->positionInSpace == UnitPositionInSpace::Fly;
    if (!model->spawnObjectRef.empty())
        useAssets[model->spawnObjectRef] = co_await engine::Assets::Get().Load<Template>(model->spawnObjectRef);
}

engine::Task<> BattleInitializer::PreloadSpawnPreset(const MapSpawnPreset& mapSpawnPreset) {
    for (const auto& entry : mapSpawnPreset.listPreset) {
        co_await LoadOneObject(Find(entry.spawnMapObjectName));
        for (const PropertyData& property : entry.upgradableParam) {
            co_await LoadOneObject(property.GetCustomObject<ModelSpawnMapObject>());
            if (const auto* gate = property.GetCustomObject<SpawnPointWavesData>())
                for (const Wave& wave : gate->waves)
                    for (const UnitWaveDesc& units : wave.units)
                        co_await LoadOneObject(Find(units.unitModel));
        }
    }
    for (const ObjectNameSerialize& name : mapSpawnPreset.AnotherLoadIdUnits)
        co_await LoadOneObject(Find(name));
}

void BattleInitializer::DeleteFlyNavMesh() {
    if (!hasFlyUnits)
        engine::Destroy(MapController::Get()->Content().flyNavMeshSurface.Get());
}

void BattleInitializer::InitPlayerControllers() {
    engine::Object* parent = engine::NewObject("PlayerControllers");
    for (const auto& member : BattleManager::Players()) {
        const auto& prefab = PrefabOf(*member);
        auto* controller = prefab ? engine::Instantiate(prefab->Root().Get<PlayerController>(), parent) : nullptr;
        if (!controller)
            throw engine::Error("PrefabLinks.json names no template with a PlayerController for " +
                                member->PlayerData->Name);
        member->SetPlayer(*controller);
    }
    for (const auto& member : BattleManager::Players())
        member->PlayerController->Initialize();
    Tell("Player controllers initialized");
}

void BattleInitializer::InitPlayerControllersSpawnPresets() {
    for (const auto& member : BattleManager::Players())
        member->PlayerController->InitializeSpawnPreset();
    Tell("Spawn presets initialized");
}

void BattleInitializer::InitializeBattleTargets() {
    TargetsController::Get().InitializeTargetsForBattle(*MapController::Get()->TargetsContent());
    Tell("Battle targets initialized");
}

void BattleInitializer::DisposeBattle() {
    useAssets.clear();
    loadedModels.clear();
    hasFlyUnits = false;
    loadedPlayers = 0;
    reports.End();
}

}  // namespace game
