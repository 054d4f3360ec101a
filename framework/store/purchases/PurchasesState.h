#pragma once

#include <string>
#include <vector>

#include "framework/backend/client/Module.h"

namespace framework {

// A product that is bought once and for ever.
class StoredPurchase {
public:
    void Describe(engine::Archive& archive);

    std::string IapId;
};

class PurchasesState : public zelk::ModuleState {
public:
    PurchasesState() { isActive = true; }

    void Describe(engine::Archive& archive) override;

    const StoredPurchase* GetStoredPurchase(const std::string& iapId) const;  // none when it was not bought

    std::vector<StoredPurchase> StoredPurchases;  // the oldest first
};

}  // namespace framework
