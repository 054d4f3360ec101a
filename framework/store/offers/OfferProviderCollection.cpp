/*
 * Answers the offer code's questions about the player, the region and the time, asking the backend
 * feature, the device or TimeModule at each call and storing nothing.
 */
#include "framework/store/offers/OfferProviderCollection.h"

#include "foundation/DateUtils.h"
#include "foundation/NativeUtils.h"
#include "framework/backend/ZELKFeature.h"
#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"

namespace framework {

OfferUserType OfferProviderCollection::CurrentUserType() const {
    const auto* backend = QNGC::Feature<ZELKFeature>();
    // Without the backend feature the player counts as NEWBIE.
    const PurchaserType type = backend ? backend->purchaser.GetPurchaserType() : PurchaserType::NEWBIE;
    return static_cast<OfferUserType>(type);
}

std::string OfferProviderCollection::CurrentRegion() const { return foundation::NativeUtils::GetLocaleRegion(); }

std::int64_t OfferProviderCollection::ActualTime() const { return TimeModule::ActualTime(); }

std::int64_t OfferProviderCollection::CurrentTime() const { return TimeModule::TotalTime(); }

// Integer division drops the unfinished day: one second before the first full day has passed, the
// result is still 0.
std::int64_t OfferProviderCollection::CurrentDay() const { return CurrentTime() / foundation::DateUtils::SecondsInDay; }

}  // namespace framework
