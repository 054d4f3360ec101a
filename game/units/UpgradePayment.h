#pragma once

#include <cstdint>
#include <functional>

namespace game {

// An upgrade's buyer passes these two, which get its price in gold and in upgrade cards.
using ConditionMoney = std::function<bool(std::int64_t price, std::int64_t priceUpgradeCard)>;  // true: he can pay it
using DecrementMoney = std::function<void(std::int64_t price, std::int64_t priceUpgradeCard)>;  // takes the payment

}  // namespace game
