#include "game/players/PlayerController.h"

#include <algorithm>
#include <limits>
#include <set>

#include "engine/base/Random.h"
#include "engine/core/Broker.h"
#include "engine/core/Clock.h"
#include "engine/match/RoomClient.h"
#include "engine/objects/Instantiate.h"
#include "engine/paths/Navigation.h"
#include "game/battle/BattleManager.h"
#include "game/battle/BattleSettings.h"
#include "game/battle/MoneyController.h"
#include "game/common/GameMessages.h"
#include "game/common/P.h"
#include "game/common/Vector2Extension.h"
#include "game/data/Config.h"
#include "game/data/MainGameData.h"
#include "game/data/units/InfoBuilding.h"
#include "game/data/units/InfoUnit.h"
#include "game/data/units/InfoUpgrade.h"
#include "game/map/Castle.h"
#include "game/map/MapContent.h"
#include "game/map/MapController.h"
#include "game/map/SpawnPoint.h"
#include "game/map/SpawnUnitPoint.h"
#include "game/map/places/PlaceForBuildWorker.h"
#include "game/map/sight/FogOfWar.h"
#include "game/players/PerkProcessor.h"
#include "game/players/PlayerData.h"
#include "game/units/UpgradeWorker.h"
#include "game/units/fight/FightUnit.h"
#include "game/units/fight/Squad.h"

