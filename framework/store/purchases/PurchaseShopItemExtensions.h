#pragma once

#include <string>

// Price texts that the store does not give. Only the number changes: signs, letters and their places stay as the store
// wrote them.
namespace framework {
class PurchaseZELKItem;

namespace PurchaseShopItemExtensions {

std::string ReplaceLocalizedPrice(const PurchaseZELKItem* item, double value);                 // without an item: empty
std::string ReplaceWithPeriodicPrice(const PurchaseZELKItem* item, double price, int period);  // of one period
std::string ReplaceLocalizedPriceWithMultiplier(const PurchaseZELKItem* item, float multiplier);  // before a discount

}  // namespace PurchaseShopItemExtensions
}  // namespace framework
