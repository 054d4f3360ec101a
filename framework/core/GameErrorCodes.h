#pragma once

#include <cstdint>

// Why nothing was paid, beside what services answer.
namespace framework::GameErrorCodes {

constexpr std::int64_t NotEnoughMoney = -200, PurchaseCanceled = -199;
constexpr std::int64_t NoAnswerYet = -198;  // it may have been done, and is paid then

}  // namespace framework::GameErrorCodes
