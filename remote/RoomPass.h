#pragma once

#include <cstdint>
#include <functional>
#include <string>

namespace remote {

// Only games that speak alike can fight a duel. The match rooms refuse all others, and tell them so.
inline constexpr const char* roomsVersion = "3";

// By it the services know whose device is in the match rooms, which know no players themselves.
struct RoomPass {
    std::string Text(const std::string& playerKey) const;

    // Whose it is; empty: nobody's, a forged one, or one of another day.
    static std::string PlayerOf(const std::string& text, std::int64_t now,
                                const std::function<std::string(const std::string& id)>& keyOf);

    std::string playerId;
    std::int64_t time = 0;  // Unix seconds, as the services count them
};

}  // namespace remote
