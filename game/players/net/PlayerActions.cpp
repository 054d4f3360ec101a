#include "game/players/net/PlayerActions.h"

#include <string>

#include "engine/data/Log.h"
#include "game/common/SpineAnimNames.h"
#include "game/data/CastleAgesModel.h"
#include "game/data/InfoUpgrade.h"
#include "game/data/MainGameData.h"
#include "game/flow/BattleManager.h"
#include "game/flow/Member.h"
#include "game/map/places/PlaceForCave.h"
#include "game/players/PlayerController.h"
#include "game/players/net/NetControllers.h"
#include "game/players/net/NetVictory.h"
#include "game/units/SpineAnimation.h"

namespace game {

namespace {

using engine::At;
using engine::Values;

constexpr auto alwaysAllowed = [](std::int64_t, std::int64_t) { return true; };  // he has paid at his own device

void UseUpgrade(PlayerController& player, const Values& data) {
    const int* id = At<int>(data, 2);
    const InfoUpgrade* upgrade = id ? MainGameData::Get().FindUpgradeById(*id) : nullptr;
    auto* payer = dynamic_cast<PlayerControllerPhotonReceiver*>(&player);
    if (upgrade && (!payer || payer->MayLearn(*upgrade)))
        player.UpgradeWorker()->AcceptUpgrade(*upgrade, alwaysAllowed, {}, false);
}

void UseCastleUpgrade(PlayerController& player, const Values&) {
    const CastleAgesModel* next = player.Ages.TryGetNextCastleUpgrade();
    auto* payer = dynamic_cast<PlayerControllerPhotonReceiver*>(&player);
    if (next && (!payer || payer->Pay(next->PriceUpgrade)))
        player.Start(player.Ages.UpgradeCastleToAge(1));
}

// At a mine of the map, while nothing stands there.
void PlaySpineAnimation(PlayerController& player, const Values& data) {
    constexpr float quickest = 100;
    const auto* name = At<std::string>(data, 2);
    const int* spawnId = At<int>(data, 3);
    const float* timeScale = At<float>(data, 4);
    if (!name || !spawnId || !timeScale || !(*timeScale > 0 && *timeScale <= quickest) ||
        (*name != SpineAnimNames::Build && *name != SpineAnimNames::Field && *name != SpineAnimNames::Empty))
        return;
    const auto* site = dynamic_cast<const PlaceForCave*>(player.FindObjectBySpawnIdInPreSpawned(*spawnId));
    if (site && site->spineAnimation && !site->IsSelected() && !site->IsBuildOnPlace())
        site->spineAnimation->PlaySpineAnimation(*name, {}, {}, *timeScale);
}

// Nobody brings home more than was dug.
void CraftGold(PlayerController& player, const Values& data) {
    const auto* gold = At<std::int64_t>(data, 2);
    std::int64_t onItsWay = 0;
    for (const PlaceForCave* site : player.FindObjectsInPreSpawned<PlaceForCave>())
        onItsWay += site->MaxCapacity() - site->CurrentCapacity();
    for (const auto& member : BattleManager::Players())
        if (member->PlayerController)
            onItsWay -= member->PlayerController->PlayerCraftGold;
    if (!gold || *gold <= 0 || *gold > onItsWay)
        return engine::Log(engine::LogLevel::Warning, "Another player claims gold that is not there.");
    player.PlayerCraftGold += *gold;
    player.AddMoney(*gold);
}

void PlayerGameOver(PlayerController& player, const Values& data) {
    const int* state = At<int>(data, 2);
    if (state && *state >= static_cast<int>(GameOverState::Tie) && *state <= static_cast<int>(GameOverState::Lose))
        NetVictory::Get().Hear(player, static_cast<GameOverState>(*state));
}

}  // namespace

void InvokeAction(PlayerAction action, PlayerController& player, const Values& data) {
    switch (action) {
        case PlayerAction::UseUpgrade:
            return UseUpgrade(player, data);
        case PlayerAction::UseCastleUpgrade:
            return UseCastleUpgrade(player, data);
        case PlayerAction::PlaySpineAnimation:
            return PlaySpineAnimation(player, data);
        case PlayerAction::PlayerGameOver:
            return PlayerGameOver(player, data);
        case PlayerAction::CraftGold:
            return CraftGold(player, data);
    }
}

}  // namespace game
