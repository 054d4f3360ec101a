#pragma once

#include <string>

// Creates price texts that the store doesn't provide. Only the number in the store's own text is replaced; currency
// signs and letters keep their places.
namespace framework {
class PurchaseZELKItem;

namespace PurchaseShopItemExtensions {

std::string ReplaceLocalizedPrice(const PurchaseZELKItem* item, double value);
// Turns the price for several periods into the price for one of them, such as a month of a yearly subscription.
std::string ReplaceWithPeriodicPrice(const PurchaseZELKItem* item, double price, int period);
std::string ReplaceLocalizedPriceWithMultiplier(const PurchaseZELKItem* item, float multiplier);

}  // namespace PurchaseShopItemExtensions
}  // namespace framework
