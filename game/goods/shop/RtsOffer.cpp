#include "game/goods/shop/RtsOffer.h"

#include "framework/core/QNGC.h"
#include "framework/store/offers/OffersFeature.h"
#include "game/goods/shop/RtsOfferReward.h"
#include "game/progress/Saves.h"

namespace game {

static std::string KeyOf(const RtsOffer& offer) { return "offer_buy_" + offer.Id; }

bool RtsOffer::IsBuy() const { return Saves::Get().GetBoolean(KeyOf(*this)); }

void RtsOffer::SetBuy() const { Saves::Get().PutBoolean(KeyOf(*this), true); }

std::vector<int> RtsOffer::BoughtUnits() {
    std::vector<int> units;
    const auto* feature = framework::QNGC::Feature<framework::OffersFeature>();
    if (!feature)
        return units;
    for (const auto& offer : feature->Storage().Offers()) {
        const auto* own = dynamic_cast<const RtsOffer*>(offer.get());
        if (!own || own->Items().empty() || !own->IsBuy())
            continue;
        if (const auto* reward = dynamic_cast<const RtsOfferReward*>(own->Items().front().Reward.get()))
            for (const Reward& one : reward->Rewards)
                if (one.kind == Reward::Cards)
                    units.push_back(one.id);
    }
    return units;
}

}  // namespace game
