#pragma once

#include "engine/base/Event.h"
#include "engine/base/Json.h"
#include "foundation/Block.h"

namespace framework {

// May the game tell the player anything while it is closed? He may change his mind at any time, in the phone's
// settings.
class NotificationAuthorizationService {
public:
    static NotificationAuthorizationService& Instance();

    bool IsAuthorized() const;
    void RequestAuthorization(bool openPlatformSettings, foundation::Block<> onSuccess, foundation::FailBlock onFail);

    // What he had said when the game was saved. Only the first save that is read counts; null: there was none.
    void Initialize(const engine::Json& saved);
    engine::Json ToJson() const;
    bool Initialized() const { return initialized; }
    bool PreviouslyAuthorized = false;

    engine::Event<bool> OnAuthorizationChanged;

private:
    bool initialized = false;
};

}  // namespace framework
