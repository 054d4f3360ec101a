#pragma once

#include "framework/uikit/CountsNews.h"

namespace game {

// The clans' badge: the messages that the player has not read, and all else that waits for him there.
class NotificationClanContainer : public framework::CountsNews {
public:
    void OnStart() override;
    void OnUpdate() override;

protected:
    int More() const override;

private:
    int unread = 0;
};

}  // namespace game
