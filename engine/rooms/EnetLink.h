#pragma once

#include <atomic>
#include <cstdint>
#include <memory>
#include <string>

#include "engine/rooms/EnetHost.h"
#include "engine/rooms/RoomLimits.h"

namespace engine {

class EnetLink : public RoomLink {
public:
    EnetLink(std::shared_ptr<EnetHost> host, std::shared_ptr<EnetHost::Peer> peer);
    EnetLink(const std::string& host, std::uint16_t port);
    ~EnetLink() override;

    void Send(std::string bytes) override { SendAs(bytes, true); }
    void SendPlaces(std::string bytes) override { SendAs(bytes, false); }
    void Flush() override;
    std::optional<std::string> Take() override;
    std::uint32_t Address() const override { return peer ? EnetHost::AddressOf(*peer) : 0; }
    bool IsReady() const override { return peer && peer->ready && !peer->closed; }
    bool IsClosed() const override;
    bool Outlasts(double silence) const override { return silence < RoomLimits::silence; }

private:
    // The lookup of a host name may take seconds, so it runs on another thread.
    struct Lookup {
        std::atomic<bool> done = false;
        bool found = false;
        std::uint32_t address = 0;
    };

    void SendAs(const std::string& bytes, bool reliable);

    std::shared_ptr<EnetHost> host;
    std::shared_ptr<EnetHost::Peer> peer;  // null until the host name has been found
    std::shared_ptr<Lookup> lookup;
    std::uint16_t port = 0;
};

}  // namespace engine
