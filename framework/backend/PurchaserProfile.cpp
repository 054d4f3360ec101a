#include "framework/backend/PurchaserProfile.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "engine/data/Records.h"
#include "foundation/DateUtils.h"
#include "framework/core/TimeModule.h"

namespace framework {

void PurchaserData::Describe(engine::Archive& archive) {
    archive("id", type)("name", name)("min_purchase", minPurchaseSum)("min_days", minDays);
}

void PurchaserProfile::ReadTable(const engine::Json& defaults) {
    const engine::JsonView from(defaults);
    purchasers = engine::ReadEach<PurchaserData>(from["purchasers"], "purchasers");
    storeTax = static_cast<float>(from["store_tax"].Double());
}

void PurchaserProfile::Describe(engine::Archive& state) { state("max_purchased_price", maxPurchasedPrice); }

void PurchaserProfile::AddPurchase(double dollars) { maxPurchasedPrice = std::max(maxPurchasedPrice, dollars); }

PurchaserType PurchaserProfile::GetPurchaserType() const {
    const std::int64_t days = TimeModule::TotalTime() / foundation::DateUtils::SecondsInDay;
    const auto largest = static_cast<float>(maxPurchasedPrice);  // as the table has it: 0.99 is not quite 0.99f
    PurchaserType type = PurchaserType::NEWBIE;
    for (const PurchaserData& data : purchasers)
        if (data.minPurchaseSum <= largest && data.minDays <= days)
            type = data.type;
    return type;
}

}  // namespace framework
