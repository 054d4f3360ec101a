#pragma once

#include <cstdint>
#include <string>

#include "framework/store/offers/OfferTypes.h"

namespace framework {

class OfferProviderCollection {
public:
    OfferUserType CurrentUserType() const;
    OfferPlatformTypes CurrentPlatformTypes() const { return OfferPlatformTypes::Android; }
    std::string CurrentRegion() const;

    std::int64_t ActualTime() const;   // by the trusted clock, in Unix seconds; used for seasons
    std::int64_t CurrentTime() const;  // by the same clock, in seconds since the first launch; used for everything else
    std::int64_t CurrentDay() const;   // whole days since the first launch
};

}  // namespace framework
