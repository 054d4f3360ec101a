#include "tests/game/campaign/Commander.h"

#include <algorithm>
#include <map>
#include <vector>

#include "engine/core/Clock.h"
#include "engine/map/Camera.h"
#include "engine/objects/Object.h"
#include "engine/objects/Scenes.h"
#include "engine/probe/VisibleWidgets.h"
#include "game/battle/BattleManager.h"
#include "game/battle/GameMode.h"
#include "game/battle/Member.h"
#include "game/data/castles/CastleAgesModel.h"
#include "game/data/castles/CastlesConfig.h"
#include "game/data/units/ModelSpawnMapObject.h"
#include "game/map/MapController.h"
#include "game/map/TargetPointToEnemies.h"
#include "game/map/places/PlaceForCave.h"
#include "game/players/PlayerController.h"
#include "game/ui/battle/LitButton.h"
#include "game/ui/battle/panel/SpawnPanel.h"
#include "game/ui/battle/panel/SpawnerSlot.h"
#include "game/units/fight/FightUnit.h"
#include "game/units/fight/Squad.h"

namespace game {

using engine::Vec2;

namespace {

constexpr int workersOfMine = 3, enoughMines = 2;
constexpr int tooFewSquads = 2;
constexpr float beforeIt = 7;  // where an army gathers at what it attacks

}  // namespace

void Commander::Act() {
    if (Me().FirstCastle())
        Spend();
    if (BattleManager::IsRunning())
        Lead();
}

// For a card that waits for a bigger castle, he raises his; later only when he can't have more men.
void Commander::Rush(const std::string& card) {
    if (!Me().FirstCastle())
        return;
    const bool isFull = Me().CountSquads() >= Me().Shop.MaxCount(CategorySpawnObject::Units);
    if (isFull || (!hasFirst && Me().Ages.IsLockedIdUnitByCastle(*Card(card)->ModelData)))
        RaiseCastle();
    else if (Buy("Units", hasFirst ? "Fighter" : card))
        hasFirst = true;
    constexpr double patience = 6;  // seconds
    if (BattleManager::IsRunning() && Me().CountSquads() > 0 && engine::Clock::Get().Time() - lastOrder >= patience)
        Storm();
}

void Commander::Play(engine::Seconds longest) {
    for (float time = 0; time < longest.count && BattleManager::IsRunning(); ++time) {
        Act();
        stage.Advance(engine::Seconds(1));
    }
}

// One purchase at a time, the most useful first; for some of them he saves. Whoever digs early has more later, but not
// without anybody at home.
void Commander::Spend() {
    const int mines = Me().GetCountsObject("Cave"), workers = Me().GetCountsObject("Worker"),
              squads = Me().CountSquads(), age = Me().CastleLevel();
    const bool isRace = Wants("gold"), isQuiet = !Intruder();
    const int gold = static_cast<int>(Me().GetMoneyPlayer().ToLong());
    constexpr int rich = 200;  // then he need not save for a house for which he finds no room
    if (mines == 0 && workers > 0 && isQuiet && NextMine() && (BuildMine() || gold < rich / 2))
        return;
    if (workers < std::max(mines, 1) * workersOfMine && isQuiet && Buy("Castle", "Worker"))
        return;
    if (!BattleManager::IsRunning())
        return;  // it may end under his finger
    const bool isFull = squads >= Me().Shop.MaxCount(CategorySpawnObject::Units);
    if (!isFull && (!isQuiet || squads < (isRace ? 1 : 2)))
        return CallSquad();
    if (mines > 0 && Me().GetCountsObject("Warehouse") == 0 && (BuildWarehouse() || gold < rich))
        return;
    if ((wasRaided || HasWaves()) && Me().GetCountsObject("ProtectBuild") < 1 + age && (BuildTower() || gold < rich))
        return;
    if (mines < enoughMines && (isRace || !HasWaves()) && squads > 2 && NextMine() && (BuildMine() || gold < rich / 2))
        return;
    if (isFull)
        RaiseCastle();
    else
        CallSquad();
}

// Where somebody of his has been, and has a worker for it.
bool Commander::BuildMine() {
    const PlaceForCave* site = NextMine();
    if (!site || Me().GetCountsObject("Worker") == 0 || !Me().Shop.Preparations().empty())
        return false;
    const Vec2 place = site->Position();
    return Me().InViewArea(place) && Put("Cave", place + Vec2{0, 0.8f});  // the sign stands on it
}

PlaceForCave* Commander::NextMine() const {
    std::vector<PlaceForCave*> sites = Me().FindObjectsInPreSpawned<PlaceForCave>();
    std::erase_if(sites, [](const PlaceForCave* one) { return one->IsBuildOnPlace() || !one->IsBuildAllowed(); });
    const auto site = std::ranges::min_element(
        sites, {}, [home = Home()](const PlaceForCave* one) { return engine::Distance(one->Position(), home); });
    return site == sites.end() ? nullptr : *site;
}

bool Commander::BuildWarehouse() {
    const Vec2 mine = Me().FindListObjectsByName("Cave")->FirstMapObject()->Position();
    return Put("Warehouse", mine + NextSide(Home() - mine) * 4);
}

// Where something stands in the way, he tries the other sides.
Vec2 Commander::NextSide(Vec2 direction) {
    constexpr float turn = 50;  // degrees
    return engine::Turned(engine::Direction(direction), turn * static_cast<float>(tries++));
}

bool Commander::BuildTower() { return Put("GunTower", Home() + NextSide({1, 0}) * 7); }

void Commander::RaiseCastle() {
    const CastleAgesModel* next = Me().Ages.TryGetNextCastleUpgrade();
    if (!next || Me().Ages.IsUpgrading() || Me().GetMoneyPlayer() < next->PriceUpgrade)
        return;
    Open("Castle");
    if (BattleManager::IsRunning())
        finger.Tap("CastleUpgrade");
}

// Of those that he can pay, the kind that he has the fewest of: a mixed army is the best.
void Commander::CallSquad() {
    std::map<int, int> count;
    for (const auto& squad : Me().Squads())
        if (!squad->Units.empty() && squad->Units.front())
            ++count[squad->Units.front()->idInConfig];
    const SpawnerSlot* best = nullptr;
    for (const SpawnerSlot* one : Panel().Slots())
        if (const auto* unit = dynamic_cast<const ModelSpawnMapObject*>(one->ModelData);
            unit && unit->categorySpawnObject == CategorySpawnObject::Units && one->IsForSale() &&
            (!best || count[unit->idObject] < count[best->ModelData->idObject]))
            best = one;
    if (best)
        Buy("Units", best->Owner()->name);
}

bool Commander::Put(const std::string& card, Vec2 place) {
    constexpr double patience = 4;  // seconds: his worker has to get there first
    const double now = engine::Clock::Get().Time();
    if (now - lastHouse < patience || !Buy("Buildings", card))
        return false;
    lastHouse = now;
    LookAt(place);
    TapAt(place);
    return true;
}

bool Commander::Buy(const std::string& category, const std::string& card) {
    if (!BattleManager::IsRunning())
        return false;
    const SpawnerSlot* slot = Card(card);
    if (!slot || !slot->IsForSale())
        return false;
    Open(category);
    if (BattleManager::IsRunning())
        finger.Tap("Cards/" + card);
    return true;
}

const SpawnerSlot* Commander::Card(const std::string& name) const {
    for (const SpawnerSlot* one : Panel().Slots())
        if (one->Owner()->name == name)
            return one;
    return nullptr;
}

void Commander::Open(const std::string& category) {
    if (finger.Find("Categories/" + category).object->Get<LitButton>()->IsLit())
        return;
    finger.Tap("Categories/" + category);
    stage.Advance(engine::Seconds(0.3f));
}

void Commander::Lead() {
    constexpr double patience = 6;   // seconds: who is sent anew all the time never strikes
    constexpr double longest = 150;  // so long he waits for more squads
    const double now = engine::Clock::Get().Time();
    if (Me().CountSquads() == 0 || now - lastOrder < patience)
        return;
    const MapObject* prey = Prey();
    if (isAttacking || lastAttack == 0)
        lastAttack = now;
    isAttacking = prey && (isAttacking ? Me().CountSquads() > tooFewSquads || !Me().FirstCastle()
                                       : IsEnough() || now - lastAttack > longest);
    if (!isAttacking)
        prey = Intruder();
    wasRaided = wasRaided || (prey && !isAttacking);
    if (isAttacking && prey->KindName() == "Castle" && ArenaMode(BattleManager::GameMode())) {
        Storm();
    } else if (prey) {
        const Vec2 place = prey->Position();
        SendAll(IsGuarded(*prey) ? place + engine::Direction(Home() - place) * beforeIt : place + Vec2{0, 1});
    } else if (const Vec2 post = Post(); engine::Distance(Army(), post) > beforeIt) {
        SendAll(post);
    }
}

void Commander::SendAll(Vec2 place) {
    lastOrder = engine::Clock::Get().Time();
    SelectAll();
    LookAt(place);
    TapAt(place);
}

// By the button that only the arena has: they strike whoever stands in their way.
void Commander::Storm() {
    lastOrder = engine::Clock::Get().Time();
    SelectAll();
    if (engine::Scenes::Get().FindObject("Orders/Attack"))
        finger.Tap("Orders/Attack");
}

// Where they wait: at the mine that is farthest from home, since that is where thieves come first; or they look for
// one, and in a race for gold they are there before the workers.
Vec2 Commander::Post() const {
    Vec2 post = Home();
    const bool isStuck = Wants("gold") && Me().GetCountsObject("Cave") == 0;
    if (const PlaceForCave* site = NextMine();
        site && Me().FirstCastle() && (isStuck || !Me().InViewArea(site->Position())))
        return Vec2(site->Position()) - Vec2{0, 3};
    if (const NameAndMapObject* mines = Me().FindListObjectsByName("Cave"))
        for (const MapObject* mine : mines->MapObjects)
            if (engine::Distance(mine->Position(), Home()) > engine::Distance(post, Home()))
                post = mine->Position();
    return post + Vec2{3, -2};
}

// At his castle or one of his houses; also who has always lived there.
MapObject* Commander::Intruder() const {
    constexpr float around = 13;
    std::vector<MapObject*> near;
    for (const Member* enemy : BattleManager::GetEnemyPlayers(*Me().Member, true))
        for (const char* house : {"Castle", "Cave", "Warehouse"})
            if (const NameAndMapObject* own = Me().FindListObjectsByName(house))
                for (const MapObject* one : own->MapObjects)
                    enemy->PlayerController->Grid().Collect(one->Position(), around, near);
    const auto found =
        std::ranges::find_if(near, [](const MapObject* one) { return dynamic_cast<const FightUnit*>(one); });
    return found == near.end() ? nullptr : *found;
}

bool Commander::IsEnough() const {
    return !Me().FirstCastle() ||
           (Me().CastleLevel() > 0 && Me().CountSquads() >= Me().Shop.MaxCount(CategorySpawnObject::Units) - 1);
}

MapObject* Commander::Prey() const {
    std::vector<MapObject*> found;
    for (const Member* enemy : BattleManager::GetEnemyPlayers(*Me().Member, true))
        for (const NameAndMapObject& kind : enemy->PlayerController->SpawnObjects())
            for (MapObject* one : kind.MapObjects)
                if ((kind.Name == "Castle" && one->Health.Hp > 0 && Wants("castle")) ||
                    (one->CanBeAttacked() && Wants(("destroy_target:" + std::to_string(one->idInConfig)).c_str())) ||
                    (dynamic_cast<const FightUnit*>(one) && Wants("destroy_all")) ||
                    (dynamic_cast<const TargetPointToEnemies*>(one) && Wants("reach")))
                    found.push_back(one);
    const auto nearest = std::ranges::min_element(
        found, {}, [from = Army()](const MapObject* one) { return engine::Distance(one->Position(), from); });
    return nearest == found.end() ? nullptr : *nearest;
}

// Then somebody comes again and again, whatever he does.
bool Commander::HasWaves() const {
    return std::ranges::any_of(BattleManager::GetEnemyPlayers(*Me().Member, false), [](const Member* enemy) {
        return enemy->PlayerController->GetCountsObject("SpawnUnitPoint") +
                   enemy->PlayerController->GetCountsObject("DestroySpawnUnitPoint") >
               0;
    });
}

bool Commander::Wants(const char* goal) {
    return std::ranges::any_of(BattleManager::CastleConfig().EndTarget,
                               [&](const std::string& target) { return target.find(goal) != target.npos; });
}

// Then its guards come first: who is sent to the castle minds nobody else.
bool Commander::IsGuarded(const MapObject& prey) {
    constexpr float around = 12;
    std::vector<MapObject*> near;
    prey.AttachedPlayerController->Grid().Collect(prey.Position(), around, near);
    return std::ranges::any_of(near, [](const MapObject* one) { return dynamic_cast<const FightUnit*>(one); });
}

void Commander::SelectAll() {
    const bool isTwice = Me().Selection.CountSelectedUnit() > 0;  // the first tap only lets go of them
    for (int i = 0; i < (isTwice ? 2 : 1); ++i)
        if (BattleManager::IsRunning() && Me().CountSquads() > 0)  // both may change under his finger
            finger.Tap("SelectAll");
}

void Commander::LookAt(Vec2 place) {
    if (!BattleManager::IsRunning())
        return;
    const engine::Box map = finger.Find("MiniMap/Window/Map").pixels;
    const Vec2 size = MapController::Get()->GetSizeMap();
    Press(map.min + map.size * Vec2{place.x / size.x, place.y / size.y});
    stage.Advance(engine::Seconds(0.6f));  // the view glides there
}

void Commander::TapAt(Vec2 place) {
    if (const engine::Camera* camera = engine::Camera::Main())
        Press(camera->ToScreen(place));
}

void Commander::Press(Vec2 pixels) {
    if (!BattleManager::IsRunning())
        return;
    finger.Press(pixels);
    stage.Frames(2);
    finger.Release();
    stage.Frames(2);
}

SpawnPanel& Commander::Panel() const { return *engine::Scenes::Get().Find<SpawnPanel>(); }
PlayerController& Commander::Me() const { return *BattleManager::ThisPlayerController(); }

Vec2 Commander::Home() const {
    const MapObject* castle = Me().FirstCastle();
    return castle ? Vec2(castle->Position()) : Army();
}

Vec2 Commander::Army() const {
    for (const auto& squad : Me().Squads())
        for (const engine::Ref<FightUnit>& unit : squad->Units)
            if (unit)
                return unit->Position();
    const MapObject* castle = Me().FirstCastle();
    return castle ? Vec2(castle->Position()) : Vec2();
}

}  // namespace game
