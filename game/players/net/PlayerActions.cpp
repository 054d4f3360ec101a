#include "game/players/net/PlayerActions.h"

#include <numeric>
#include <string>

#include "engine/data/Log.h"
#include "game/data/CastlesConfig.h"
#include "game/data/InfoUpgrade.h"
#include "game/data/MainGameData.h"
#include "game/flow/BattleManager.h"
#include "game/flow/Member.h"
#include "game/players/PlayerController.h"
#include "game/players/net/NetVictory.h"
#include "game/units/MapObject.h"
#include "game/units/SpineAnimation.h"

namespace game {

namespace {

using engine::At;
using engine::Values;

constexpr auto alwaysAllowed = [](std::int64_t, std::int64_t) { return true; };  // he has paid at his own device

void UseUpgrade(PlayerController& player, const Values& data) {
    const int* id = At<int>(data, 2);
    if (const InfoUpgrade* upgrade = id ? MainGameData::Get().FindUpgradeById(*id) : nullptr)
        player.UpgradeWorker()->AcceptUpgrade(*upgrade, alwaysAllowed, {}, false);
}

void UseCastleUpgrade(PlayerController& player, const Values&) { player.Start(player.Ages.UpgradeCastleToAge(1)); }

void PlaySpineAnimation(PlayerController& player, const Values& data) {
    const auto* name = At<std::string>(data, 2);
    const int* spawnId = At<int>(data, 3);
    const float* timeScale = At<float>(data, 4);
    const MapObject* object = name && spawnId && timeScale ? player.FindObjectBySpawnIdInPreSpawned(*spawnId) : nullptr;
    if (object && object->spineAnimation)
        object->spineAnimation->PlaySpineAnimation(*name, {}, {}, *timeScale);
}

// Nobody can dig more than there is in the map.
void CraftGold(PlayerController& player, const Values& data) {
    const auto* gold = At<std::int64_t>(data, 2);
    const std::vector<std::int64_t>& caves = BattleManager::CastleConfig().CavesCapacity;
    const std::int64_t all = std::accumulate(caves.begin(), caves.end(), std::int64_t{0});
    if (!gold || *gold <= 0 || *gold > all - player.PlayerCraftGold)
        engine::Log(engine::LogLevel::Warning, "Another player claims gold that is not there.");
    else
        player.PlayerCraftGold += *gold;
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
