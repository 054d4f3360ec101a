#pragma once

#include <cstdint>

#include "framework/uikit/CountsNews.h"

namespace game {

// The clans' badge: all that waits for the player there. A message that he has not read is heard, too.
class NotificationClanContainer : public framework::CountsNews {
public:
    void OnStart() override;
    void OnUpdate() override;

private:
    std::int64_t unread = 0;
};

}  // namespace game
