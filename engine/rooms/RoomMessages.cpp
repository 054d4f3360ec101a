/*
 * Translates properties, players and rooms into flat lists of values and back, and packs object
 * positions as raw bytes. Each list has a fixed order, so a ToValues function and its reader must
 * change together. Readers hand back a complete object or nothing, which lets RoomServer treat a
 * damaged message as a single failure.
 */
#include "engine/rooms/RoomMessages.h"

#include <cstring>

namespace engine {

namespace {
// The first byte of a packed RoomPlaces. Messages begin with the number of their values, which is always lower.
constexpr char placesMark = '\xff';
// One mark byte and a four-byte owner make a head of 5 bytes. A place is a four-byte id and 12
// bytes of position.
constexpr std::size_t headSize = 1 + sizeof(std::int32_t), placeSize = 16;
}  // namespace

Values ToValues(const Properties& properties) {
    Values values;
    for (const auto& [name, value] : properties) {
        values.emplace_back(name);
        values.push_back(value);
    }
    return values;
}

Values ToValues(const RoomPlayer& player) { return {player.number, player.nickname, ToValues(player.properties)}; }

Values ToValues(const RoomInfo& room) {
    return {room.name, room.players, room.maxPlayers, room.listed, room.open, room.removed, ToValues(room.properties)};
}

// Names stand at even indexes, each followed by its value. A list of three values fails at i = 2,
// because that name has no value after it. If a name occurs twice, the later value stays.
std::optional<Properties> ToProperties(const Values& values) {
    Properties properties;
    for (std::size_t i = 0; i < values.size(); i += 2) {
        const std::string* name = At<std::string>(values, i);
        if (!name || i + 1 == values.size())
            return {};
        properties[*name] = values[i + 1];
    }
    return properties;
}

std::optional<RoomPlayer> ToPlayer(const Values& values) {
    const auto* number = At<std::int32_t>(values, 0);
    const auto* nickname = At<std::string>(values, 1);
    const auto* listed = At<Values>(values, 2);
    std::optional<Properties> properties = listed ? ToProperties(*listed) : std::nullopt;
    if (!number || !nickname || !properties)
        return {};
    return RoomPlayer{*number, *nickname, std::move(*properties)};
}

std::optional<RoomInfo> ToRoom(const Values& values) {
    const auto* name = At<std::string>(values, 0);
    const auto *players = At<std::int32_t>(values, 1), *most = At<std::int32_t>(values, 2);
    const auto *listed = At<bool>(values, 3), *open = At<bool>(values, 4), *removed = At<bool>(values, 5);
    const auto* given = At<Values>(values, 6);
    std::optional<Properties> properties = given ? ToProperties(*given) : std::nullopt;
    if (!name || !players || !most || !listed || !open || !removed || !properties)
        return {};
    return RoomInfo{*name, *players, *most, *listed, *open, *removed, std::move(*properties)};
}

bool RoomPlaces::Is(std::string_view bytes) { return !bytes.empty() && bytes[0] == placesMark; }

// Numbers are copied as they lie in memory, so both ends must use the same byte order. Two places
// give 5 + 2 * 16 = 37 bytes.
std::string RoomPlaces::Pack() const {
    std::string bytes(1, placesMark);
    bytes.append(reinterpret_cast<const char*>(&owner), sizeof owner);
    for (const Place& place : places) {
        bytes.append(reinterpret_cast<const char*>(&place.id), sizeof place.id);
        bytes.append(reinterpret_cast<const char*>(&place.position), sizeof place.position);
    }
    return bytes;
}

std::optional<RoomPlaces> RoomPlaces::Unpack(std::string_view bytes) {
    static_assert(sizeof(Place) == placeSize);
    // The size is compared with headSize before the subtraction, which would otherwise wrap
    // around. 37 bytes hold two places; 40 bytes leave a remainder of 3 and are refused.
    if (!Is(bytes) || bytes.size() < headSize || (bytes.size() - headSize) % placeSize != 0 ||
        bytes.size() > headSize + most * placeSize)
        return {};
    RoomPlaces read;
    std::memcpy(&read.owner, bytes.data() + 1, sizeof read.owner);
    read.places.resize((bytes.size() - headSize) / placeSize);
    if (!read.places.empty())
        std::memcpy(static_cast<void*>(read.places.data()), bytes.data() + headSize, bytes.size() - headSize);
    // A single bad position discards the whole message.
    for (const Place& place : read.places)
        if (!IsPlace(place.position))
            return {};
    return read;
}

}  // namespace engine
