#include "engine/rooms/EnetHost.h"

#include <algorithm>
#include <enet/enet.h>
#include <enet/time.h>
#include <functional>
#include <map>
#include <random>
#include <utility>
#include <vector>

#include "engine/base/Error.h"
#include "engine/rooms/EnetLink.h"
#include "engine/rooms/RoomLimits.h"

namespace engine {

namespace {

constexpr enet_uint32 checkEveryMs = 100;
constexpr enet_uint32 longestSilence = 1'000 * RoomLimits::silence;
constexpr enet_uint32 repeatAfterMs = 800;
constexpr std::size_t callsAtOnce = 256;  // more places, for connections that arrive before DropOldCalls runs
enum Channel { InOrder, Newest, Channels };

void Begin() {
    static const bool works = enet_initialize() == 0;
    if (!works)
        throw Error("The network for match rooms does not start.");
}

_ENetHost* Made(const ENetAddress* address, std::size_t peers) {
    Begin();
    _ENetHost* host = enet_host_create(address, peers, Channels, 0, 0);
    if (host) {
        host->maximumPacketSize = RoomLimits::packet;
        host->checksum = enet_crc32;  // covers a number that only the two ends know, which keeps out forged packets
    }
    return host;
}

// Reports that a game of version 1.1.0 or older tries to connect. Such games send no checksum, so enet would drop their
// packets silently.
int NoteOlderGame(ENetHost* host, ENetEvent* event) {
    struct Greeting {
        ENetProtocolHeader header;
        ENetProtocolConnect connect;
    };
    const auto* greeting = reinterpret_cast<const Greeting*>(host->receivedData);
    if (!event || host->receivedDataLength != sizeof(Greeting) ||
        (ENET_NET_TO_HOST_16(greeting->header.peerID) & ENET_PROTOCOL_MAXIMUM_PEER_ID) !=
            ENET_PROTOCOL_MAXIMUM_PEER_ID ||
        (greeting->connect.header.command & ENET_PROTOCOL_COMMAND_MASK) != ENET_PROTOCOL_COMMAND_CONNECT)
        return 0;
    event->type = ENET_EVENT_TYPE_CONNECT;
    event->peer = nullptr;
    event->data = host->receivedAddress.host;
    return 1;
}

// Makes enet repeat lost packets soon. After a silence, enet takes the connection for slow, and would repeat them too
// late to save it. Packets that were sent before `since` were already handled the last time.
void RepeatSoon(ENetPeer& peer, enet_uint32 now, enet_uint32 since) {
    peer.roundTripTime = std::min(peer.roundTripTime, repeatAfterMs / 2);
    peer.roundTripTimeVariance = std::min(peer.roundTripTimeVariance, repeatAfterMs / 8);
    const ENetList& sent = peer.sentReliableCommands;
    for (ENetListNode* one = sent.sentinel.previous; one != &sent.sentinel; one = one->previous) {
        auto& command = *reinterpret_cast<ENetOutgoingCommand*>(one);
        if (ENET_TIME_LESS(command.sentTime, since))
            break;
        command.roundTripTimeout = std::min(command.roundTripTimeout, repeatAfterMs);
    }
    if (ENET_TIME_GREATER(peer.nextTimeout, now + repeatAfterMs))
        peer.nextTimeout = now + repeatAfterMs;
}

bool KeepsTooMuchWaiting(const ENetPeer& peer) {
    std::size_t waiting = 0;
    for (const ENetChannel* channel = peer.channels; channel != peer.channels + peer.channelCount; ++channel)
        for (const ENetList* list : {&channel->incomingReliableCommands, &channel->incomingUnreliableCommands})
            for (const ENetListNode* one = list->sentinel.next; one != &list->sentinel; one = one->next)
                ++waiting;
    return waiting > RoomLimits::waitingMessages;
}

}  // namespace

std::shared_ptr<EnetHost> EnetHost::Listen(const std::string& address, std::uint16_t port) {
    Begin();
    ENetAddress own{.host = 0, .port = port};
    if (enet_address_set_host(&own, address.c_str()) != 0)
        throw Error("Match rooms cannot listen at " + address + ": there is no such address.");
    _ENetHost* host = Made(&own, RoomLimits::guests + RoomLimits::calls + callsAtOnce);
    if (!host)
        throw Error("Match rooms cannot listen at " + address + ":" + std::to_string(port) + ": the port is taken.");
    host->duplicatePeers = RoomLimits::guestsOfAHome;
    host->maximumWaitingData = RoomLimits::waitingBytes;
    host->intercept = NoteOlderGame;
    enet_socket_set_option(host->socket, ENET_SOCKOPT_RCVBUF, RoomLimits::unread);
    return std::shared_ptr<EnetHost>(new EnetHost(host));
}

std::shared_ptr<EnetHost> EnetHost::ForOne() {
    _ENetHost* host = Made(nullptr, 1);
    if (!host)
        throw Error("There is no free port for match rooms.");
    return std::shared_ptr<EnetHost>(new EnetHost(host));
}

EnetHost::EnetHost(_ENetHost* host) : host(host), unconfirmed(host->peerCount), calls(host->peerCount) {}

EnetHost::~EnetHost() {
    while (!peers.empty())
        Close(*peers.front());
    enet_host_destroy(host);
}

std::uint16_t EnetHost::Port() const { return host->address.port; }

std::shared_ptr<EnetHost::Peer> EnetHost::Call(std::uint32_t address, std::uint16_t port) {
    const ENetAddress to{.host = address, .port = port};
    host->randomSeed = std::random_device()();  // enet's own random numbers can be guessed
    auto peer = std::make_shared<Peer>(enet_host_connect(host, &to, Channels, 0));
    peer->closed = !peer->peer;
    if (peer->peer)
        peers.push_back(peer);
    return peer;
}

std::shared_ptr<EnetHost::Peer> EnetHost::PeerOf(_ENetPeer* peer) {
    const auto found = std::find_if(peers.begin(), peers.end(), [&](const auto& one) { return one->peer == peer; });
    return found == peers.end() ? nullptr : *found;
}

std::unique_ptr<RoomLink> EnetHost::Accept() {
    if (called.empty())
        return {};
    auto link = std::make_unique<EnetLink>(shared_from_this(), called.front());
    called.pop_front();
    return link;
}

void EnetHost::Send(Peer& to, const std::string& bytes, bool reliable) {
    if (!to.peer || to.closed)
        return;
    ENetPacket* packet = enet_packet_create(bytes.data(), bytes.size(), reliable ? ENET_PACKET_FLAG_RELIABLE : 0);
    if (reliable) {
        std::uint32_t& waiting = unconfirmed[static_cast<std::size_t>(to.peer - host->peers)];
        ++waiting;
        packet->userData = &waiting;
        packet->freeCallback = [](ENetPacket* gone) { --*static_cast<std::uint32_t*>(gone->userData); };
    }
    if (enet_peer_send(to.peer, reliable ? InOrder : Newest, packet) != 0)
        enet_packet_destroy(packet);
}

std::uint32_t EnetHost::AddressOf(const Peer& peer) { return peer.peer->address.host; }

void EnetHost::Flush() { enet_host_flush(host); }

void EnetHost::Close(Peer& peer) {
    if (peer.peer && !peer.closed)
        enet_peer_disconnect_now(peer.peer, 0);
    peer.closed = true;
    std::erase_if(peers, [&](const auto& one) { return one.get() == &peer; });
}

// Enet handles only a limited number of packets in one call, so it is called several times. Otherwise a flood of
// packets would make everybody else wait.
void EnetHost::Service() {
    constexpr enet_uint32 most = 4'096;  // packets, which take a few milliseconds
    const enet_uint32 begin = host->totalReceivedPackets;
    for (enet_uint32 before = ~begin;
         before != host->totalReceivedPackets && host->totalReceivedPackets - begin < most;) {
        before = host->totalReceivedPackets;
        TakeArrived();
        DropOldCalls();
    }
    CheckPeers();
}

void EnetHost::TakeArrived() {
    ENetEvent event;
    while (enet_host_service(host, &event, 0) > 0) {
        if (!event.peer) {
            if (onOlderGame)
                onOlderGame(event.data);
            continue;
        }
        std::shared_ptr<Peer> peer = PeerOf(event.peer);
        switch (event.type) {
            case ENET_EVENT_TYPE_CONNECT:
                enet_peer_timeout(event.peer, 8, longestSilence, longestSilence);
                // Without this, enet would leave out positions while the connection is slow for a moment.
                enet_peer_throttle_configure(event.peer, ENET_PEER_PACKET_THROTTLE_INTERVAL,
                                             ENET_PEER_PACKET_THROTTLE_ACCELERATION, 0);
                if (!peer) {
                    peer = std::make_shared<Peer>(event.peer);
                    peers.push_back(peer);
                    called.push_back(peer);
                }
                peer->ready = true;
                break;
            case ENET_EVENT_TYPE_RECEIVE:
                if (peer)
                    peer->arrived.emplace_back(reinterpret_cast<const char*>(event.packet->data),
                                               event.packet->dataLength);
                enet_packet_destroy(event.packet);
                break;
            case ENET_EVENT_TYPE_DISCONNECT:
                if (peer) {
                    peer->closed = true;
                    std::erase(peers, peer);
                }
                break;
            default:
                break;
        }
    }
}

// Limits the connections that the other end hasn't confirmed yet, for each address and in all. Such a connection
// already occupies a place, and may come from a forged address. The newest ones keep their places.
void EnetHost::DropOldCalls() {
    std::vector<std::pair<std::uint64_t, _ENetPeer*>> open;
    for (std::size_t i = 0; i < host->peerCount; ++i) {
        if (host->peers[i].state != ENET_PEER_STATE_ACKNOWLEDGING_CONNECT)
            continue;
        if (calls[i].connection != host->peers[i].connectID)
            calls[i] = {host->peers[i].connectID, ++lastCall};
        open.emplace_back(calls[i].number, &host->peers[i]);
    }
    if (open.size() <= RoomLimits::callsOfAHome)
        return;
    std::ranges::sort(open, std::greater());
    std::map<std::uint32_t, std::size_t> homes;
    std::size_t kept = 0;
    for (const auto& [number, peer] : open)
        if (++homes[peer->address.host] > RoomLimits::callsOfAHome || ++kept > RoomLimits::calls)
            enet_peer_reset(peer);
}

void EnetHost::CheckPeers() {
    if (host->serviceTime - lastCheckMs < checkEveryMs)
        return;
    const enet_uint32 since = std::exchange(lastCheckMs, host->serviceTime);
    std::vector<std::shared_ptr<Peer>> hoarders;
    for (const auto& peer : peers) {
        RepeatSoon(*peer->peer, host->serviceTime, since);
        if (host->peerCount > 1 && KeepsTooMuchWaiting(*peer->peer))
            hoarders.push_back(peer);
    }
    for (const auto& peer : hoarders)
        Close(*peer);
    SendOffDeaf();
}

// Disconnects guests who leave too many messages unconfirmed, because the server must repeat these messages. All guests
// of one address share a limit, and those with the most such messages go first.
void EnetHost::SendOffDeaf() {
    const auto waiting = [this](const auto& peer) {
        return unconfirmed[static_cast<std::size_t>(peer->peer - host->peers)];
    };
    std::map<std::uint32_t, std::size_t> homes;
    for (const auto& peer : peers)
        homes[AddressOf(*peer)] += waiting(peer);
    for (auto& [home, count] : homes)
        while (host->peerCount > 1 && count > RoomLimits::unconfirmed) {
            const std::shared_ptr<Peer> worst = *std::ranges::max_element(
                peers, {}, [&](const auto& peer) { return AddressOf(*peer) == home ? waiting(peer) : 0; });
            count -= waiting(worst);
            Close(*worst);
        }
}

}  // namespace engine
