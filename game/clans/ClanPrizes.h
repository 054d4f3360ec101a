#pragma once

#include <string>

#include "game/goods/Reward.h"

// The rewards for battles between clans, from additional_info in clans.json.
namespace game::ClanPrizes {

Reward RewardOf(const std::string& prize);  // prize: "crystals:20", or a kind of chest

void GiveToMember(int placeOfClan);
void GiveToHero(int place);  // gives the prize for this place among the battle's best players

}  // namespace game::ClanPrizes
