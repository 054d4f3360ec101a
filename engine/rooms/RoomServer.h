#pragma once

#include <cstdint>
#include <deque>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Allowance.h"
#include "engine/rooms/Value.h"

namespace engine {

class EnetHost;
class MatchRoom;
class RoomLink;
struct RoomGuest;
struct RoomOptions;
enum class RoomRefusal : std::uint8_t;
enum class RoomRequest;

// Manages all match rooms and their rules. It has no thread of its own: call Step regularly.
class RoomServer {
public:
    explicit RoomServer(std::function<double()> now);  // `now` returns seconds
    RoomServer(const RoomServer&) = delete;
    RoomServer& operator=(const RoomServer&) = delete;
    ~RoomServer();

    // Accepts connections from other processes. Port 0 picks a free one. Further calls add more addresses.
    std::uint16_t Listen(std::string address, std::uint16_t port);
    std::unique_ptr<RoomLink> Connect();  // connects a game in this process
    void Step();
    bool HasDuels() const;

    // Returns the id of the player who owns the pass, or an empty text if the services don't know the pass.
    std::function<std::string(const std::string& pass)> nameOf;
    // `name` is a player's id at the services. Returns the id of the opponent with whom he was in a room that many
    // seconds ago, or shortly before; empty if none is known.
    std::string OpponentOf(const std::string& name, double secondsAgo) const;

    std::string version;  // only games that give this version to RoomClient::Connect may enter; empty: all may
    std::function<void(std::uint32_t address, const std::string& why)> onRefused;  // `address` is in network byte order

    double delay = 0;  // seconds by which messages inside this process are delayed, for tests

private:
    void Add(std::unique_ptr<RoomLink> link);
    void SendOffIdlers();
    struct Refusal {
        RoomRefusal kind;
        std::string why;
    };
    // Returns a reason if the guest must be disconnected.
    std::optional<Refusal> HearAll(RoomGuest& guest);
    void Refuse(const RoomGuest& guest, const Refusal& refusal) const;
    bool Hear(RoomGuest& guest, const std::string& bytes);  // false: the message is damaged or breaks a rule
    bool HearInRoom(RoomGuest& guest, const Values& message);
    MatchRoom* Find(const RoomGuest& guest, const std::string& name) const;
    bool Create(RoomGuest& guest, const std::string& name, RoomOptions options);
    bool Join(RoomGuest& guest, RoomRequest request, MatchRoom* room);
    void Leave(RoomGuest& guest);
    void NoteFailure(const RoomGuest& missed);
    bool MayEnter(const RoomGuest& guest);
    void ShowRooms();

    std::function<double()> now;
    std::vector<std::shared_ptr<EnetHost>> doors;
    std::vector<std::unique_ptr<RoomGuest>> guests;
    std::vector<std::unique_ptr<MatchRoom>> rooms;
    std::vector<std::pair<MatchRoom*, Values>> shown;  // the rooms as the lobbies know them
    int unnamed = 0;
    struct Meeting {
        std::string one, other;
        double begin, end;
    };
    std::deque<Meeting> meetings;               // meetings that have ended; the oldest first
    std::map<std::string, Allowance> failures;  // by the player's id at the services
    std::map<std::uint32_t, Allowance> failuresOfHomes;
};

}  // namespace engine
