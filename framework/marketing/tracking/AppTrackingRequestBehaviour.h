#pragma once

#include <string>

#include "engine/objects/Component.h"
#include "foundation/Block.h"
#include "framework/marketing/tracking/AppTrackingStatus.h"

namespace framework {

// Receives the answer to one question about tracking, and then destroys its own object. No code uses this class.
class AppTrackingRequestBehaviour : public engine::Component {
public:
    void SetSuccessHandler(foundation::Block<AppTrackingStatus> handler) { onSuccess = std::move(handler); }
    void SetFailHandler(foundation::FailBlock handler) { onFail = std::move(handler); }

    // status: the name of an AppTrackingStatus; any other text is an error.
    void HandleSuccess(const std::string& status);
    void HandleFail();

private:
    foundation::Block<AppTrackingStatus> onSuccess;
    foundation::FailBlock onFail;
};

}  // namespace framework
