#pragma once

#include <cstdint>
#include <string>

#include "framework/store/offers/OfferTypes.h"

namespace framework {

// What offers want to know of the player, his device and the time.
class OfferProviderCollection {
public:
    OfferUserType CurrentUserType() const;  // by what he has spent
    OfferPlatformTypes CurrentPlatformTypes() const { return OfferPlatformTypes::Android; }
    std::string CurrentRegion() const;  // "RU"

    std::int64_t ActualTime() const;   // Unix time: for seasons
    std::int64_t CurrentTime() const;  // seconds since the first launch: for all else
    std::int64_t CurrentDay() const;   // whole days of it
};

}  // namespace framework
