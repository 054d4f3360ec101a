#pragma once

namespace game {
class BattleDefinition;

// Some offers start after certain battles. Call it once for each battle, because it counts those of the arena.
void TellOffers(const BattleDefinition& battle, bool isWon);

}  // namespace game
