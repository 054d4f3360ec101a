#pragma once

#include <string>
#include <vector>

namespace engine {
class Archive;
}

namespace framework {

// A product that is bought once and for ever, on this device.
class StoredPurchase {
public:
    void Describe(engine::Archive& archive);

    std::string IapId;
};

class PurchasesState {
public:
    void Describe(engine::Archive& archive);

    const StoredPurchase* GetStoredPurchase(const std::string& iapId) const;  // none when it was not bought

    bool isActive = true;
    std::vector<StoredPurchase> StoredPurchases;  // the oldest first
};

}  // namespace framework
