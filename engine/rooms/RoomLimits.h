#pragma once

#include <cstddef>

#include "engine/base/Allowance.h"

namespace engine {

// Limits that protect the match rooms from single guests. A guest is a device, and a home is a network address. The
// limits of the services' other port are in services/program/DoorLimits.h.
struct RoomLimits {
    static constexpr std::size_t kilobyte = 1024;

    // Each connection costs some memory, and each step looks at all of them.
    static constexpr std::size_t guests = 1024;
    static constexpr std::size_t guestsOfAHome = 128;  // many players of a school or a mobile network share one address
    // The most guests who are connected, but haven't sent RoomAsk::Hello. A game does that at once.
    static constexpr std::size_t strangers = 64;
    // Seconds until a guest without a Hello is disconnected; a weak connection needs three.
    static constexpr double strangersSilence = 10;
    // The most connections that the other end hasn't confirmed yet, in all and for one home. Confirming takes half a
    // second on a slow line.
    static constexpr std::size_t calls = 256, callsOfAHome = 32;
    static constexpr int playersOfARoom = 8;  // a battle has two
    // How long a place can stay taken after its player has left; games ask for two seconds.
    static constexpr int longestKeptMs = 60'000;

    // Seconds after which a player has waited in vain for the other one to load the battle. A game waits this long, and
    // then leaves.
    static constexpr double patience = 30;
    // How often others may wait in vain for a player: once in ten minutes. Three times are allowed at first, because
    // the player may just have put the phone away.
    static constexpr Allowance::Rate failures{.eachSecond = 1 / 600.0, .atOnce = 3};
    static constexpr Allowance::Rate failuresOfAHome{.eachSecond = 1 / 60.0, .atOnce = 30};

    // The server remembers who met in a room, so that it knows against whom a reported victory was won.
    static constexpr std::size_t meetings = 10'000;  // the most that are remembered; they take a megabyte
    // In seconds. A victory that is reported later is accepted, but the server no longer knows against whom.
    static constexpr double meetingsRemembered = 24 * 3600;

    // Seconds without a packet until a connection is lost; long enough for a phone that changes to another radio cell.
    static constexpr int silence = 9;

    // The most bytes of a message. The largest one tells a new player about all others in the room.
    static constexpr std::size_t packet = 64 * kilobyte;
    // Data that has arrived but can't be handled yet, because an earlier message was lost. A game sends a few KB a
    // second. The number of messages is limited, too, because each costs more memory than its bytes.
    static constexpr std::size_t waitingBytes = 256 * kilobyte, waitingMessages = 2'000;

    // The most bytes that can arrive from all guests between two steps; the operating system may allow less.
    static constexpr int unread = 4 << 20;

    // The most messages that a home may leave unconfirmed. The network library looks at each of them in every step. A
    // duel has ten of them, and 300 after nine seconds of silence.
    static constexpr std::size_t unconfirmed = 20'000;

    // Work for the server: the bytes that a guest sends or causes the server to send, plus `message` for each message.
    // A large battle needs a sixth of this.
    static constexpr Allowance::Rate work{.eachSecond = 64 * kilobyte, .atOnce = 512 * kilobyte};
    static constexpr double message = 64;
    // Extra bytes of work: `lobby` for sending the list of all rooms, `move` for entering, leaving or changing a room.
    static constexpr std::size_t lobby = 32 * kilobyte, move = 8 * kilobyte;

    // Messages for the others in the guest's room, who may have weak connections. In a large battle a game sends 10 KB
    // a second, and after some seconds without a network it sends everything that has waited.
    static constexpr Allowance::Rate news{.eachSecond = 20 * kilobyte, .atOnce = 120 * kilobyte};
    static constexpr double newsMessage = 16;  // extra bytes for each message

    // The most bytes of a message in a room. The largest one describes everything that a player has: some 200 bytes in
    // a usual battle, and 5 KB for 1,200 soldiers and houses.
    static constexpr std::size_t event = 5 * kilobyte;

    // The most bytes of the objects that a room keeps for players who enter later. A long battle has some hundreds of
    // objects with 100 bytes each.
    static constexpr std::size_t births = 256 * kilobyte;
    static constexpr std::size_t leftBehind = 128 * kilobyte;  // the same for objects whose owners have left
    static constexpr std::size_t profile = 4 * kilobyte;       // all profiles of a room must fit into one message
    // The most bytes of a room's description. Everybody in a lobby gets the descriptions of its rooms.
    static constexpr std::size_t description = kilobyte;
    static constexpr int values = 400;        // most values in a profile or a description
    static constexpr std::size_t name = 256;  // most bytes in the name of a guest or a room
};

}  // namespace engine
