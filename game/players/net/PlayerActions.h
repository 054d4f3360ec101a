#pragma once

#include "engine/rooms/Value.h"

namespace game {
class PlayerController;

// What a player does in a battle between two devices, as the other one hears of it.
enum class PlayerAction { UseUpgrade, UseCastleUpgrade, PlaySpineAnimation, PlayerGameOver, CraftGold };

// Does the same with that player's controller here. `data`: the action, the player, and what the action needs. What
// does not fit is passed over.
void InvokeAction(PlayerAction action, PlayerController& player, const engine::Values& data);

}  // namespace game
