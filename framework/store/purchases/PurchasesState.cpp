#include "framework/store/purchases/PurchasesState.h"

#include <algorithm>

#include "engine/base/Archive.h"

namespace framework {

void StoredPurchase::Describe(engine::Archive& archive) { archive("iap", IapId); }

void PurchasesState::Describe(engine::Archive& archive) {
    ModuleState::Describe(archive);
    archive("purchases", StoredPurchases);
}

const StoredPurchase* PurchasesState::GetStoredPurchase(const std::string& iapId) const {
    const auto found = std::find_if(StoredPurchases.begin(), StoredPurchases.end(),
                                    [&](const StoredPurchase& purchase) { return purchase.IapId == iapId; });
    return found == StoredPurchases.end() ? nullptr : &*found;
}

}  // namespace framework
