#pragma once

#include <string>

#include "engine/rooms/RoomInfo.h"
#include "game/battle/GameMode.h"
#include "game/data/castles/CastlesConfig.h"

namespace game {

// Describes an open room to everybody who looks for an opponent.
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
    static constexpr const char* DataDigestKey = "nu";
    static constexpr const char* HostIdKey = "id";

    RoomLobbyData() = default;
    explicit RoomLobbyData(const engine::RoomInfo& room);  // properties that the room lacks keep their defaults

    engine::RoomOptions Options() const;  // the options with which such a room for two players is opened

    std::string HostName;
    std::string HostId;  // the host's id at the services
    int HostRating = 0;
    int HostAvatarId = -1;
    bool RatingGame = true;
    int MapId = -1;  // the castle's id in the list that MapType names
    CastleConfigType MapType = CastleConfigType::Campaign;
    game::GameMode GameMode = game::GameMode::Any;
    int RandomSeed = 1;      // gives both devices the same random numbers
    bool IsFull = false;     // nobody can join it now
    std::string DataDigest;  // the digest of the host's data; see PhotonManager::dataDigest
};

}  // namespace game
