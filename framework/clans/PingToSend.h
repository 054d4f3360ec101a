#pragma once

#include <string>

namespace framework {

// A call to a member of the clan to come back and play.
struct PingToSend {
    std::string PlayerId, PlayerNick;  // the member who is called
    std::string ClanId, ClanTitle;
    std::string SenderId, SenderNick;
};

}  // namespace framework
