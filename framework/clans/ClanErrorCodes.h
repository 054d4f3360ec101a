#pragma once

#include <cstdint>

#include "framework/alerts/toasts/Problem.h"

// What the clans' service means by its numbers. The same one says something else to each question.
namespace framework {

namespace ClanErrorCodes {

constexpr std::int64_t KickFromClanLimitReachedErrorCode = 9, JoinClanNoSlotsErrorCode = 10,
                       UserNotInClanErrorCode = 99;

// What a player reads who wanted to see a clan. It may have ended since it was listed.
inline const Problem ClanNotLoaded{
    "LoadClan", "CLANS_NOTIF_ERROR_NETWORK_CONNECTION", {{404, "CLANS_CLAN_IS_NO_MORE"}}};

}  // namespace ClanErrorCodes

// The service knows better how the player stands to his clan.
namespace NetworkInvalidateCodes {

constexpr std::int64_t LoadFeedInvalidateCode = 9, SendMessageInvalidateCode = 9;

}  // namespace NetworkInvalidateCodes

}  // namespace framework
