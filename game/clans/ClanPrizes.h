#pragma once

// What the clans' battles bring, by the place: additional_info in clans.json.
namespace game::ClanPrizes {

void GiveToMember(int placeOfClan);
void GiveToHero(int place);  // one of the best players of all clans

}  // namespace game::ClanPrizes
