#pragma once

#include <cstdint>

// Why a payment failed, in addition to the error codes of the services.
namespace framework::GameErrorCodes {

constexpr std::int64_t NotEnoughMoney = -200, PurchaseCanceled = -199;
constexpr std::int64_t NoAnswerYet = -198;  // the service may have carried out the order; if so, it will be paid later

}  // namespace framework::GameErrorCodes
