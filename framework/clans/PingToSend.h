#pragma once

#include <string>

namespace framework {

struct PingToSend {
    std::string PlayerId, PlayerNick;
    std::string ClanId, ClanTitle;
    std::string SenderId, SenderNick;
};

}  // namespace framework
