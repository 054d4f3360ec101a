#pragma once

#include <cstddef>

#include "engine/base/Allowance.h"

namespace engine {

// What one guest of the match rooms may do to all others. A guest is a device, a home is an address. What the services'
// other door allows stands in services/program/DoorLimits.h.
struct RoomLimits {
    static constexpr std::size_t kilobyte = 1024;

    // Places. Each costs some memory, and each step looks at all of them.
    static constexpr std::size_t guests = 1024;
    static constexpr std::size_t guestsOfAHome = 128;  // a school or a mobile network has many players behind one
    static constexpr std::size_t strangers = 64;       // who have not said yet what they want: a game does so at once
    static constexpr double strangersSilence = 10;     // seconds; a weak line takes three for its first words
    // Calls that are not confirmed yet. A slow line needs half a second, and a flood of them may come in any names.
    static constexpr std::size_t calls = 256, callsOfAHome = 32;
    static constexpr int playersOfARoom = 8;      // battles have two; the others may watch
    static constexpr int longestKeptMs = 60'000;  // a slot, for who was cut off; games ask for two seconds

    // Battles that others have waited for in vain. Games wait for each other for 30 seconds, and then go.
    static constexpr double patience = 30;
    static constexpr Allowance::Rate failures{.eachSecond = 1 / 600.0, .atOnce = 3};  // once may be a phone put away
    static constexpr Allowance::Rate failuresOfAHome{.eachSecond = 1 / 60.0, .atOnce = 30};

    // Who was in a room with whom, so that a duel is known when its victory is told.
    static constexpr std::size_t meetings = 10'000;          // a megabyte
    static constexpr double meetingsRemembered = 24 * 3600;  // seconds; later victories count as told

    static constexpr int silence = 9;  // seconds until a connection is lost: a phone between two masts has not left

    // The largest message tells who comes of all others in a room, with all that they have learned.
    static constexpr std::size_t packet = 64 * kilobyte;
    // What has come and can't be heard yet, as a message before it was lost. A game says a few KB a second.
    static constexpr std::size_t waitingBytes = 256 * kilobyte, waitingMessages = 2'000;  // each costs more than bytes

    static constexpr int unread = 4 << 20;  // bytes of all guests between two steps; the system may allow less

    // What a home has not confirmed: at every step the network's library looks at each of these messages. A duel has
    // ten of them, and 300 after a silence of nine seconds.
    static constexpr std::size_t unconfirmed = 20'000;

    // Work for the server: bytes that a guest says or makes it say, with `message` for each on top. A large battle
    // takes a sixth of it.
    static constexpr Allowance::Rate work{.eachSecond = 64 * kilobyte, .atOnce = 512 * kilobyte};
    static constexpr double message = 64;
    static constexpr std::size_t lobby = 32 * kilobyte, move = 8 * kilobyte;  // a look at all rooms; in, out, changes

    // News for the others in his room, whose lines may be weak. In a large battle a game says 10 KB a second, and after
    // some seconds without a network all that has waited.
    static constexpr Allowance::Rate news{.eachSecond = 20 * kilobyte, .atOnce = 120 * kilobyte};
    static constexpr double newsMessage = 16;

    // The largest event tells of all that a player has, once a second: some 200 bytes in a usual battle, and this for
    // 1,200 soldiers and houses.
    static constexpr std::size_t event = 5 * kilobyte;

    // What is kept for who comes later.
    static constexpr std::size_t births = 256 * kilobyte;  // of a room; a long battle has some hundreds of 100 bytes
    static constexpr std::size_t leftBehind = 128 * kilobyte;  // of those who have gone
    static constexpr std::size_t profile = 4 * kilobyte;       // all of a room together must fit into one message
    static constexpr std::size_t description = kilobyte;       // of a room: everybody in the lobby is told of each
    static constexpr int values = 400;                         // in a profile or a description
    static constexpr std::size_t name = 256;                   // letters, of a guest or a room
};

}  // namespace engine
