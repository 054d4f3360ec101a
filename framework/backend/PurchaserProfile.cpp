/*
 * Sorts the player into a purchaser type by the largest single purchase and the time played, using
 * a table of thresholds.
 */
#include "framework/backend/PurchaserProfile.h"

#include <algorithm>

#include "engine/base/Archive.h"
#include "engine/base/Faults.h"
#include "foundation/DateUtils.h"
#include "framework/core/TimeModule.h"

namespace framework {

void PurchaserData::Describe(engine::Archive& archive) {
    archive("id", type)("name", name)("min_purchase", minPurchaseSum)("min_days", minDays);
}

void PurchaserSettings::Describe(engine::Archive& archive) { archive("purchasers", purchasers)("store_tax", storeTax); }

void PurchaserSettings::Check() const {
    // With an empty table, each player would stay a NEWBIE.
    engine::Faults faults;
    faults.NotEmpty("purchasers", purchasers);
    faults.Throw();
}

void PurchaserProfile::Describe(engine::Archive& state) { state("max_purchased_price", maxPurchasedPrice); }

// Keeps the maximum, not the sum: purchases of 5 and then 2 leave 5.
void PurchaserProfile::AddPurchase(double dollars) { maxPurchasedPrice = std::max(maxPurchasedPrice, dollars); }

PurchaserType PurchaserProfile::GetPurchaserType() const {
    // Integer division counts whole days: 1.9 days give 1.
    const std::int64_t days = TimeModule::TotalTime() / foundation::DateUtils::SecondsInDay;
    // Compared as a float, like the numbers of the table: as a double, a purchase of 0.99 would be less than the
    // table's 0.99.
    const auto largest = static_cast<float>(maxPurchasedPrice);
    PurchaserType type = PurchaserType::NEWBIE;
    // Doesn't stop at the first match, so the table's order matters. With minimums 0, 5 and 20, no
    // day limits and a largest purchase of 10, the second line wins.
    for (const PurchaserData& data : table.purchasers)
        if (data.minPurchaseSum <= largest && data.minDays <= days)
            type = data.type;
    return type;
}

}  // namespace framework
