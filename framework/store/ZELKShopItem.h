#pragma once

#include "framework/store/purchases/PurchaseZELKItem.h"

namespace framework {

// A product as the game's shop lists it. Several may sell the same one of the phone's store.
class ZELKShopItem : public PurchaseZELKItem {
public:
    void Describe(engine::Archive& archive) override;

    int Id = 0;
    std::string Name;
};

}  // namespace framework
