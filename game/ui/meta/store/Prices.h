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

// Writes what the phone's store asks for a product, also when it tells so later, for as long as the answer is kept.
engine::Subscription ShowRealPrice(engine::Text& text, const std::string& iapName);

// Who is short of the gold or crystals lands where the shop sells them.
void LeadToPacks(PriceButton& button);

// Crystals are bought with real money: the player is asked before they are spent. Gold is spent at once.
void AskAndBuy(const Purchase& purchase, const std::string& whatFor, std::function<void()> onBought = {});

}  // namespace game
