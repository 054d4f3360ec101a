#pragma once

#include <string>

#include "engine/base/Event.h"
#include "foundation/Block.h"

namespace engine {
class Archive;
}

namespace framework {

// Knows whether the player allows notifications, and asks him. He can change that in the phone's settings at any time.
class NotificationAuthorizationService {
public:
    static NotificationAuthorizationService& Instance();

    bool IsAuthorized() const;
    void RequestAuthorization(bool openPlatformSettings, foundation::Block<> onSuccess, foundation::FailBlock onFail);

    // The token with which a server could send notifications to this device. It is always empty, because this game has
    // only local ones.
    void GetToken(foundation::Block<const std::string&> onSuccess, foundation::FailBlock) const { onSuccess({}); }
    engine::Event<const std::string&> OnTokenChanged;

    // Saves whether notifications are allowed now. When a save is loaded, PreviouslyAuthorized tells whether they were
    // allowed at that time.
    void Describe(engine::Archive& archive);
    bool PreviouslyAuthorized = false;

    engine::Event<bool> OnAuthorizationChanged;
};

}  // namespace framework
