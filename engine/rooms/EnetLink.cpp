/*
 * Carries a room link's messages over one peer of an EnetHost. A server's link gets its peer
 * ready-made, while a device's link calls the host from Take once the name lookup has succeeded.
 * So Take must be polled to connect at all, and messages sent before that are dropped.
 */
#include "engine/rooms/EnetLink.h"

#include <enet/enet.h>
#include <thread>
#include <utility>

namespace engine {

EnetLink::EnetLink(std::shared_ptr<EnetHost> host, std::shared_ptr<EnetHost::Peer> peer)
    : host(std::move(host)), peer(std::move(peer)) {}

EnetLink::EnetLink(const std::string& name, std::uint16_t port)
    : host(EnetHost::ForOne()), lookup(std::make_shared<Lookup>()), port(port) {
    // The thread shares ownership of the lookup and copies the name, so the link may be destroyed
    // while it runs.
    std::thread([lookup = lookup, name] {
        ENetAddress address{};
        lookup->found = enet_address_set_host(&address, name.c_str()) == 0;
        lookup->address = address.host;
        // Set last, because readers look at the other two fields only after this atomic flag.
        lookup->done = true;
    }).detach();
}

EnetLink::~EnetLink() {
    if (peer)
        host->Close(*peer);
}

void EnetLink::SendAs(const std::string& bytes, bool reliable) {
    if (peer)
        host->Send(*peer, bytes, reliable);
}

void EnetLink::Flush() { host->Flush(); }

std::optional<std::string> EnetLink::Take() {
    if (!peer && lookup->done && lookup->found)
        peer = host->Call(lookup->address, port);
    if (!peer)
        return {};
    if (peer->arrived.empty() && lookup)  // only on a device: a server handles the packets of all connections together
        host->Service();
    if (peer->arrived.empty())
        return {};
    std::string bytes = std::move(peer->arrived.front());
    peer->arrived.pop_front();
    return bytes;
}

// Messages that arrived before the disconnect can still be taken first.
bool EnetLink::IsClosed() const {
    return peer ? peer->closed && peer->arrived.empty() : lookup->done && !lookup->found;
}

}  // namespace engine
