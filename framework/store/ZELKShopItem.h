#pragma once

#include "framework/store/purchases/PurchaseZELKItem.h"

namespace framework {

// Several items can sell the same product of the phone's store.
class ZELKShopItem : public PurchaseZELKItem {
public:
    void Describe(engine::Archive& archive) override;

    int Id = 0;
    std::string Name;
};

}  // namespace framework
