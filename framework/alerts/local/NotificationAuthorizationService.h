#pragma once

#include <string>

#include "engine/base/Event.h"
#include "foundation/Block.h"

namespace engine {
class Archive;
}

namespace framework {

// Asks the player to allow notifications. He can change his mind in the phone's settings at any time.
class NotificationAuthorizationService {
public:
    static NotificationAuthorizationService& Instance();

    bool IsAuthorized() const;
    void RequestAuthorization(bool openPlatformSettings, foundation::Block<> onSuccess, foundation::FailBlock onFail);

    // The token is always empty: no server sends notifications to this game.
    void GetToken(foundation::Block<const std::string&> onSuccess, foundation::FailBlock) const { onSuccess({}); }
    engine::Event<const std::string&> OnTokenChanged;

    // Saves whether notifications are allowed now. PreviouslyAuthorized is the value of the loaded save.
    void Describe(engine::Archive& archive);
    bool PreviouslyAuthorized = false;

    engine::Event<bool> OnAuthorizationChanged;
};

}  // namespace framework
