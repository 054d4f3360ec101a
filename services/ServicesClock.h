#pragma once

#include <cstdint>
#include <functional>

#include "engine/base/Archive.h"

namespace services {

// The services' clock. If the machine's clock jumps, it may be wrong for a while, so this one follows it only after an
// hour. At a start, it follows a jump forward at once, because the services may have been off for that long.
class ServicesClock {
public:
    // machine: the machine's clock, in Unix seconds. sinceBoot: seconds since the machine was switched on; without it,
    // the services follow each jump of the machine's clock at once.
    ServicesClock(std::function<double()> machine, std::function<double()> sinceBoot);

    double Now() const { return offset + sinceBoot(); }  // Unix seconds
    bool Follow();                                       // call it once a frame; true: the time went back

    // What the next run needs to continue from this time.
    struct Note {
        void Describe(engine::Archive& row) { row("id", id)("time", time)("doubted", doubted); }
        std::int64_t id = 1;
        std::int64_t time = 0;  // Unix seconds
        double doubted = 0;     // for how many seconds the machine's clock has shown another time
    };
    Note Noted() const;
    void GoOnFrom(const Note& last);  // continues from the last run if the machine's clock has gone back since

private:
    void Doubt() const;

    std::function<double()> machine, sinceBoot;
    double offset, latest;
    // jump: by how much the machine's clock has jumped; 0: not at all. since: when it did.
    double jump = 0, since = 0;
};

}  // namespace services
