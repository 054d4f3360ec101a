#pragma once

#include <cstddef>
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/rooms/RoomInfo.h"
#include "engine/rooms/RoomLimits.h"

namespace engine {

class MatchRoom;
class RoomLink;

struct RoomGuest {
    void Send(const Values& message) const;
    // MaySay limits the work for the server, MayTellOthers what the other players in the room receive. False: no game
    // would send so much.
    bool MaySay(std::size_t bytes, double now);
    bool MayTellOthers(std::size_t bytes, double now);

    std::unique_ptr<RoomLink> link;
    std::uint32_t home = 0;  // network address
    std::string version, lobby;
    std::string playerId;  // at the services behind the rooms; empty if they don't know him
    bool greeted = false, inLobby = false;
    RoomPlayer player;
    MatchRoom* room = nullptr;
    double entered = 0;
    bool hasLoaded = false;
    double connectedAt = 0, lastHeard = 0;
    Allowance work, news;
};

class MatchRoom {
public:
    MatchRoom(std::string name, const RoomGuest& creator, RoomOptions options);

    bool IsFor(const RoomGuest& guest) const { return guest.version == version && guest.lobby == lobby; }
    bool IsFull(double now) const;
    bool IsEmpty() const { return guests.empty(); }
    bool IsForOne() const { return guests.size() == 1; }
    bool Fits(const Properties& wanted) const;
    bool IsMaster(const RoomGuest& guest) const { return !guests.empty() && guests.front() == &guest; }
    RoomInfo Shown(double now) const;

    // Also tells the guest about the room's objects, and returns their size in bytes.
    std::size_t Enter(RoomGuest& guest, double now);
    void Leave(RoomGuest& guest, double now);
    RoomGuest* Find(int number) const;
    const std::vector<RoomGuest*>& Guests() const { return guests; }
    // Returns everybody who kept `leaving` waiting in vain, and `leaving` itself if it kept others waiting in vain.
    // Call this before `leaving` is removed from the room.
    std::vector<const RoomGuest*> NoShows(const RoomGuest& leaving, double now) const;
    void Tell(const Values& message, const RoomGuest* except = nullptr) const;
    void TellPlaces(const std::string& bytes, const RoomGuest& sender) const;

    // Later guests are also told about the object. Returns false if the owner's objects take too many bytes.
    bool AddObject(const RoomGuest& owner, int id, const Values& birth);
    void Destroy(const RoomGuest& owner, int id);

    RoomInfo info;

private:
    std::string version, lobby;
    std::vector<std::string> shownInLobby;
    double keepSlotSeconds;
    struct Born {
        int owner, id;
        std::string birth;
    };

    void SendAll(const std::string& bytes, const RoomGuest* except) const;
    std::size_t BytesOf(const std::function<bool(const Born&)>& which) const;

    std::vector<RoomGuest*> guests;   // sorted by number; the first one is the master
    std::vector<double> closedSlots;  // for each player who has left, the time until which the place stays taken
    std::vector<Born> objects;
    int lastNumber = 0;
};

}  // namespace engine
