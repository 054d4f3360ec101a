#pragma once

#include <cstdint>

#include "framework/uikit/CountsNews.h"

namespace game {

// The badge of the clans' button. A new message in the clan's chat also plays a sound.
class NotificationClanContainer : public framework::CountsNews {
public:
    void OnStart() override;
    void OnUpdate() override;

private:
    std::int64_t unread = 0;
};

}  // namespace game
