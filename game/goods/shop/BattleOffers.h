#pragma once

namespace game {
class BattleDefinition;

void TellOffers(const BattleDefinition& battle, bool isWon);  // that it is over: some begin with it

}  // namespace game
