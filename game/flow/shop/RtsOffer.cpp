/*
 * Remembers in the save, under a key made from the offer's Id, that the player bought it.
 */
#include "game/flow/shop/RtsOffer.h"

#include "game/flow/Saves.h"

namespace game {

static std::string KeyOf(const RtsOffer& offer) { return "offer_buy_" + offer.Id; }

bool RtsOffer::IsBuy() const { return Saves::Get().GetBoolean(KeyOf(*this)); }

void RtsOffer::SetBuy() const { Saves::Get().PutBoolean(KeyOf(*this), true); }

}  // namespace game
