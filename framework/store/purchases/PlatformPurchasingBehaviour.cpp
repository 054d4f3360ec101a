/*
 * Passes the received product description to a callback, then destroys the object that owns the
 * component.
 */
#include "framework/store/purchases/PlatformPurchasingBehaviour.h"

#include "engine/objects/Instantiate.h"

namespace framework {

void PlatformPurchasingBehaviour::OnProductsInfoLoaded(const std::string& info) {
    block(info);
    engine::Destroy(Owner());
}

}  // namespace framework
