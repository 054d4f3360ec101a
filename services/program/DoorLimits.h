#pragma once

#include <array>
#include <cstddef>

#include "engine/base/Allowance.h"

namespace services {

// What one caller of the HTTP door may do to all others. A home is an address, with fifty players at most, who have
// four connections each and a chat that is open. The match rooms have limits of their own: engine/rooms/RoomLimits.h.
struct DoorLimits {
    // Places. Each costs some 40 KB, encrypted. When all are taken, whoever has most of them makes room for others.
    int connections = 4'000, connectionsOfAHome = 1'000;
    engine::Allowance::Rate calls{.eachSecond = 50, .atOnce = 1'000};  // an encrypted greeting costs a millisecond
    double silence = 120;  // seconds for a question to come, or an answer to be read; every caller has given up by then
    unsigned idle = 30;    // seconds until a connection is closed that says nothing

    // Bytes of a question. The largest is a save of 512 KB. What is too long is heard all the same, up to a point: else
    // its sender would not hear why.
    std::size_t body = 1 << 20, heard = 64 << 20, fields = 2'000;

    // Bytes of all that are not answered yet. When there are so many, small ones still have room.
    std::size_t unanswered = 100 << 20, small = 16 << 10;

    // Bytes of answers that a home has not read yet.
    std::size_t unread = 64 << 20;

    // Bytes that a home sends. Fifty players who start at the same moment send 5 MB.
    engine::Allowance::Rate bytes{.eachSecond = 64 << 10, .atOnce = 16 << 20};

    // Seconds that the services work for a home. Fifty players who start at the same moment take two.
    engine::Allowance::Rate work{.eachSecond = 0.25, .atOnce = 5};
    double hearing = 0.0001;  // whatever is asked

    // Seconds in which all others wait for a home that asks much at once. What a game asks at its start is answered at
    // once; from then on a quarter of the time is its home's.
    engine::Allowance::Rate turns{.eachSecond = 0.25, .atOnce = 0.025};
    double alone = 10;  // seconds without a question from elsewhere, and nobody need wait: all may live in one house

    // What costs others more than the time that the services work for it.
    enum Rare {
        NewPlayer,       // the memory keeps him
        WordToTheWorld,  // it shifts out those of others
        Save,            // all wait until it is on the disk
        RareKinds
    };
    std::array<engine::Allowance::Rate, RareKinds> deeds{{{0.1, 500}, {0.1, 30}, {0.2, 100}}};
};

}  // namespace services
