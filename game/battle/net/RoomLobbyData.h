#pragma once

#include <string>

#include "engine/rooms/RoomInfo.h"
#include "game/battle/GameMode.h"
#include "game/data/castles/CastlesConfig.h"

namespace game {

class RoomLobbyData {
public:
    static constexpr const char* HostNameKey = "hn";
    static constexpr const char* HostRatingKey = "hr";
    static constexpr const char* AvatarIdKey = "av";
    static constexpr const char* RatingGameKey = "ra";
    static constexpr const char* MapIdKey = "mp";
    static constexpr const char* MapTypeKey = "mt";
    static constexpr const char* GameModeKey = "gm";
    static constexpr const char* RandomSeedKey = "rs";
    static constexpr const char* DataDigestKey = "nu";
    static constexpr const char* HostIdKey = "id";

    RoomLobbyData() = default;
    explicit RoomLobbyData(const engine::RoomInfo& room);

    engine::RoomOptions Options() const;

    std::string HostName;
    std::string HostId;
    int HostRating = 0;
    int HostAvatarId = -1;
    bool RatingGame = true;
    int MapId = -1;  // the castle's id in the list that MapType names
    CastleConfigType MapType = CastleConfigType::Campaign;
    game::GameMode GameMode = game::GameMode::Any;
    int RandomSeed = 1;  // decides who gets which seat, so both devices must use the same
    bool IsFull = false;
    std::string DataDigest;  // a digest of the host's battle data; other players need the same data to join
};

}  // namespace game
