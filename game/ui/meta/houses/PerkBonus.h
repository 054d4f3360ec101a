#pragma once

namespace game {

// The share that a perk adds to a value in battle: 0.1 adds a tenth. 0 if the player doesn't have the perk.
float CalcValuePerk(const char* namePerk);

}  // namespace game
