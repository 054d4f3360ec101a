#pragma once

#include <cstdint>
#include <optional>
#include <string>

namespace engine {

// One end of the way between a device and the server.
class RoomLink {
public:
    virtual ~RoomLink() = default;  // the other end sees that it is closed

    virtual void Send(std::string bytes) = 0;            // arrives, and in order
    virtual void SendPlaces(std::string bytes) = 0;      // may be lost
    virtual void Flush() {}                              // what was sent sets out now, in as few packets as it takes
    virtual std::optional<std::string> Take() = 0;       // the next that has arrived
    virtual std::uint32_t Address() const { return 0; }  // of the other end, where it is another device
    virtual bool IsReady() const = 0;                    // both ends are there
    virtual bool IsClosed() const = 0;                   // for good
    virtual bool Outlasts(double silence) const { return true; }  // seconds; false: the other end has given it up
};

}  // namespace engine
