/*
 * Converts the settings of a battle to and from the property table of a room. Options writes the
 * values under the same keys that the constructor reads, and the stored types must match on both
 * sides. MapIdKey, MapTypeKey and RandomSeedKey are left out of shownInLobby; where a room's
 * properties lack them, MapId stays -1 and RandomSeed stays 1.
 */
#include "game/battle/net/RoomLobbyData.h"

#include "game/arena/ArenaConfig.h"
#include "game/common/P.h"

namespace game {

namespace {

template <class T>
T Read(const engine::Properties& properties, const char* key, T otherwise) {
    // std::get_if matches the exact type and converts nothing, so a value of another type counts
    // as missing. A game mode stored as an int would be ignored, because it is read as
    // std::uint8_t.
    const auto found = properties.find(key);
    const T* value = found == properties.end() ? nullptr : std::get_if<T>(&found->second);
    return value ? *value : otherwise;
}

}  // namespace

RoomLobbyData::RoomLobbyData(const engine::RoomInfo& room) {
    const engine::Properties& properties = room.properties;
    const auto& arena = P::Get().arenaConfig;
    HostName = Read(properties, HostNameKey, std::string());
    HostId = Read(properties, HostIdKey, HostId);
    // Without a stored rating the host gets the arena's lower limit, or 0 if there is no arena
    // config.
    HostRating = Read(properties, HostRatingKey, arena ? arena->RatingLimitMin : 0);
    HostAvatarId = Read(properties, AvatarIdKey, HostAvatarId);
    RatingGame = Read(properties, RatingGameKey, RatingGame);
    MapId = Read(properties, MapIdKey, MapId);
    MapType = static_cast<CastleConfigType>(Read(properties, MapTypeKey, static_cast<int>(MapType)));
    GameMode = static_cast<game::GameMode>(Read<std::uint8_t>(properties, GameModeKey, static_cast<int>(GameMode)));
    RandomSeed = Read(properties, RandomSeedKey, RandomSeed);
    DataDigest = Read(properties, DataDigestKey, DataDigest);
    IsFull = room.players >= room.maxPlayers;
}

engine::RoomOptions RoomLobbyData::Options() const {
    return {.maxPlayers = 2,
            .keepSlotMs = 2000,
            .properties = {{HostNameKey, HostName},
                           {HostIdKey, HostId},
                           {HostRatingKey, HostRating},
                           {AvatarIdKey, HostAvatarId},
                           {RatingGameKey, RatingGame},
                           {MapIdKey, MapId},
                           {MapTypeKey, static_cast<int>(MapType)},
                           {GameModeKey, static_cast<std::uint8_t>(GameMode)},
                           {RandomSeedKey, RandomSeed},
                           {DataDigestKey, DataDigest}},
            .shownInLobby = {HostNameKey, HostIdKey, HostRatingKey, AvatarIdKey, RatingGameKey, GameModeKey,
                             DataDigestKey}};
}

}  // namespace game
