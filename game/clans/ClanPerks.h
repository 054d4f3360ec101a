#pragma once

#include <vector>

#include "foundation/PerkData.h"

// The perks of clans, as the framework shows and sells them.
namespace game::ClanPerks {

std::vector<foundation::PerkData> All();  // each by its number

}  // namespace game::ClanPerks
