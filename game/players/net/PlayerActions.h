#pragma once

#include "engine/rooms/Value.h"

namespace game {
class PlayerController;

// What a player does in a battle between two devices, as the other one hears of it.
enum class PlayerAction { UseUpgrade, UseCastleUpgrade, PlaySpineAnimation, PlayerGameOver, CraftGold };

// Does the same with that player's controller here. `data`: the action, the player, and what the action needs. What
// does not fit is passed over.
class IPlayerActionInvoker {
public:
    virtual ~IPlayerActionInvoker() = default;
    virtual void InvokeAction(PlayerController& player, const engine::Values& data) const = 0;

    static const IPlayerActionInvoker* Find(PlayerAction action);  // none: there is no such action
};

}  // namespace game
