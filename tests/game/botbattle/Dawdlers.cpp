/*
 * Finds computer players that let time go by. Look puts a few yes-or-no questions about each side
 * that still stands, and Count turns the answers into runs of seconds, with one counter for each
 * side and kind of idleness, or for each single worker or fighter. A run that reaches its limit
 * becomes a line in `faults`. One call of Look counts as one second, so it has to be called at
 * that pace.
 */
#include "tests/game/botbattle/Dawdlers.h"

#include <algorithm>
#include <cmath>

#include "game/data/MainGameData.h"
#include "game/map/Cave.h"
#include "game/map/places/PlaceForCave.h"
#include "game/players/PlayerData.h"
#include "game/units/Surroundings.h"
#include "game/units/fight/FightUnit.h"
#include "game/units/worker/Worker.h"
#include "tests/game/botbattle/BotBattle.h"

namespace game {

namespace {

// The controller has no list for a kind it doesn't know yet. The static empty vector lets the
// callers loop without a check and keeps the returned reference valid.
const std::vector<MapObject*>& AllOf(const PlayerControllerAI& player, const char* kind) {
    static const std::vector<MapObject*> nobody;
    const NameAndMapObject* all = player.FindListObjectsByName(kind);
    return all ? all->MapObjects : nobody;
}

// There is work if a cave has room for another worker, or if the player could buy a new cave now
// and sees a place for it.
bool HasWork(PlayerControllerAI& player) {
    const auto hasRoom = [](const MapObject* cave) { return dynamic_cast<const Cave&>(*cave).IsFreePlaceForWorkers(); };
    const ModelSpawnMapObject& cave = *PlayerControllerAI::FindCard(CategorySpawnObject::Cave);
    return std::ranges::any_of(AllOf(player, "Cave"), hasRoom) ||
           (player.Shop.WhyNot(cave) == NoSale::None && player.FindVisiblePlaceForCave());
}

bool CanPayForSquad(const PlayerControllerAI& player) {
    // A squad that is already being prepared means that the player isn't wasting his money.
    return player.Shop.Preparations().empty() &&
           std::ranges::any_of(player.PlayerData().Deck.Units, [&](const Deck::Unit& card) {
               return player.Shop.WhyNot(*MainGameData::Get().FindUnitOrBuildingModelById(card.Id)) == NoSale::None;
           });
}

bool IsFullArmyAtHome(const PlayerControllerAI& player) {
    constexpr float home = 30;
    // The castle must exist here. Look makes sure of it by skipping sides whose castle has fallen.
    const engine::Vec3 castle = player.FirstCastle()->Position();
    // A single fighter that has a target, or is more than 30 away from the castle, is enough to
    // count the army as busy.
    return player.CountSquads() >= player.Shop.MaxCount(CategorySpawnObject::Units) &&
           std::ranges::none_of(player.Fighters(), [&](const FightUnit* unit) {
               return unit->AttackTarget() || engine::Distance(unit->Position(), castle) > home;
           });
}

// A moving unit is never idle. One with a target looks on if it can't reach it from where it
// stands. One without a target looks on if there is an enemy within its radius that it could hit.
bool IsLookingOn(const FightUnit& unit) {
    const auto canHit = [&](const MapObject& enemy) {
        return enemy.CanBeAttacked() && !enemy.isBothPlayerOwner && unit.CheckAttackOtherFightUnit(enemy);
    };
    if (unit.IsMoving())
        return false;
    if (const MapObject* target = unit.AttackTarget())
        return !unit.IsInReach(*target);
    return Surroundings(unit).FindObjectInRadius(unit.RadiusAgr(), Whose::Enemies, canHit) != nullptr;
}

}  // namespace

void Dawdlers::Look() {
    for (int side = 0; side < std::ssize(battle.Sides()); ++side) {
        if (!battle.IsStanding(side))
            continue;
        PlayerControllerAI& player = *battle.Sides()[side];
        const bool hasWork = HasWork(player);
        for (const MapObject* object : AllOf(player, "Worker")) {
            const auto& worker = dynamic_cast<const Worker&>(*object);
            // The spawnId in the text gives each worker his own counter, so idle moments of
            // different workers don't add up.
            Count(side, "worker " + std::to_string(worker.spawnId) + " has no work",
                  hasWork && worker.IsFree() && !worker.CurrentCave());
        }
        for (const FightUnit* unit : player.Fighters())
            Count(side, "fighter " + std::to_string(unit->spawnId) + " looks on", IsLookingOn(*unit), longestInFight);
        Count(side, "it could pay for a squad", CanPayForSquad(player));
        Count(side, "its army stays at home", IsFullArmyAtHome(player));
    }
}

void Dawdlers::Count(int side, const std::string& fault, bool isNow, int most) {
    const std::string whose = std::to_string(side) + ": " + fault;
    int& count = seconds[whose];
    count = isNow ? count + 1 : 0;
    // Comparing with == reports a run once: with a limit of 60, nothing happens at 59, a fault is
    // added at 60, and 61 is silent. Any second without the fault sets the count back to 0, after
    // which a new run can be reported again.
    if (count == most)
        faults.push_back(whose + " at " + std::to_string(std::lround(battle.Time())) + " s");
}

}  // namespace game
