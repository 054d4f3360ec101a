/*
 * Creates the game's offers, triggers and rewards from JSON. CreateOffer hands this factory to the
 * builder for the rewards, and allTriggers, which refers back to this factory, for the triggers.
 * The builder in turn gets its empty offer from CreateOfferInstance.
 */
#include "game/goods/shop/RtsOfferFactory.h"

#include <nlohmann/json.hpp>
#include <string>

#include "engine/base/Error.h"
#include "engine/data/JsonView.h"
#include "game/goods/shop/RtsOffer.h"
#include "game/goods/shop/RtsOfferReward.h"
#include "game/goods/shop/RtsOfferTriggers.h"

namespace game {

using engine::JsonView;

std::unique_ptr<framework::Offer> RtsBuilderOffer::CreateOfferInstance(const engine::Json& offerData) {
    const std::string type = JsonView(offerData)["rts_type"].Text();
    // Any text other than these two gives an offer for a single unit.
    return std::make_unique<RtsOffer>(type == "Chest"      ? RtsOffer::Type::Chest
                                      : type == "TwoUnits" ? RtsOffer::Type::TwoUnits
                                                           : RtsOffer::Type::Unit);
}

std::unique_ptr<framework::Offer> RtsOfferFactory::CreateOffer(const engine::Json& offerData) {
    return RtsBuilderOffer().FromData(offerData).WithRewardFactory(this).WithTriggerFactory(&allTriggers).Build();
}

std::unique_ptr<framework::OfferTrigger> RtsOfferFactory::CreateTrigger(const engine::Json& triggerData) {
    const JsonView from(triggerData);
    // The first key that is present decides: data with both battles_passed and time_after_tutorial
    // gives a trigger that counts battles.
    if (from["battles_passed"].HasValue())
        return std::make_unique<BattleCountTrigger>(from["battles_passed"].Int());
    if (from["time_after_tutorial"].HasValue())
        return std::make_unique<TimeAfterTutorialTrigger>(from["time_after_tutorial"].Int());
    if (from["location_id_passed_key"].HasValue())
        return std::make_unique<LocationPassedTrigger>(from["location_id_passed_key"].Int());
    // Unknown triggers are an error, whereas CreateReward skips entries it doesn't know.
    throw engine::Error("Invalid trigger");
}

std::shared_ptr<const framework::IOfferReward> RtsOfferFactory::CreateReward(const engine::Json& rewardData) {
    auto reward = std::make_shared<RtsOfferReward>();
    // The name of an entry has no effect; its keys tell what it is, and the first that fits wins.
    // An entry with id_unit 5 and count 20 and another with soft_currency 100 give 20 cards of
    // unit 5 and 100 gold.
    for (const auto& [name, from] : JsonView(rewardData).Items()) {
        if (from["id_unit"].HasValue())
            reward->Rewards.push_back({Reward::Cards, from["id_unit"].Int(), from["count"].Int()});
        else if (from["chest"].HasValue())
            reward->Rewards.push_back({Reward::Chest, from["chest"].Int()});
        else if (from["soft_currency"].HasValue())
            reward->Rewards.push_back({Reward::Gold, 0, from["soft_currency"].Int()});
        else if (from["hard_currency"].HasValue())
            reward->Rewards.push_back({Reward::Crystals, 0, from["hard_currency"].Int()});
    }
    return reward;
}

}  // namespace game
