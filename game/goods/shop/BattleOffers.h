#pragma once

namespace game {
class BattleSettings;

void TellOffers(const BattleSettings& battle, bool isWon);  // that it is over: some begin with it

}  // namespace game
