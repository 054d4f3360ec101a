#pragma once

#include <cstdint>

#include "framework/alerts/toasts/Problem.h"

// Error codes of the clans' service. The same number means different things for different commands.
namespace framework {

namespace ClanErrorCodes {

constexpr std::int64_t KickFromClanLimitReachedErrorCode = 9, JoinClanNoSlotsErrorCode = 10,
                       UserNotInClanErrorCode = 99;

// The message if a clan can't be opened. The clan may have ended since it was listed.
inline const Problem ClanNotLoaded{
    "LoadClan", "CLANS_NOTIF_ERROR_NETWORK_CONNECTION", {{404, "CLANS_CLAN_IS_NO_MORE"}}};

}  // namespace ClanErrorCodes

// These codes show that the game's state of the player's clan is out of date.
namespace NetworkInvalidateCodes {

constexpr std::int64_t LoadFeedInvalidateCode = 9, SendMessageInvalidateCode = 9;

}  // namespace NetworkInvalidateCodes

}  // namespace framework
