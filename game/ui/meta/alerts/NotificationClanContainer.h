#pragma once

#include <cstdint>

#include "framework/uikit/CountsNews.h"

namespace game {

// The badge of the clans' button. It also plays a sound when the number of unread messages in the clan's chat rises.
class NotificationClanContainer : public framework::CountsNews {
public:
    void OnStart() override;
    void OnUpdate() override;

private:
    std::int64_t unread = 0;
};

}  // namespace game
