#pragma once

#include <cstdint>
#include <functional>

#include "engine/base/Archive.h"

namespace services {

// The services' clock. It runs by the time since this machine was switched on, which nobody sets. The machine's own
// clock may be wrong for a while: a jump counts only after it has lasted for an hour, restarts included.
class ServicesClock {
public:
    // Both in seconds. Without sinceBoot the services follow the machine's clock wherever it goes.
    ServicesClock(std::function<double()> machine, std::function<double()> sinceBoot);

    double Now() const { return offset + sinceBoot(); }  // Unix seconds
    bool Follow();                                       // once a frame; true: the time went back

    // What the next run needs to know.
    struct Note {
        void Describe(engine::Archive& row) { row("id", id)("time", time)("doubted", doubted); }
        std::int64_t id = 1;
        std::int64_t time = 0;  // Unix seconds
        double doubted = 0;     // for so many seconds the machine's clock has told another time
    };
    Note Noted() const;
    void GoOnFrom(const Note& last);  // the machine's clock may be behind since

private:
    void Doubt() const;  // tells whoever runs the services

    std::function<double()> machine, sinceBoot;
    double offset, latest;
    double jump = 0, since = 0;  // how far the machine's clock is from ours, and since when; 0: it isn't
};

}  // namespace services
