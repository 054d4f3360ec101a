#pragma once

#include <string>

#include "game/goods/Reward.h"

// What the clans' battles bring, by the place: additional_info in clans.json.
namespace game::ClanPrizes {

Reward RewardOf(const std::string& prize);  // "crystals:20", or the kind of a chest

void GiveToMember(int placeOfClan);
void GiveToHero(int place);  // one of the best players of all clans

}  // namespace game::ClanPrizes
