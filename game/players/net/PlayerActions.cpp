#include "game/players/net/PlayerActions.h"

#include <string>

#include "engine/data/Log.h"
#include "engine/rooms/ValueRecord.h"
#include "game/battle/Member.h"
#include "game/common/SpineAnimNames.h"
#include "game/data/MainGameData.h"
#include "game/data/castles/CastleAgesModel.h"
#include "game/data/units/InfoUpgrade.h"
#include "game/map/places/PlaceForCave.h"
#include "game/players/PlayerController.h"
#include "game/players/net/NetControllers.h"
#include "game/players/net/NetVictory.h"
#include "game/units/SpineAnimation.h"

namespace game {

namespace {

constexpr auto alwaysAllowed = [](std::int64_t, std::int64_t) { return true; };  // he has paid at his own device

template <class A>
class ActionInvoker : public IPlayerActionInvoker {
    void InvokeAction(PlayerController& player, const engine::Values& data) const final {
        if (const auto action = engine::FromValues<A>(data, actions::Heading::Size))
            Repeat(player, *action);
    }
    virtual void Repeat(PlayerController& player, const A& action) const = 0;
};

class PhotonUseUpgradeActionInvoker : public ActionInvoker<actions::UseUpgrade> {
    void Repeat(PlayerController& player, const actions::UseUpgrade& action) const override {
        const InfoUpgrade* upgrade = MainGameData::Get().FindUpgradeById(action.idObject);
        auto* payer = dynamic_cast<PlayerControllerPhotonReceiver*>(&player);
        if (upgrade && (!payer || payer->MayLearn(*upgrade)))
            player.UpgradeWorker()->AcceptUpgrade(*upgrade, alwaysAllowed, {}, false);
    }
};

class PhotonUseCastleActionInvoker : public ActionInvoker<actions::UseCastleUpgrade> {
    void Repeat(PlayerController& player, const actions::UseCastleUpgrade&) const override {
        const CastleAgesModel* next = player.Ages.TryGetNextCastleUpgrade();
        auto* payer = dynamic_cast<PlayerControllerPhotonReceiver*>(&player);
        if (next && (!payer || payer->Pay(next->PriceUpgrade)))
            player.Start(player.Ages.UpgradeCastleToAge(1));
    }
};

// At a mine of the map, while nothing stands there.
class PhotonPlaySpineAnimationInvoker : public ActionInvoker<actions::PlaySpineAnimation> {
    void Repeat(PlayerController& player, const actions::PlaySpineAnimation& action) const override {
        constexpr float quickest = 100;
        if (!(action.timeScale > 0 && action.timeScale <= quickest) ||
            (action.name != SpineAnimNames::Build && action.name != SpineAnimNames::Field &&
             action.name != SpineAnimNames::Empty))
            return;
        const auto* site = dynamic_cast<const PlaceForCave*>(player.FindObjectBySpawnIdInPreSpawned(action.spawnId));
        if (site && site->spineAnimation && !site->IsSelected() && !site->IsBuildOnPlace())
            site->spineAnimation->PlaySpineAnimation(action.name, {}, {}, action.timeScale);
    }
};

// Nobody brings home more than he has dug.
class PhotonPlayerCraftGold : public ActionInvoker<actions::CraftGold> {
    void Repeat(PlayerController& player, const actions::CraftGold& action) const override {
        if (action.gold <= 0 || action.gold > player.DugElsewhere - player.PlayerCraftGold)
            return engine::Log(engine::LogLevel::Warning, "Another player claims gold that is not there.");
        player.PlayerCraftGold += action.gold;
        player.AddMoney(action.gold);
    }
};

class PhotonPlayerGameOver : public ActionInvoker<actions::PlayerGameOver> {
    void Repeat(PlayerController& player, const actions::PlayerGameOver& action) const override {
        if (action.state >= static_cast<int>(GameOverState::Tie) &&
            action.state <= static_cast<int>(GameOverState::Lose))
            NetVictory::Get().Hear(player, static_cast<GameOverState>(action.state));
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
