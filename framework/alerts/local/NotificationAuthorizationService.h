#pragma once

#include <string>

#include "engine/base/Event.h"
#include "foundation/Block.h"

namespace engine {
class Archive;
}

namespace framework {

// May the game tell the player anything while it is closed? He may change his mind at any time, in the phone's
// settings.
class NotificationAuthorizationService {
public:
    static NotificationAuthorizationService& Instance();

    bool IsAuthorized() const;
    void RequestAuthorization(bool openPlatformSettings, foundation::Block<> onSuccess, foundation::FailBlock onFail);

    // By which a server would reach this device. This game's notifications are all its own: there is none.
    void GetToken(foundation::Block<const std::string&> onSuccess, foundation::FailBlock) const { onSuccess({}); }
    engine::Event<const std::string&> OnTokenChanged;

    void Describe(engine::Archive& archive);  // what he says now; when it is read, what he had said then
    bool PreviouslyAuthorized = false;

    engine::Event<bool> OnAuthorizationChanged;
};

}  // namespace framework
