#pragma once

#include <array>
#include <cstddef>

namespace services {

// What one caller of the HTTP door may do to all others. A home is an address, with fifty players at most, who have
// four connections each and a chat that is open. The match rooms have limits of their own: engine/rooms/RoomLimits.h.
struct DoorLimits {
    // Places. Each costs some 40 KB, encrypted. When all are taken, whoever has most of them makes room for others.
    int connections = 4'000, connectionsOfAHome = 1'000;
    double silence = 120;  // seconds until a question must have come to its end; every caller has given up by then
    unsigned idle = 30;    // seconds until a connection is closed that says nothing

    // Bytes of a question. The largest is a save of 512 KB. What is too long is heard all the same, up to a point: else
    // its sender would not hear why.
    std::size_t body = 1 << 20, heard = 64 << 20, fields = 2'000;

    // Bytes of all that are not answered yet. When there are so many, small ones still have room.
    std::size_t unanswered = 100 << 20, small = 16 << 10;

    // Bytes that a home has left, and gets back each second. Fifty players who start at the same moment send 5 MB.
    double bytes = 16 << 20, bytesASecond = 64 << 10;

    // Seconds that the services work for a home. Fifty players who start at the same moment take two.
    double work = 5, workASecond = 0.25;
    double hearing = 0.0001;  // whatever is asked

    // Who asks much at once takes turns with all others: one of four parts of the time is his. What a game asks at its
    // start is answered at once: so many seconds of work.
    double turns = 4, atOnce = 0.025;
    double alone = 10;  // seconds without a question from elsewhere, and he need not wait: all may live in one house

    // What costs others more than the time that the services work for it.
    struct Deeds {
        double atOnce = 0, aSecond = 0;
    };
    enum Rare {
        NewPlayer,       // the memory keeps him
        WordToTheWorld,  // it shifts out those of others
        Save,            // all wait until it is on the disk
        RareKinds
    };
    std::array<Deeds, RareKinds> deeds{{{500, 0.1}, {30, 0.1}, {100, 0.2}}};
};

}  // namespace services
