/*
 * Passes the answer on before destroying the owner, because the handlers are fields of this
 * component and end with it.
 */
#include "framework/marketing/tracking/AppTrackingRequestBehaviour.h"

#include "engine/objects/Instantiate.h"

namespace framework {

void AppTrackingRequestBehaviour::HandleSuccess(const std::string& status) {
    onSuccess(AppTrackingStatusUtils::FromString(status));
    engine::Destroy(Owner());
}

void AppTrackingRequestBehaviour::HandleFail() {
    onFail(-1, {});
    engine::Destroy(Owner());
}

}  // namespace framework
