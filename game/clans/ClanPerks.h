/*
 * Offers the clan perks as a list, built anew on each call.
 */
#pragma once

#include <vector>

#include "foundation/PerkData.h"

namespace game::ClanPerks {

std::vector<foundation::PerkData> All();

}  // namespace game::ClanPerks
