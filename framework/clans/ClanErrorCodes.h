#pragma once

#include <cstdint>

// What the clans' service means by its numbers. The same one says something else to each question.
namespace framework {

namespace ClanErrorCodes {

constexpr std::int64_t KickFromClanLimitReachedErrorCode = 9, JoinClanNoSlotsErrorCode = 10,
                       UserNotInClanErrorCode = 99;

}  // namespace ClanErrorCodes

// The service knows better how the player stands to his clan.
namespace NetworkInvalidateCodes {

constexpr std::int64_t LoadFeedInvalidateCode = 9, SendMessageInvalidateCode = 9;

}  // namespace NetworkInvalidateCodes

}  // namespace framework
