#pragma once

namespace game {

float WithPerk(float value, const char* namePerk);  // as it is in battle; a player may have no such perk

}  // namespace game
