#include "tools/program/Strategist.h"

#include <algorithm>
#include <map>
#include <string>

#include "engine/core/Clock.h"
#include "game/battle/BattleManager.h"
#include "game/battle/GameMode.h"
#include "game/battle/Member.h"
#include "game/data/castles/CastleAgesModel.h"
#include "game/data/castles/CastlesConfig.h"
#include "game/data/units/ModelSpawnMapObject.h"
#include "game/map/TargetPointToEnemies.h"
#include "game/map/places/PlaceForCave.h"
#include "game/players/PlayerController.h"
#include "game/units/fight/FightUnit.h"
#include "game/units/fight/Squad.h"

namespace tools {

using engine::Vec2;
using game::BattleManager;
using game::CategorySpawnObject;
using game::FightUnit;
using game::MapObject;
using game::Member;
using game::NameAndMapObject;
using game::PlaceForCave;
using game::TargetPointToEnemies;

namespace {

constexpr int workersOfMine = 3, enoughMines = 2;
constexpr int tooFewSquads = 2;
// In map units. Squads gather at this distance from a guarded target, and may stand this far from their post.
constexpr float gatheringDistance = 7;

}  // namespace

game::PlayerController& Strategist::Me() { return *BattleManager::ThisPlayerController(); }

void Strategist::Act() {
    if (Me().FirstCastle())
        Spend();
    if (BattleManager::IsRunning())
        Lead();
}

// Buys one thing at most, the most useful one. If that is a house, the player first saves gold for it.
void Strategist::Spend() {
    const int mines = Me().GetCountsObject("Cave"), workers = Me().GetCountsObject("Worker"),
              squads = Me().CountSquads(), age = Me().CastleLevel();
    const bool isRace = Wants("gold"), isQuiet = !Intruder();
    const int gold = static_cast<int>(Me().GetMoneyPlayer().ToLong());
    constexpr int rich = 200;  // a player with so much gold no longer waits for a house that he can't build
    if (mines == 0 && workers > 0 && isQuiet && NextMine() && (BuildMine() || gold < rich / 2))
        return;
    if (workers < std::max(mines, 1) * workersOfMine && isQuiet && CallWorker())
        return;
    if (!BattleManager::IsRunning())
        return;  // the purchase may have ended the battle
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

bool Strategist::BuildMine() {
    const PlaceForCave* site = NextMine();
    if (!site || Me().GetCountsObject("Worker") == 0 || !Me().Shop.Preparations().empty())
        return false;
    const Vec2 place = site->Position();
    return Me().InViewArea(place) && Put(CategorySpawnObject::Cave, place);
}

PlaceForCave* Strategist::NextMine() const {
    std::vector<PlaceForCave*> sites = Me().FindObjectsInPreSpawned<PlaceForCave>();
    std::erase_if(sites, [](const PlaceForCave* one) { return one->IsBuildOnPlace() || !one->IsBuildAllowed(); });
    const auto site = std::ranges::min_element(
        sites, {}, [home = Home()](const PlaceForCave* one) { return engine::Distance(one->Position(), home); });
    return site == sites.end() ? nullptr : *site;
}

bool Strategist::BuildWarehouse() {
    const Vec2 mine = Me().FindListObjectsByName("Cave")->FirstMapObject()->Position();
    return Put(CategorySpawnObject::Warehouse, mine + NextSide(Home() - mine) * 4);
}

// Turns the given direction further with each call. So if there is no room for a house on one side, the next attempt
// tries another.
Vec2 Strategist::NextSide(Vec2 direction) {
    constexpr float turn = 50;  // degrees
    return engine::Turned(engine::Direction(direction), turn * static_cast<float>(sidesTried++));
}

bool Strategist::BuildTower() { return Put(CategorySpawnObject::Towers, Home() + NextSide({1, 0}) * 7); }

void Strategist::RaiseCastle() {
    const game::CastleAgesModel* next = Me().Ages.TryGetNextCastleUpgrade();
    if (!next || Me().Ages.IsUpgrading() || Me().GetMoneyPlayer() < next->PriceUpgrade)
        return;
    PressCastleUpgrade();
}

// Calls the kind of squad of which the player has the fewest, because mixed armies are the strongest.
void Strategist::CallSquad() {
    std::map<int, int> count;
    for (const auto& squad : Me().Squads())
        if (!squad->Units.empty() && squad->Units.front())
            ++count[squad->Units.front()->idInConfig];
    const game::ModelSpawnMapObject* best = nullptr;
    for (const game::ModelSpawnMapObject* card : SquadsForSale())
        if (!best || count[card->idObject] < count[best->idObject])
            best = card;
    if (best)
        Call(*best);
    else if (Me().CountSquads() == 0)  // perhaps the castle's age allows none of the player's squads
        RaiseCastle();
}

bool Strategist::Put(CategorySpawnObject kind, Vec2 place) {
    constexpr double patience = 4;  // seconds between two orders to build; the worker needs time to get there
    const double now = engine::Clock::Get().Time();
    if (now - lastHouse < patience || !Build(kind, place))
        return false;
    lastHouse = now;
    return true;
}

void Strategist::Lead() {
    constexpr double patience = 6;   // seconds between two orders; squads that get new orders all the time never attack
    constexpr double longest = 150;  // waits at most so many seconds for more squads
    const double now = engine::Clock::Get().Time();
    if (Me().CountSquads() == 0 || now - lastOrder < patience)
        return;
    const MapObject* prey = Prey();
    if (isAttacking || lastAttack == 0)
        lastAttack = now;
    isAttacking = prey && (isAttacking ? Me().CountSquads() > tooFewSquads || !Me().FirstCastle()
                                       : HasEnoughSquads() || now - lastAttack > longest);
    if (!isAttacking)
        prey = Intruder();
    wasRaided = wasRaided || (prey && !isAttacking);
    if (prey)
        Attack(*prey);
    else if (const Vec2 post = Post(); engine::Distance(Army(), post) > gatheringDistance)
        Send(post);
}

void Strategist::Attack(const MapObject& prey) {
    if (prey.KindName() == "Castle" && game::ArenaMode(BattleManager::GameMode())) {
        lastOrder = engine::Clock::Get().Time();
        return Storm();
    }
    const Vec2 place = prey.Position();
    Send(IsGuarded(prey) ? place + engine::Direction(Home() - place) * gatheringDistance : place + Vec2{0, 1});
}

void Strategist::Send(Vec2 place) {
    lastOrder = engine::Clock::Get().Time();
    SendAll(place);
}

// Squads wait at the player's mine farthest from home, because enemies come there first. They wait at the next place
// for a mine instead if it is unexplored, or if the player needs gold to win and has no mine.
Vec2 Strategist::Post() const {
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

// Returns an enemy's fighter near the player's castle, mines or warehouses; null if there is none.
MapObject* Strategist::Intruder() const {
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

bool Strategist::HasEnoughSquads() const {
    return !Me().FirstCastle() ||
           (Me().CastleLevel() > 0 && Me().CountSquads() >= Me().Shop.MaxCount(CategorySpawnObject::Units) - 1);
}

MapObject* Strategist::Prey() const {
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

bool Strategist::HasWaves() const {
    return std::ranges::any_of(BattleManager::GetEnemyPlayers(*Me().Member, false), [](const Member* enemy) {
        return enemy->PlayerController->GetCountsObject("SpawnUnitPoint") +
                   enemy->PlayerController->GetCountsObject("DestroySpawnUnitPoint") >
               0;
    });
}

bool Strategist::Wants(const char* goal) {
    return std::ranges::any_of(BattleManager::CastleConfig().EndTarget,
                               [&](const std::string& target) { return target.find(goal) != target.npos; });
}

// True if enemies stand near the target. The squads then stop before it, because those that were sent by a tap don't
// fight before they arrive.
bool Strategist::IsGuarded(const MapObject& prey) {
    constexpr float around = 12;
    std::vector<MapObject*> near;
    prey.AttachedPlayerController->Grid().Collect(prey.Position(), around, near);
    return std::ranges::any_of(near, [](const MapObject* one) { return dynamic_cast<const FightUnit*>(one); });
}

Vec2 Strategist::Home() const {
    const MapObject* castle = Me().FirstCastle();
    return castle ? Vec2(castle->Position()) : Army();
}

Vec2 Strategist::Army() const {
    for (const auto& squad : Me().Squads())
        for (const engine::Ref<FightUnit>& unit : squad->Units)
            if (unit)
                return unit->Position();
    const MapObject* castle = Me().FirstCastle();
    return castle ? Vec2(castle->Position()) : Vec2();
}

}  // namespace tools
