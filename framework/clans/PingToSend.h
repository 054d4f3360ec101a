#pragma once

#include <string>

namespace framework {

// A call to a sleeping member of the clan to come back and play.
struct PingToSend {
    std::string PlayerId, PlayerNick;  // the sleeping member
    std::string ClanId, ClanTitle;
    std::string SenderId, SenderNick;
};

}  // namespace framework
