/*
 * Repeats with the player's controller on this device what that player's own device reports as
 * done. Find picks one shared invoker by the action's number, InvokeAction turns the values into a
 * record, and Repeat applies that record. The invokers hold no state: what has to be remembered
 * lives in the controller, its ReceivedSide or NetVictory. A message that can't be read or names
 * something unknown ends without effect.
 */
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

// Accepts every price, because the player has paid on his own device.
constexpr auto alwaysAllowed = [](std::int64_t, std::int64_t) { return true; };

// Reading starts at index 2, after the heading's action and playerId, so a record's first field is
// value 2 of the message. If the values don't give an A, Repeat isn't called.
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
        // Returns false if the payer may not learn the upgrade, and nothing has changed then. It
        // dereferences the upgrade without a test, so it may only run once the id has been found.
        const auto learn = [&player, payer, upgrade] {
            if (payer && !payer->MayLearn(*upgrade))
                return false;
            // A payer's MayLearn has already decided by now, so AcceptUpgrade gets a price check
            // that agrees to everything.
            player.UpgradeWorker()->AcceptUpgrade(*upgrade, alwaysAllowed, {}, false);
            return true;
        };
        if (upgrade)
            payer ? payer->Learn(learn) : void(learn());
    }
};

class PhotonUseCastleActionInvoker : public ActionInvoker<actions::UseCastleUpgrade> {
    void Repeat(PlayerController& player, const actions::UseCastleUpgrade&) const override {
        auto* payer = dynamic_cast<PlayerControllerPhotonReceiver*>(&player);
        // The next age is looked up when this runs, not when the message arrives, so the price
        // fits the age that the castle has by then. Pay comes before the upgrade, because a
        // refusal must leave the age as it is.
        const auto learn = [&player, payer] {
            const CastleAgesModel* next = player.Ages.TryGetNextCastleUpgrade();
            if (next && payer && !payer->Pay(next->PriceUpgrade))
                return false;
            if (next)
                player.Start(player.Ages.UpgradeCastleToAge(1));
            // True also when there is no further age: nothing is left to pay for, so the step
            // counts as done.
            return true;
        };
        payer ? payer->Learn(learn) : void(learn());
    }
};

// Plays an animation of a mine site. Other objects of the map aren't animated this way, nor is a site on which
// something stands.
class PhotonPlaySpineAnimationInvoker : public ActionInvoker<actions::PlaySpineAnimation> {
    void Repeat(PlayerController& player, const actions::PlaySpineAnimation& action) const override {
        constexpr float quickest = 100;
        // The range is tested in the negated form so that NaN is refused too, since each
        // comparison with NaN is false. A scale of 0 is refused, 100 is accepted, and 101 is
        // refused.
        if (!(action.timeScale > 0 && action.timeScale <= quickest) ||
            (action.name != SpineAnimNames::Build && action.name != SpineAnimNames::Field &&
             action.name != SpineAnimNames::Empty))
            return;
        // The cast gives null both for an unknown spawnId and for an object that isn't a mine
        // site, so one test below covers both.
        const auto* site = dynamic_cast<const PlaceForCave*>(player.FindObjectBySpawnIdInPreSpawned(action.spawnId));
        if (site && site->spineAnimation && !site->IsSelected() && !site->IsBuildOnPlace())
            site->spineAnimation->PlaySpineAnimation(action.name, {}, {}, action.timeScale);
    }
};

class PhotonPlayerCraftGold : public ActionInvoker<actions::CraftGold> {
    void Repeat(PlayerController& player, const actions::CraftGold& action) const override {
        // A controller that isn't a ReceivedSide keeps no such earnings, and the message is
        // dropped.
        if (auto* side = dynamic_cast<ReceivedSide*>(&player))
            side->Earnings.BringHome(action.gold);
    }
};

class PhotonPlayerOwns : public ActionInvoker<actions::Own> {
    void Repeat(PlayerController& player, const actions::Own& action) const override {
        if (auto* side = dynamic_cast<ReceivedSide*>(&player))
            side->Compare(action);
    }
};

// Here the acting player is only the sender; the message is meant for the player whose Id equals
// owner. If player 2 sends owner 1, the controller of member 1 hears it, together with the device
// of player 2.
class PhotonPlayerDenies : public ActionInvoker<actions::Deny> {
    void Repeat(PlayerController& player, const actions::Deny& action) const override {
        for (const auto& member : BattleManager::Players())
            if (auto* own = dynamic_cast<IDenied*>(member->PlayerController.Get()); own && member->Id == action.owner)
                own->Hear(action, player.Member->Device);
    }
};

class PhotonPlayerGameOver : public ActionInvoker<actions::PlayerGameOver> {
    void Repeat(PlayerController& player, const actions::PlayerGameOver& action) const override {
        // The number comes from another device, so it is compared with the enum's bounds before
        // the cast.
        if (action.state >= static_cast<int>(GameOverState::Tie) &&
            action.state <= static_cast<int>(GameOverState::Lose))
            NetVictory::Get().Hear(player, static_cast<GameOverState>(action.state));
    }
};

}  // namespace

const IPlayerActionInvoker* IPlayerActionInvoker::Find(PlayerAction action) {
    // Made on the first call and kept until the program ends, so callers may hold the pointers but
    // must not delete them. All players share them.
    static const PhotonUseUpgradeActionInvoker useUpgrade;
    static const PhotonUseCastleActionInvoker useCastleUpgrade;
    static const PhotonPlaySpineAnimationInvoker playSpineAnimation;
    static const PhotonPlayerGameOver gameOver;
    static const PhotonPlayerCraftGold craftGold;
    static const PhotonPlayerOwns owns;
    static const PhotonPlayerDenies denies;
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
        case PlayerAction::Own:
            return &owns;
        case PlayerAction::Deny:
            return &denies;
    }
    // Reached when a number cast to PlayerAction matches no enumerator; callers must expect null.
    return nullptr;
}

}  // namespace game
