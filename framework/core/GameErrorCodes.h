#pragma once

#include <cstdint>

// Why a payment failed, in addition to the error codes of the services.
namespace framework::GameErrorCodes {

constexpr std::int64_t NotEnoughMoney = -200, PurchaseCanceled = -199;
// The service may have carried out the order; if so, the player pays for it later.
constexpr std::int64_t NoAnswerYet = -198;

}  // namespace framework::GameErrorCodes
