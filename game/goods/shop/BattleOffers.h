#pragma once

namespace game {
class BattleDefinition;

// Some offers start after certain battles.
void TellOffers(const BattleDefinition& battle, bool isWon);

}  // namespace game
