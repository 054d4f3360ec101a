/*
 * Picks what to guard, then orders a tower at a random point around it. IsCanBuild stores the
 * choice in guarded and Order reads it, so IsCanBuild must run first.
 */
#include "game/ai/bots/economy/PvpBuildTowerState.h"

#include "game/common/RandomExtension.h"
#include "game/map/places/PlaceForBuildWorker.h"
#include "game/players/PlayerControllerAI.h"
#include "game/players/PlayerData.h"
#include "game/units/Surroundings.h"

namespace game {

bool PvpBuildTowerState::IsCanBuild() {
    const MapObject* castle = Player().FirstCastle();
    const NameAndMapObject* caves = Player().FindListObjectsByName("Cave");
    if (!castle)
        return false;
    // The list holds the bot's own mines, despite the function's name.
    guarded = caves ? Surroundings::TryFindClosestEnemyFromList(castle->Position(), caves->MapObjects) : nullptr;
    if (!guarded)
        guarded = Player().FirstCastle();
    return !Surroundings(*guarded).FindObjectInRadius(
        Param(FsmParamNames::Z_Param), Whose::Enemies,
        [](const MapObject& object) { return object.KindName() == "ProtectBuild"; });
}

const ModelSpawnMapObject* PvpBuildTowerState::ChooseHouse() {
    return Player().DrawCard(Player().PlayerData().Deck.Towers);
}

PlaceForBuildWorker* PvpBuildTowerState::Order(const ModelSpawnMapObject& house) {
    constexpr float nearest = 4;
    // Keeps a margin of 4 at both ends: with Z = 15 the distance is between 4 and 11.
    return Player().OrderHouse(house, engine::Vec2(guarded->Position()) +
                                          RandomPositionInCircle(nearest, Param(FsmParamNames::Z_Param) - nearest));
}

}  // namespace game
