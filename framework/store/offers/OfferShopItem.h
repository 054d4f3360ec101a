#pragma once

#include <optional>
#include <string>

#include "framework/store/ZELKShopItem.h"

namespace framework {

// A product that sells offers.
class OfferShopItem : public ZELKShopItem {
public:
    void Describe(engine::Archive& archive) override;

    std::optional<int> MonthCount;
    std::optional<float> Discount;  // 0.5: half the price, to be shown
    std::string ReplacedOfferName;
};

}  // namespace framework
