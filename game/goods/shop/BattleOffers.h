#pragma once

namespace game {
class BattleDefinition;

// Tells the offers that a battle is over, because some offers start after certain battles.
void TellOffers(const BattleDefinition& battle, bool isWon);

}  // namespace game
