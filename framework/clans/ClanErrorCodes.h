#pragma once

#include <cstdint>

#include "framework/alerts/toasts/Problem.h"

// Error codes of the clans' service. The same number means different things for different commands.
namespace framework {

namespace ClanErrorCodes {

constexpr std::int64_t KickFromClanLimitReachedErrorCode = 9, JoinClanNoSlotsErrorCode = 10,
                       UserNotInClanErrorCode = 99;

inline const Problem ClanNotLoaded{
    "LoadClan", "CLANS_NOTIF_ERROR_NETWORK_CONNECTION", {{404, "CLANS_CLAN_IS_NO_MORE"}}};

}  // namespace ClanErrorCodes

// After these codes, the player's state in his clan must be loaded again.
namespace NetworkInvalidateCodes {

constexpr std::int64_t LoadFeedInvalidateCode = 9, SendMessageInvalidateCode = 9;

}  // namespace NetworkInvalidateCodes

}  // namespace framework
