/*
 * Looks up rewards other than money by name, and adds up what several codes or adapters have
 * given.
 */
#include "framework/backend/codes/BonusData.h"

namespace framework {

const RewardDataContainer::RewardAdditionalData* RewardDataContainer::GetAdditionalData(const std::string& key) const {
    // The pointer leads into this container, so it must not be used after the container is gone.
    const auto found = rewards.find(key);
    return found == rewards.end() ? nullptr : &found->second;
}

RewardDataContainer RewardDataContainer::operator+(const RewardDataContainer& other) const {
    RewardDataContainer sum = *this;
    for (const auto& [key, nodes] : other.rewards)
        for (const engine::Json& node : nodes)
            sum.Add(key, node);
    return sum;
}

BonusData BonusData::operator+(const BonusData& other) const {
    // The right operand decides the kind of currency, so an empty total takes over the kind of the
    // first reward added to it.
    const std::int64_t sum = Currency + other.Currency;
    return {sum, other.IsHardCurrency, sum == 0 && (HasOtherStuff || other.HasOtherStuff),
            dataContainer + other.dataContainer};
}

}  // namespace framework
