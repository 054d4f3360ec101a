#pragma once

#include <string>

#include "engine/objects/Component.h"
#include "foundation/Block.h"
#include "framework/marketing/tracking/AppTrackingStatus.h"

namespace framework {

// Stands for one question on an object of its own; phones call it by the names of its functions. Ends with the answer.
class AppTrackingRequestBehaviour : public engine::Component {
public:
    void SetSuccessHandler(foundation::Block<AppTrackingStatus> handler) { onSuccess = std::move(handler); }
    void SetFailHandler(foundation::FailBlock handler) { onFail = std::move(handler); }

    void HandleSuccess(const std::string& status);  // its name; another text is an error
    void HandleFail();

private:
    foundation::Block<AppTrackingStatus> onSuccess;
    foundation::FailBlock onFail;
};

}  // namespace framework
