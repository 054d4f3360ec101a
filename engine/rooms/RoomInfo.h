#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/rooms/Value.h"

namespace engine {

struct RoomPlayer {
    int number = 0;
    std::string nickname;
    Properties properties;
};

struct RoomInfo {
    std::string name;
    int players = 0, maxPlayers = 0;
    bool listed = true, open = true, removed = false;
    Properties properties;
};

struct RoomOptions {
    int maxPlayers = 2, keepSlotMs = 2000;
    Properties properties;
    std::vector<std::string> shownInLobby;
};

enum class RoomRequest { Create, Join, JoinRandom };
enum class RoomFailure : std::int16_t {
    NameTaken = 1,
    NoSuchRoom,
    Full,
    Closed,
    NothingFits,
    // Others often waited in vain for this player, or for players with his network address. He can't enter any room for
    // a while.
    OthersWaited
};
enum class RoomRefusal : std::uint8_t {
    OtherVersion = 1,
    NoGame  // the messages can't come from a game
};

}  // namespace engine
