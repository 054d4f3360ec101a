#pragma once

#include <array>
#include <cstddef>

#include "engine/base/Allowance.h"

namespace services {

// Limits for callers of the HTTP door, so that one caller can't block all others. A home is one network. The limits are
// wide enough for fifty players in a home, with four connections each and an open chat. The match rooms have their own
// limits, see engine/rooms/RoomLimits.h.
struct DoorLimits {
    // Open connections. An encrypted one takes about 40 KB of memory. When there are too many, the home with the most
    // connections loses one.
    int connections = 4'000, connectionsOfAHome = 1'000;
    // Connections that a home opens. Agreeing on the encryption of a new one takes a millisecond of work.
    engine::Allowance::Rate calls{.eachSecond = 50, .atOnce = 1'000};
    // Seconds for sending a request or reading an answer. After that time, every game has given up.
    double silence = 120;
    unsigned idle = 30;  // seconds until an unused connection is closed

    // body: bytes of a request. The largest one is a save of 512 KB. Longer requests are refused, but still received up
    // to `heard` bytes, because otherwise their sender wouldn't read the refusal. fields: form fields of a request.
    std::size_t body = 1 << 20, heard = 64 << 20, fields = 2'000;

    // Bytes of all requests that are arriving or wait for an answer. Above this limit, only requests of up to `small`
    // bytes are accepted.
    std::size_t unanswered = 100 << 20, small = 16 << 10;

    // Bytes of answers that a home has not read yet.
    std::size_t unread = 64 << 20;

    // Bytes that a home sends. Fifty players who start at the same moment send 5 MB.
    engine::Allowance::Rate bytes{.eachSecond = 64 << 10, .atOnce = 16 << 20};

    // Seconds that the services work for a home. Fifty players who start at the same moment need two.
    engine::Allowance::Rate work{.eachSecond = 0.25, .atOnce = 5};
    double hearing = 0.0001;  // seconds of work that each request costs in addition to the work for its answer

    // Seconds that all others wait for the requests of one home. The first requests of a starting game are answered at
    // once; after that, a home can use a quarter of the time.
    engine::Allowance::Rate turns{.eachSecond = 0.25, .atOnce = 0.025};
    // If no other home has sent a request for so many seconds, requests needn't wait: all players may live in one
    // house.
    double alone = 10;

    // Actions that cost the other players more than the services' working time.
    enum Rare {
        NewPlayer,       // takes room in the database
        WordToTheWorld,  // pushes out the messages of others
        Save,            // all others wait until it is written to the disk
        RareKinds
    };
    std::array<engine::Allowance::Rate, RareKinds> deeds{{{0.1, 500}, {0.1, 30}, {0.2, 100}}};
};

}  // namespace services
