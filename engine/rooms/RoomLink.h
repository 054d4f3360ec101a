#pragma once

#include <cstdint>
#include <optional>
#include <string>

namespace engine {

// One end of the connection between a device and the server.
class RoomLink {
public:
    virtual ~RoomLink() = default;  // the other end notices that the connection is closed

    virtual void Send(std::string bytes) = 0;        // messages arrive reliably and in order
    virtual void SendPlaces(std::string bytes) = 0;  // these messages may get lost
    virtual void Flush() {}                          // sends all waiting messages now, in as few packets as possible
    virtual std::optional<std::string> Take() = 0;   // the next message that has arrived
    virtual std::uint32_t Address() const { return 0; }  // of the other end, if that is another device
    virtual bool IsReady() const = 0;                    // true: the connection is established
    virtual bool IsClosed() const = 0;                   // true: the connection has ended and won't come back
    // False: the silence, in seconds, was so long that the other end has closed the connection.
    virtual bool Outlasts(double silence) const { return true; }
};

}  // namespace engine
