#pragma once

#include <cstdint>
#include <functional>
#include <string>

namespace remote {

// The version of the messages between two devices. The match rooms refuse a game whose version isn't that of the
// services, and tell it the reason.
inline constexpr const char* roomsVersion = "3";

// Shows the match rooms to which player a device belongs.
struct RoomPass {
    std::string Text(const std::string& playerKey) const;

    // Returns the id of the pass's player, or an empty text if the pass isn't valid.
    static std::string PlayerOf(const std::string& text, std::int64_t now,
                                const std::function<std::string(const std::string& id)>& keyOf);

    std::string playerId;
    std::int64_t time = 0;  // Unix seconds by the services' clock
};

}  // namespace remote
