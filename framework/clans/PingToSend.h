#pragma once

#include <string>

namespace framework {

struct PingToSend {
    std::string PlayerId, PlayerNick;  // the member who is called
    std::string ClanId, ClanTitle;
    std::string SenderId, SenderNick;
};

}  // namespace framework
