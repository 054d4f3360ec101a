#pragma once

#include <cstdint>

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
    std::int64_t lastTime = 0;  // of the last question to the clans
    int unread = 0;
};

}  // namespace game
