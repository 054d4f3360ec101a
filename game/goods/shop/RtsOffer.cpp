/*
 * Remembers bought offers in the saves, as one flag for each offer id and one common list of the
 * unit ids they contained. SetBought writes both. BoughtUnits starts with the list and adds the
 * units of known offers whose flag is set.
 */
#include "game/goods/shop/RtsOffer.h"

#include <algorithm>

#include "framework/core/QNGC.h"
#include "framework/store/offers/OffersFeature.h"
#include "game/goods/shop/RtsOfferReward.h"
#include "game/progress/Saves.h"

namespace game {

static constexpr const char* unitsKey = "offer_units";

static std::string KeyOf(const std::string& offerId) { return "offer_buy_" + offerId; }

bool RtsOffer::IsBuy() const { return Saves::Get().GetBoolean(KeyOf(Id)); }

// Adds only cards, and each id once: 3 and 7 added to a list with 3 give 3 and 7.
static void AddUnits(const std::vector<Reward>& rewards, std::vector<int>& to) {
    for (const Reward& one : rewards)
        if (one.kind == Reward::Cards && std::ranges::count(to, one.id) == 0)
            to.push_back(one.id);
}

void RtsOffer::SetBought(const std::string& offerId, const std::vector<Reward>& rewards) {
    Saves::Get().PutBoolean(KeyOf(offerId), true);
    // PutArray stores a whole list, so the units of earlier offers must be read first to be kept.
    std::vector<int> units = Saves::Get().GetArray(unitsKey);
    AddUnits(rewards, units);
    Saves::Get().PutArray(unitsKey, units);
}

// Older versions saved only the offers, so their units are added here.
std::vector<int> RtsOffer::BoughtUnits() {
    std::vector<int> units = Saves::Get().GetArray(unitsKey);
    const auto* feature = framework::QNGC::Feature<framework::OffersFeature>();
    if (!feature)
        return units;
    for (const auto* offers : {&feature->Storage().Offers(), &feature->Storage().FormerOffers()})
        for (const auto& offer : *offers) {
            const auto* own = dynamic_cast<const RtsOffer*>(offer.get());
            // The check for items also makes front() below valid.
            if (!own || own->Items().empty() || !own->IsBuy())
                continue;
            if (const auto* reward = dynamic_cast<const RtsOfferReward*>(own->Items().front().Reward.get()))
                AddUnits(reward->Rewards, units);
        }
    // The added units aren't saved, so each call collects them again.
    return units;
}

}  // namespace game
