#pragma once

#include <string>
#include <vector>

#include "framework/backend/client/Module.h"

namespace framework {

// A permanent product, which is bought only once.
class StoredPurchase {
public:
    void Describe(engine::Archive& archive);

    std::string IapId;
};

class PurchasesState : public zelk::ModuleState {
public:
    PurchasesState() { isActive = true; }

    void Describe(engine::Archive& archive) override;

    const StoredPurchase* GetStoredPurchase(const std::string& iapId) const;  // null if it wasn't bought

    std::vector<StoredPurchase> StoredPurchases;  // the oldest first
};

}  // namespace framework
