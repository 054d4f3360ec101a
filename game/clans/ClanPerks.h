#pragma once

#include <vector>

#include "foundation/PerkData.h"

// The perks of clans in the form that the framework shows and sells.
namespace game::ClanPerks {

std::vector<foundation::PerkData> All();  // all perks in the order of their ids

}  // namespace game::ClanPerks
