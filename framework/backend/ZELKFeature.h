#pragma once

#include <string>

#include "framework/core/features/Feature.h"

namespace framework {

// The client of the maker's backend.
class ZELKFeature : public Feature {
public:
    ZELKFeature();

    std::string CurrentLocale() const;  // the country that the device is set to: "ru"
};

}  // namespace framework
