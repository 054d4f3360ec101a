#pragma once

#include <cstdint>
#include <optional>
#include <tuple>
#include <utility>

#include "engine/rooms/RoomInfo.h"

namespace engine {

// What a device sends to the server. The comments name the values that follow.
enum class RoomAsk : std::uint8_t {
    Hello,       // version
    Me,          // nickname, properties
    Lobby,       // name
    Create,      // name, most players, milliseconds a slot is kept, properties, names shown in the lobby
    Join,        // name
    JoinRandom,  // wanted properties
    Leave,
    Kick,       // number
    Show,       // listed, open
    Event,      // code, data
    Born,       // id, template, place, data
    Destroyed,  // id
    Call,       // owner, id, name, arguments
    Ping,       // time
    Pass        // the player's pass, which the services behind the rooms understand
};

// What the server sends. The comments name the values that follow.
enum class RoomTell : std::uint8_t {
    Welcome,  // region
    Lobby,
    Rooms,   // a room that is new, has changed or was removed
    Failed,  // request, failure, text
    Joined,  // own number, room, players
    Left,
    Entered,    // player
    Changed,    // player
    Gone,       // number
    Shown,      // listed, open
    Event,      // sender, code, data
    Born,       // owner, id, template, place, data
    Destroyed,  // owner, id
    Call,       // sender, owner, id, name, arguments
    Pong,       // the time that the Ping contained
    Refused     // reason, a RoomRefusal; then the connection ends
};

template <class Kind, class... V>
Values Message(Kind kind, V&&... values) {
    return {Value(static_cast<std::uint8_t>(kind)), Value(std::forward<V>(values))...};
}

// Calls `use` with the values after the message's kind. Returns false if their number or types differ from T..., or if
// `use` returns false.
template <class... T, class F>
bool Read(const Values& message, F use) {
    if (message.size() != sizeof...(T) + 1)
        return false;
    return [&]<std::size_t... i>(std::index_sequence<i...>) {
        const std::tuple<const T*...> found(At<T>(message, i + 1)...);
        if (!(std::get<i>(found) && ...))
            return false;
        using Result = decltype(use(*std::get<i>(found)...));
        if constexpr (std::is_same_v<Result, bool>)
            return use(*std::get<i>(found)...);
        else
            use(*std::get<i>(found)...);
        return true;
    }
    (std::index_sequence_for<T...>());
}

Values ToValues(const Properties& properties);
Values ToValues(const RoomPlayer& player);
Values ToValues(const RoomInfo& room);
std::optional<Properties> ToProperties(const Values& values);
std::optional<RoomPlayer> ToPlayer(const Values& values);
std::optional<RoomInfo> ToRoom(const Values& values);

// The present positions of objects. A lost packet with them isn't sent again, because only the newest positions matter.
struct RoomPlaces {
    static constexpr std::size_t most = 80;
    static bool Is(std::string_view bytes);

    std::string Pack() const;
    static std::optional<RoomPlaces> Unpack(std::string_view bytes);

    struct Place {
        std::int32_t id;
        Vec3 position;
    };
    std::int32_t owner = 0;  // filled in by the server
    std::vector<Place> places;
};

}  // namespace engine