namespace game {

using engine::Object;
using engine::Vec3;

namespace {

constexpr float betweenUnitsOfSquad = 1.5f;
constexpr float besideItsPlace = 0.3f;  // units that the map places are sent only this far, so they stay there
constexpr float nearPlace = 5;          // how far a place may be from the building that the map puts on it
constexpr Vec3 gateWithoutCastle{5, 5};

struct SpawnIds {
    int last = 0;  // never reset, so that no object is mistaken for one of an earlier battle
};

bool IsNamedByMap(int spawnId) {
    return std::ranges::any_of(BattleManager::Players(), [spawnId](const auto& player) {
        const auto& preset = player->MapSpawnPreset->listPreset;
        return std::ranges::find(preset, static_cast<std::uint32_t>(spawnId),
                                 &MapSpawnPreset::DefaultSpawnPreset::spawnId) != preset.end();
    });
}

// Finds the record of this name; null if there is no such record, or if it has no template.
const ModelSpawnMapObject* FindModel(const ObjectNameSerialize& name) {
    const auto* model = dynamic_cast<const ModelSpawnMapObject*>(MainGameData::Get().GetModelFromName(name));
    return model && !model->spawnObjectRef.empty() ? model : nullptr;
}

Vec3 AnyOf(const std::vector<engine::Ref<Object>>& points) {
    return points[engine::Random::Get().Range(0, static_cast<int>(points.size()))]->Position();
}

}  // namespace

int PlayerController::PlayerId() const { return Member ? Member->Id : 0; }
bool PlayerController::IsLocal() const { return Member && Member.get() == BattleManager::ThisPlayer(); }
bool PlayerController::IsPlayedHere() const {
    return !BattleManager::IsNetGame() || !Member || Member->Device == engine::RoomClient::Get().Me();
}
const PlayerData& PlayerController::PlayerData() const { return *Member->PlayerData; }
MapController& PlayerController::Map() const { return *MapController::Get(); }

void PlayerController::Initialize() {
    UpdateUpgradeWorker(CreateUpgradeWorker());
    const auto hear = [](MessageID id, auto call) {
        return engine::Broker::Get().Subscribe(id, [call](const engine::Message&) { call(); });
    };
    autoCraft = hear(MessageID::AutoCraft, [this] { AutoCraft(); });
    cardsLocked = hear(MessageID::LockSpawnerSlot, [this] { Orders.lockBuilding = true; });
    cardsFree = hear(MessageID::UnlockSpawnerSlot, [this] { Orders.lockBuilding = false; });
    engine::Broker::Get().Connect(this, MessageID::SpawnOnPlace, &PlayerController::OnSpawnOnPlace);
    InitAllPoints(*Member->MapSpawnPreset);
    OnInitialize();
}

void PlayerController::OnSpawnOnPlace(const SpawnOnPlaceMsg& message) { Shop.BeginAt(message.PlaceForObj.Get()); }

// Upgrades that are bought in a battle are lost after it, so this UpgradeWorker doesn't save them.
std::shared_ptr<UpgradeWorker> PlayerController::CreateUpgradeWorker() const {
    return std::make_shared<game::UpgradeWorker>(false, "main_upgrades", &PlayerData().Upgrades);
}

void PlayerController::UpdateUpgradeWorker(std::shared_ptr<game::UpgradeWorker> worker) {
    upgradeWorker = std::move(worker);
    upgradeUpdates =
        upgradeWorker->UpdateComplete.Subscribe([this](const InfoUpgrade& upgrade) { OnUpgradeWorkerUpdate(upgrade); });
}

void PlayerController::OnUpgradeWorkerUpdate(const InfoUpgrade& upgrade) {
    std::vector<int> ids;
    for (const ModelMapObject* model :
         MainGameData::Get().GetArrayModelFromName<ModelMapObject>(upgrade.unitsUpgradeRef))
        if (model)
            ids.push_back(model->idObject);
    Publish(UpdateUpgradesMsg(std::move(ids), PlayerId()));
}

// Creates the gate of each castle, where new units appear, and the flag to which they walk.
void PlayerController::InitAllPoints(const MapSpawnPreset& preset) {
    SpawnPoint.clear();
    PointToFirstMove.clear();
    Object* parent = Map().StaticItems();
    for (const auto& entry : preset.listPreset) {
        const ModelSpawnMapObject* model = FindModel(entry.spawnMapObjectName);
        if (!model || model->GetType() != TypeMapObject::Building)
            continue;
        const auto* castle = model->GetPrefab().Get<Castle>();
        if (!castle)
            continue;
        const auto placeOf = [&entry](const engine::Ref<Object>& mark) {
            const Vec3 local = mark->LocalPosition();
            return entry.flipX ? entry.position - local : entry.position + local;
        };
        SpawnPoint.emplace_back(
            engine::Instantiate(castle->firstSpawnPoint.Get(), placeOf(castle->firstSpawnPoint), parent));
        PointToFirstMove.emplace_back(&PutFlag(placeOf(castle->pointToMove)));
    }
    if (SpawnPoint.empty())
        for (auto* points : {&SpawnPoint, &PointToFirstMove}) {
            Object* point = engine::NewObject("EmptySpawnPoint", parent);
            point->SetPosition(gateWithoutCastle);
            points->emplace_back(point);
        }
}

Object& PlayerController::PutFlag(Vec3 place) {
    game::SpawnPoint* flag = engine::Instantiate(Map().spawnPoint.Get(), place, Map().StaticItems());
    if (!flag) {
        Object* point = engine::NewObject("PointToMove", Map().StaticItems());
        point->SetPosition(place);
        return *point;
    }
    flag->Map = &Map();
    flag->PlayerId = PlayerId();
    flag->AttachedPlayerController = this;
    return *flag->Owner();
}

Vec3 PlayerController::RandomSpawnPoint() const { return AnyOf(SpawnPoint); }
Vec3 PlayerController::RandomPointToFirst() const { return AnyOf(PointToFirstMove); }

PlaceForObj& PlayerController::CreateBuildPlaceForNone(Vec3 position) {
    PlaceForBuildWorker* site = engine::Instantiate(Map().placeForBuild.Get(), position, Map().StaticItems());
    if (!site) {
        Object* ground = engine::NewObject("placeForBuild", Map().StaticItems());
        ground->SetPosition(position);
        site = ground->Add<PlaceForBuildWorker>();
    }
    site->isNotDestroy = site->IsDestroyAfterBuildDestroyed = site->IsDestroyAfterNotFindWorker = true;
    site->Map = &Map();
    site->PlayerId = PlayerId();
    site->AttachedPlayerController = this;
    site->BuildObjectOnPlace(*this);
    return *site;
}

MapObject& PlayerController::SpawnObject(const ModelSpawnMapObject& model, const SpawnPlace& where) {
    MapObject& first = SpawnOne(model, where);
    if (auto* fighter = dynamic_cast<FightUnit*>(&first))
        SpawnSquad(model, where, *fighter);
    onSpawned.Raise(model);
    return first;
}

void PlayerController::SpawnSquad(const ModelSpawnMapObject& model, SpawnPlace where, FightUnit& first) {
    const int count = upgradeWorker->GetPropertyDataByName(model.idObject, UpgradableParam::CountUnits).GetValueInt();
    const Vec3 position = PositionOf(model, where);
    const auto squad = std::make_shared<Squad>();
    for (int i = 0; i < std::max(count, 1); ++i) {
        where.position = position - Vec3(0, betweenUnitsOfSquad * static_cast<float>(i));
        where.spawnId = 0;
        auto& unit = i == 0 ? first : dynamic_cast<FightUnit&>(SpawnOne(model, where));
        unit.Squad = squad;
        unit.Owner()->name += std::to_string(squads.size());
        squad->Units.emplace_back(&unit);
    }
    AddSquad(squad);
}

Vec3 PlayerController::PositionOf(const ModelSpawnMapObject& model, const SpawnPlace& where) const {
    const bool isBuilding = model.GetType() == TypeMapObject::Building;
    if (isBuilding && where.place)
        return where.place->Position();  // the position in the map's data may be slightly off
    if (where.position)
        return *where.position;
    return isBuilding ? Vec3() : SpawnPoint.front()->Position();
}

MapObject& PlayerController::SpawnOne(const ModelSpawnMapObject& model, const SpawnPlace& where) {
    const Vec3 position = PositionOf(model, where);
    const int spawnId = where.spawnId != 0 ? where.spawnId : NextSpawnId();
    MapObject& object = where.object ? *where.object : CreateMapObject(model, where, position, spawnId);
    object.AttachedPlayerController = this;
    object.PlayerId = PlayerId();
    object.Map = &Map();
    object.idInConfig = model.idObject;
    object.Effects.EffectModels = model.unitEffects;
    object.spawnId = spawnId;
    if (where.isFlip) {
        object.IsFlip = true;
        object.Owner()->SetLocalScale(object.Owner()->LocalScale() * engine::Vec2{-1, 1});
    }
    SetPositionInSpace(model, object);
    if (auto* movable = where.object ? nullptr : dynamic_cast<IMovable*>(&object)) {
        movable->SetPos(position);
        movable->FirstMove(where.firstMove.value_or(PointToFirstMove.front()->Position()));
    }
    AddToSpawnObjects(object);
    if (where.place)
        where.place->BindObject(object);
    return object;
}

void PlayerController::SetPositionInSpace(const ModelSpawnMapObject& model, MapObject& object) {
    const auto* info = dynamic_cast<const InfoUnit*>(&model);
    if (auto* unit = info ? dynamic_cast<ISpacePositionUnit*>(&object) : nullptr) {
        unit->IsFly = info->positionInSpace == UnitPositionInSpace::Fly;
        unit->IsHitByMelee = info->isHitByMelee;
    }
    if (auto* fighter = info ? dynamic_cast<FightUnit*>(&object) : nullptr) {
        fighter->IsAttackGroundTarget = info->isAttackGround;
        fighter->IsAttackFlyTarget = info->isAttackFly;
    }
}

MapObject& PlayerController::CreateMapObject(const ModelSpawnMapObject& model, const SpawnPlace&, Vec3 position, int) {
    Object& prefab = model.GetPrefab();
    Object* parent = prefab.Get<IMovable>() ? Map().MoveItems() : Map().StaticItems();
    MapObject* object = engine::Instantiate(prefab.Get<MapObject>(), position, parent);
    if (!object)
        throw engine::Error("NULL MODEL: " + model.name + ": " + model.spawnObjectRef + " has no map object on top");
    return *object;
}

// In a network battle, each device has its own range of ids.
int PlayerController::NextSpawnId() {
    constexpr int forEachDevice = 10'000'000;
    int& last = engine::Singles::Now().Of<SpawnIds>().last;
    if (BattleManager::IsNetGame())
        last = std::max(last, engine::RoomClient::Get().Me() * forEachDevice);
    do
        ++last;
    while (IsNamedByMap(last));
    return last;
}

void PlayerController::InitializeSpawnPreset() {
    SpawnMapPreset();
    OnInitializeSpawnPreset();
}

// The map may place units and towers that aren't in the player's deck. They get a level as neutral objects do.
void PlayerController::SpawnMapPreset() {
    const int averageLevel = Deck::CalcAverageLevelMostUpgradeUnits();
    std::set<int> upgraded;
    for (const auto& entry : Member->MapSpawnPreset->listPreset) {
        const auto* model = FindModel(entry.spawnMapObjectName);
        if (!model)
            continue;
        const auto index = static_cast<std::size_t>(&entry - Member->MapSpawnPreset->listPreset.data());
        MapObject& object = SpawnPresetObject(*model, entry, PresetSpawnId(index));
        if (!entry.upgradableParam.empty())
            upgradeWorker->RewriteUpgradableParam(object.spawnId, entry.upgradableParam);
        if (!entry.addScript.empty())
            object.Owner()->Add(entry.addScript);

        const InfoUpgrade* upgrade = model->GetUpgrade();
        if (upgrade && !PlayerData().Deck.Offers(*model) && upgraded.insert(model->idObject).second) {
            const int level = Deck::GetCpuUnitLevel(model->idObject, BattleManager::CastleConfig(), averageLevel);
            upgradeWorker->UpgradeToLevel(level - 1, *upgrade, false);
        }
    }
}

// In a network battle both devices derive the same id from the map's entry.
int PlayerController::PresetSpawnId(std::size_t entry) const {
    constexpr int ofPresets = 1'900'000'000, forEachPlayer = 10'000;
    const auto given = static_cast<int>(Member->MapSpawnPreset->listPreset[entry].spawnId);
    if (given != 0 || !BattleManager::IsNetGame())
        return given;
    return ofPresets + PlayerId() * forEachPlayer + static_cast<int>(entry);
}

MapObject& PlayerController::SpawnPresetObject(const ModelSpawnMapObject& model,
                                               const MapSpawnPreset::DefaultSpawnPreset& entry, int spawnId) {
    SpawnPlace where{.position = entry.position, .isFlip = entry.flipX, .spawnId = spawnId};
    if (model.GetType() != TypeMapObject::Building)
        where.firstMove = entry.position + Vec3(besideItsPlace, besideItsPlace);
    else if (dynamic_cast<const InfoBuilding&>(model).isNotEmptyPlace)
        where.place = FindPlaceByIdInRadius(nearPlace, entry.position);
    MapObject& object = SpawnObject(model, where);

    const PropertyData* goal = FindProperty(entry.upgradableParam, UpgradableParam::MoveToPoint);
    const auto* target = goal ? goal->GetCustomObject<ModelSpawnMapObject>() : nullptr;
    if (auto* gate = target ? dynamic_cast<SpawnUnitPoint*>(&object) : nullptr)
        gate->SetAttackTarget(SpawnObject(*target, {.position = entry.movePosition}));
    return object;
}

PlaceForObj* PlayerController::FindPlaceByIdInRadius(float radius, engine::Vec2 position) const {
    for (const Object* item : Map().StaticItems()->Children())
        if (auto* place = item->Get<PlaceForObj>(); place && engine::Distance(place->Position(), position) < radius &&
                                                    (place->PlayerId == PlayerId() || place->isBothPlayerOwner))
            return place;
    return nullptr;
}

MapObject* PlayerController::FirstCastle() const {
    const NameAndMapObject* castles = FindListObjectsByName("Castle");
    return castles ? castles->FirstMapObject() : nullptr;
}

int PlayerController::GetCountsObject(std::string_view name) const {
    const NameAndMapObject* kind = objects.Find(name);
    return kind ? static_cast<int>(kind->MapObjects.size()) : 0;
}

MapObject* PlayerController::FindObjectBySpawnId(int spawnId, bool isOwn) const {
    if (isOwn)
        return objects.FindBySpawnId(spawnId);
    for (const auto& other : BattleManager::Players())
        if (other->PlayerController && other->IsEnemyOf(*Member))
            if (MapObject* found = other->PlayerController->objects.FindBySpawnId(spawnId))
                return found;
    return nullptr;
}

std::vector<MapObject*> PlayerController::PreSpawned() const {
    std::vector<MapObject*> present;
    for (const engine::Ref<MapObject>& item : Map().Content().PreSpawnedItems())
        if (item)
            present.push_back(item.Get());
    return present;
}

MapObject* PlayerController::FindObjectBySpawnIdInPreSpawned(int spawnId) const {
    const std::vector<MapObject*> present = PreSpawned();
    const auto found = std::ranges::find(present, spawnId, &MapObject::spawnId);
    return found == present.end() ? nullptr : *found;
}

void PlayerController::DestroyMapObject(MapObject& object) {
    RemoveFromSpawnObjects(object);
    Selection.OnDeselectUnit(object);
    onDestroyObject.Raise(object);
}

void PlayerController::AddSquad(std::shared_ptr<Squad> squad) { squads.push_back(std::move(squad)); }

void PlayerController::RemoveSquad(const Squad& squad) {
    std::erase_if(squads, [&](const auto& one) { return one.get() == &squad; });
}

bool PlayerController::SetTargetForMovable(IMovable& movableUnit, MoveOrder order) {
    order.IsMovingByPlayer = true;
    if (auto* unit = dynamic_cast<MovableUnitByNavMesh*>(&movableUnit))
        return unit->MoveByPlayer(std::move(order));
    movableUnit.MoveToTarget(std::move(order));
    return true;
}

void PlayerController::SetLastTimeAttacked(const MapObject& target) {
    if (target.IsLockSetLastAttackPos)
        return;
    const bool isUnit = dynamic_cast<const FightUnit*>(&target);
    (isUnit ? LastTimeAttackUnits : LastTimeAttackBuilding) = engine::Clock::Get().Time();
    (isUnit ? LastAttackedPos : LastAttackedPosBuilding) = target.Position();
}

float PlayerController::GetDistanceToPointByPath(Vec3 fromPoint, Vec3 toPoint) {
    const engine::Path way = engine::Navigation::Get().Find(fromPoint, toPoint);
    return way.end == engine::Path::End::Complete ? way.Length() : std::numeric_limits<float>::infinity();
}

bool PlayerController::InViewArea(engine::Vec2 checkPoint) const {
    const auto isNear = [checkPoint](engine::Vec2 seen) {
        return SquaredDistance(seen, checkPoint) < BesideKnown * BesideKnown;
    };
    if (!Map().Fog || std::ranges::any_of(checkViewTargets, isNear))
        return true;
    if (!Map().Fog->InViewArea(*this, checkPoint))
        return false;
    checkViewTargets.push_back(checkPoint);
    return true;
}

foundation::BigInteger PlayerController::GetMoneyPlayer() const {
    return IsLocal() ? MoneyController::Get().DirectValue() : money;
}

void PlayerController::AddMoney(std::int64_t gold) {
    if (IsLocal())
        MoneyController::Get().Add(gold);
    else
        money += gold;
}

void PlayerController::GiveBackMoney(std::int64_t gold) {
    if (IsLocal())
        MoneyController::Get().GiveBack(gold);
    else
        money += gold;
}

void PlayerController::DecrementMoney(std::int64_t price) {
    if (IsLocal())
        MoneyController::Get().Decrement(price, true);
    else
        money = std::max<std::int64_t>(money - price, 0);
}

void PlayerController::WorkerCraft(std::int64_t craftGold) {
    PlayerCraftGold += craftGold;
    AddMoney(craftGold);
}

void PlayerController::AddGoldPerKill() {
    AddMoney(PerkProcessor::ProcessPerkByCategoryAndName(PerkCategory::EndGame, "gold_from_enemy",
                                                         P::Get().config->Data.GoldPerKill, PlayerData().Perks));
}

}  // namespace game
