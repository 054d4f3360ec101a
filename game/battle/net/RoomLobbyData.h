#pragma once

#include <string>

#include "engine/rooms/RoomInfo.h"
#include "game/battle/GameMode.h"
#include "game/data/castles/CastlesConfig.h"

namespace game {

// What a room is for. Its creator says so to everybody who looks for an opponent.
class RoomLobbyData {
public:
    // Names of the room's properties.
    static constexpr const char* HostNameKey = "hn";
    static constexpr const char* HostRatingKey = "hr";
    static constexpr const char* AvatarIdKey = "av";
    static constexpr const char* RatingGameKey = "ra";
    static constexpr const char* MapIdKey = "mp";
    static constexpr const char* MapTypeKey = "mt";
    static constexpr const char* GameModeKey = "gm";
    static constexpr const char* RandomSeedKey = "rs";
    static constexpr const char* NumbersKey = "nu";
    static constexpr const char* HostIdKey = "id";

    RoomLobbyData() = default;
    explicit RoomLobbyData(const engine::RoomInfo& room);  // what it does not say is as usual

    engine::RoomOptions Options() const;  // for two players; to be opened with

    std::string HostName;
    std::string HostId;  // the services' number for him
    int HostRating = 0;
    int HostAvatarId = -1;
    bool RatingGame = true;
    int MapId = -1;  // the castle, in the list of that type
    CastleConfigType MapType = CastleConfigType::Campaign;
    game::GameMode GameMode = game::GameMode::Any;
    int RandomSeed = 1;   // the same dice on both devices
    bool IsFull = false;  // nobody can join it now
    std::string Numbers;  // a digest of those with which its creator plays
};

}  // namespace game
