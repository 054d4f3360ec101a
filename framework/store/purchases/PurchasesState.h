#pragma once

#include <string>
#include <vector>

#include "framework/backend/client/Module.h"

namespace framework {

// A product that the player has bought and can't buy again.
class StoredPurchase {
public:
    void Describe(engine::Archive& archive);

    std::string IapId;
};

class PurchasesState : public zelk::ModuleState {
public:
    PurchasesState() { isActive = true; }

    void Describe(engine::Archive& archive) override;

    const StoredPurchase* GetStoredPurchase(const std::string& iapId) const;

    std::vector<StoredPurchase> StoredPurchases;
};

}  // namespace framework
