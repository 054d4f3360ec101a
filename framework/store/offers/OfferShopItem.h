#pragma once

#include <optional>
#include <string>

#include "framework/store/ZELKShopItem.h"

namespace framework {

// A shop item that sells offers.
class OfferShopItem : public ZELKShopItem {
public:
    void Describe(engine::Archive& archive) override;

    std::optional<int> MonthCount;
    std::optional<float> Discount;  // only displayed; 0.5: half the price
    std::string ReplacedOfferName;
};

}  // namespace framework
