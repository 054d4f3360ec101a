#pragma once

#include <cstdint>
#include <functional>

namespace game {

// True: the buyer can pay.
using ConditionMoney = std::function<bool(std::int64_t price, std::int64_t priceUpgradeCard)>;
using DecrementMoney = std::function<void(std::int64_t price, std::int64_t priceUpgradeCard)>;

}  // namespace game
