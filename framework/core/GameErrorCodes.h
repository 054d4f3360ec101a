#pragma once

#include <cstdint>

// Why nothing was paid, beside what services answer.
namespace framework::GameErrorCodes {

constexpr std::int64_t NotEnoughMoney = -200, PurchaseCanceled = -199;

}  // namespace framework::GameErrorCodes
