#pragma once

#include "game/ui/meta/store/StoreProduct.h"

namespace game {

class StoreCampaign : public StoreProduct {
protected:
    bool IsBought() const override;
};

}  // namespace game
