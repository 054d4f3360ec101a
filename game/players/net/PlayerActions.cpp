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

class PhotonUseUpgradeActionInvoker : public IPlayerActionInvoker {
    void InvokeAction(PlayerController& player, const Values& data) const override {
        const int* id = At<int>(data, 2);
        const InfoUpgrade* upgrade = id ? MainGameData::Get().FindUpgradeById(*id) : nullptr;
        auto* payer = dynamic_cast<PlayerControllerPhotonReceiver*>(&player);
        if (upgrade && (!payer || payer->MayLearn(*upgrade)))
            player.UpgradeWorker()->AcceptUpgrade(*upgrade, alwaysAllowed, {}, false);
    }
};

class PhotonUseCastleActionInvoker : public IPlayerActionInvoker {
    void InvokeAction(PlayerController& player, const Values&) const override {
        const CastleAgesModel* next = player.Ages.TryGetNextCastleUpgrade();
        auto* payer = dynamic_cast<PlayerControllerPhotonReceiver*>(&player);
        if (next && (!payer || payer->Pay(next->PriceUpgrade)))
            player.Start(player.Ages.UpgradeCastleToAge(1));
    }
};

// At a mine of the map, while nothing stands there.
class PhotonPlaySpineAnimationInvoker : public IPlayerActionInvoker {
    void InvokeAction(PlayerController& player, const Values& data) const override {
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
};

// Nobody brings home more than was dug.
class PhotonPlayerCraftGold : public IPlayerActionInvoker {
    void InvokeAction(PlayerController& player, const Values& data) const override {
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
};

class PhotonPlayerGameOver : public IPlayerActionInvoker {
    void InvokeAction(PlayerController& player, const Values& data) const override {
        const int* state = At<int>(data, 2);
        if (state && *state >= static_cast<int>(GameOverState::Tie) && *state <= static_cast<int>(GameOverState::Lose))
            NetVictory::Get().Hear(player, static_cast<GameOverState>(*state));
    }
};

}  // namespace

const IPlayerActionInvoker* IPlayerActionInvoker::Find(PlayerAction action) {
    static const PhotonUseUpgradeActionInvoker useUpgrade;
    static const PhotonUseCastleActionInvoker useCastleUpgrade;
    static const PhotonPlaySpineAnimationInvoker playSpineAnimation;
    static const PhotonPlayerGameOver gameOver;
    static const PhotonPlayerCraftGold craftGold;
    switch (action) {
        case PlayerAction::UseUpgrade:
            return &useUpgrade;
        case PlayerAction::UseCastleUpgrade:
            return &useCastleUpgrade;
        case PlayerAction::PlaySpineAnimation:
            return &playSpineAnimation;
        case PlayerAction::PlayerGameOver:
            return &gameOver;
        case PlayerAction::CraftGold:
            return &craftGold;
    }
    return nullptr;
}

}  // namespace game
