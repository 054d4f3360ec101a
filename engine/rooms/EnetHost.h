#pragma once

#include <cstddef>
#include <cstdint>
#include <deque>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/rooms/RoomLink.h"

struct _ENetHost;
struct _ENetPeer;

namespace engine {

// A UDP port and all connections through it.
class EnetHost : public std::enable_shared_from_this<EnetHost> {
public:
    static std::shared_ptr<EnetHost> Listen(const std::string& address, std::uint16_t port);
    static std::shared_ptr<EnetHost> ForOne();  // for a device, which has a single connection
    EnetHost(const EnetHost&) = delete;
    EnetHost& operator=(const EnetHost&) = delete;
    ~EnetHost();

    std::uint16_t Port() const;
    std::unique_ptr<RoomLink> Accept();

    struct Peer {
        _ENetPeer* peer = nullptr;
        std::deque<std::string> arrived;
        bool ready = false, closed = false;
    };
    std::shared_ptr<Peer> Call(std::uint32_t host, std::uint16_t port);  // `host` is the address in network byte order
    void Send(Peer& to, const std::string& bytes, bool reliable);
    static std::uint32_t AddressOf(const Peer& peer);
    void Flush();
    void Close(Peer& peer);
    void Service();

    // Called when a game of version 1.1.0 or older tries to connect; its messages can't be read.
    std::function<void(std::uint32_t address)> onOlderGame;

private:
    explicit EnetHost(_ENetHost* host);
    std::shared_ptr<Peer> PeerOf(_ENetPeer* peer);
    void TakeArrived();
    void DropOldCalls();
    void SendOffDeaf();
    void CheckPeers();

    _ENetHost* host;
    std::deque<std::shared_ptr<Peer>> peers, called;
    // For each peer of `host`, the number of messages that it hasn't confirmed yet.
    std::vector<std::uint32_t> unconfirmed;
    struct Caller {
        std::uint32_t connection = 0;
        std::uint64_t number = 0;
    };
    std::vector<Caller> calls;  // for each peer of `host`, its last connection, numbered in order of arrival
    std::uint64_t lastCall = 0;
    std::uint32_t lastCheckMs = 0;
};

}  // namespace engine
