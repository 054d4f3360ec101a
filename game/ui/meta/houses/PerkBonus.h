#pragma once

namespace game {

// What a perk adds to each point of a value in battle: 0.1 is a tenth more. 0: the player has no such perk.
float CalcValuePerk(const char* namePerk);

}  // namespace game
