#pragma once

#include <functional>
#include <string>

#include "engine/base/Event.h"

namespace engine {
class Text;
}

namespace game {
class PriceButton;
class Purchase;

// Writes the price that the phone's store asks for a product. While the caller keeps the result, the text is updated
// when the store answers later.
engine::Subscription ShowRealPrice(engine::Text& text, const std::string& iapName);

// If the player can't afford the price, a tap on the button opens the shop's page that sells the missing gold or
// crystals.
void LeadToPacks(PriceButton& button);

// Buys at once for gold, but asks for confirmation before spending crystals, because they cost real money.
void AskAndBuy(const Purchase& purchase, const std::string& whatFor, std::function<void()> onBought = {});

}  // namespace game
