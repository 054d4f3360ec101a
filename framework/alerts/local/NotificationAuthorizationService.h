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

    // Saves the current permission; loads that of the last save into PreviouslyAuthorized.
    void Describe(engine::Archive& archive);
    bool PreviouslyAuthorized = false;

    engine::Event<bool> OnAuthorizationChanged;
};

}  // namespace framework
