#pragma once

#include <cstdint>
#include <optional>
#include <string>

namespace engine {

// One end of the connection between a device and the server.
class RoomLink {
public:
    virtual ~RoomLink() = default;

    virtual void Send(std::string bytes) = 0;        // messages arrive reliably and in order
    virtual void SendPlaces(std::string bytes) = 0;  // these messages may get lost
    virtual void Flush() {}
    virtual std::optional<std::string> Take() = 0;
    virtual std::uint32_t Address() const { return 0; }  // 0 if the other end is in this process
    virtual bool IsReady() const = 0;
    virtual bool IsClosed() const = 0;
    // False: the silence, in seconds, was so long that the other end has closed the connection.
    virtual bool Outlasts(double silence) const { return true; }
};

}  // namespace engine
