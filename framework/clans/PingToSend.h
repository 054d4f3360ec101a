#pragma once

#include <string>

namespace framework {

// A member of the clan is asked to come back and play.
struct PingToSend {
    std::string PlayerId, PlayerNick;  // who is asked
    std::string ClanId, ClanTitle;
    std::string SenderId, SenderNick;
};

}  // namespace framework
