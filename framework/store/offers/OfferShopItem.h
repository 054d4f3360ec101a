#pragma once

#include <optional>
#include <string>

#include "framework/store/ZELKShopItem.h"

namespace framework {

class OfferShopItem : public ZELKShopItem {
public:
    void Describe(engine::Archive& archive) override;

    std::optional<int> MonthCount;
    std::optional<float> Discount;  // only displayed; 0.5: the crossed-out price is one and a half times the real one
    std::string ReplacedOfferName;
};

}  // namespace framework
