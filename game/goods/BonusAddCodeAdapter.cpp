/*
 * Reads the gift from the JSON of a code, books it through OfferRewards, which also saves, and
 * returns the amount for the framework.
 */
#include "game/goods/BonusAddCodeAdapter.h"

#include "engine/data/JsonView.h"
#include "game/goods/OfferRewards.h"
#include "game/progress/Lessons.h"

namespace game {

bool BonusAddCodeAdapter::CanGrant() const { return Lessons::Get().AreOver(); }

framework::BonusData BonusAddCodeAdapter::ApplyCode(const framework::BonusCode& code) {
    const engine::JsonView added = engine::JsonView(code.Data)["rts_reward"]["add"];
    // Data without this object gives an empty BonusData, and nothing is booked.
    if (!added.IsObject())
        return {};
    const bool isGold = added["gold"].HasValue();
    const std::int64_t amount = added[isGold ? "gold" : "crystal"].Long();
    if (amount <= 0)  // a gift never takes anything away
        return {};
    OfferRewards::Get().Give({{isGold ? Reward::Gold : Reward::Crystals, 0, amount}});
    return {.Currency = amount, .IsHardCurrency = !isGold};
}

}  // namespace game
