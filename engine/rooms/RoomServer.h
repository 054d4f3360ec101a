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

// The rules of all match rooms. It has no thread: it works while it is stepped.
class RoomServer {
public:
    explicit RoomServer(std::function<double()> now);  // seconds
    RoomServer(const RoomServer&) = delete;
    RoomServer& operator=(const RoomServer&) = delete;
    ~RoomServer();

    // For other processes; port 0 picks a free one. Again: at another address, too.
    std::uint16_t Listen(std::string address, std::uint16_t port);
    std::unique_ptr<RoomLink> Connect();  // for a game in this process
    void Step();                          // once a frame, or in the program's loop
    bool HasDuels() const;                // somebody is in a room with another one

    // What the services know of a guest by his pass: his name, or nothing.
    std::function<std::string(const std::string& pass)> nameOf;
    // With whom he was in a room then, or a moment before: the last one. Empty: with nobody that is known.
    std::string OpponentOf(const std::string& name, double secondsAgo) const;

    std::string version;  // of the games that may come; empty: any
    std::function<void(std::uint32_t address, const std::string& why)> onRefused;  // in the network's order

    double delay = 0;  // seconds on the way, for tests

private:
    void Add(std::unique_ptr<RoomLink> link);  // a guest at its other end
    void SendOffIdlers();
    struct Refusal {
        RoomRefusal kind;
        std::string why;
    };
    std::optional<Refusal> HearAll(RoomGuest& guest);  // that he has said; none: he may stay
    void Refuse(const RoomGuest& guest, const Refusal& refusal) const;
    bool Hear(RoomGuest& guest, const std::string& bytes);  // false: broken, or not allowed by any rule
    bool HearInRoom(RoomGuest& guest, const Values& message);
    MatchRoom* Find(const RoomGuest& guest, const std::string& name) const;  // among those that it can see
    bool Create(RoomGuest& guest, const std::string& name, RoomOptions options);
    bool Join(RoomGuest& guest, RoomRequest request, MatchRoom* room);
    void Leave(RoomGuest& guest);
    void NoteFailure(const RoomGuest& missed);
    bool MayEnter(const RoomGuest& guest);  // false: others have waited for his battles too often
    void ShowRooms();

    std::function<double()> now;
    std::vector<std::shared_ptr<EnetHost>> doors;
    std::vector<std::unique_ptr<RoomGuest>> guests;
    std::vector<std::unique_ptr<MatchRoom>> rooms;     // the oldest first
    std::vector<std::pair<MatchRoom*, Values>> shown;  // what the lobbies know
    int unnamed = 0;
    struct Meeting {
        std::string one, other;
        double begin, end;
    };
    std::deque<Meeting> meetings;                        // that are over; the oldest first
    std::map<std::string, Allowance> failures;           // by the player's name
    std::map<std::uint32_t, Allowance> failuresOfHomes;  // by address
};

}  // namespace engine
