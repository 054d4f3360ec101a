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

// A UDP port and all who are connected through it.
class EnetHost : public std::enable_shared_from_this<EnetHost> {
public:
    static std::shared_ptr<EnetHost> Listen(const std::string& address, std::uint16_t port);  // port 0: a free one
    static std::shared_ptr<EnetHost> ForOne();                                                // for a device
    EnetHost(const EnetHost&) = delete;
    EnetHost& operator=(const EnetHost&) = delete;
    ~EnetHost();

    std::uint16_t Port() const;
    std::unique_ptr<RoomLink> Accept();  // the next that has called; none: nobody

    struct Peer {
        _ENetPeer* peer = nullptr;
        std::deque<std::string> arrived;
        bool ready = false, closed = false;
    };
    std::shared_ptr<Peer> Call(std::uint32_t host, std::uint16_t port);  // host: in the network's order
    void Send(Peer& to, const std::string& bytes, bool reliable);
    static std::uint32_t AddressOf(const Peer& peer);
    void Flush();  // to all
    void Close(Peer& peer);
    void Service();  // takes what has arrived, without waiting

    std::function<void(std::uint32_t address)> onOlderGame;  // it has called, and can't be understood

private:
    explicit EnetHost(_ENetHost* host);
    std::shared_ptr<Peer> PeerOf(_ENetPeer* peer);
    void TakeArrived();
    void DropOldCalls();
    void SendOffDeaf();
    void Look();  // now and then, at what is on its way to or from each guest

    _ENetHost* host;
    std::deque<std::shared_ptr<Peer>> peers, called;
    std::vector<std::uint32_t> unconfirmed;  // messages to each of the host's places
    struct Caller {
        std::uint32_t connection = 0;
        std::uint64_t number = 0;  // the newest has the highest
    };
    std::vector<Caller> calls;  // the last one to each of the host's places
    std::uint64_t lastCall = 0;
    std::uint32_t looked = 0;  // ms: when at what is on its way
};

}  // namespace engine
