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

// A device that is connected to the server.
struct RoomGuest {
    void Send(const Values& message) const;
    // These count the bytes that the guest sends to the server, and those for the other players in the room. They
    // return false if that is more than any game would send.
    bool MaySay(std::size_t bytes, double now);
    bool MayTellOthers(std::size_t bytes, double now);

    std::unique_ptr<RoomLink> link;
    std::uint32_t home = 0;  // its network address
    std::string version, lobby;
    std::string name;  // the player's name in the services behind the rooms; empty if they don't know the player
    bool greeted = false, inLobby = false;
    RoomPlayer player;
    MatchRoom* room = nullptr;
    double entered = 0;          // when the guest entered the room
    bool hasLoaded = false;      // the guest has loaded the battle in this room
    double came = 0, heard = 0;  // when the guest connected, and when the last message came
    Allowance work, news;
};

// One room: its players, its objects, and the rules about who may do what.
class MatchRoom {
public:
    MatchRoom(std::string name, const RoomGuest& creator, RoomOptions options);

    bool IsFor(const RoomGuest& guest) const { return guest.version == version && guest.lobby == lobby; }
    bool IsFull(double now) const;
    bool IsEmpty() const { return guests.empty(); }
    bool IsForOne() const { return guests.size() == 1; }  // true: nobody else is in the room
    bool Fits(const Properties& wanted) const;
    bool IsMaster(const RoomGuest& guest) const { return !guests.empty() && guests.front() == &guest; }
    RoomInfo Shown(double now) const;  // what the lobby shows of the room

    // Returns the size in bytes of the room's objects, which the guest is told about.
    std::size_t Enter(RoomGuest& guest, double now);
    void Leave(RoomGuest& guest, double now);
    RoomGuest* Find(int number) const;
    const std::vector<RoomGuest*>& Guests() const { return guests; }
    // Returns the players for whom the others have waited in vain, when one of the two leaves.
    std::vector<const RoomGuest*> NoShows(const RoomGuest& leaving, double now) const;
    void Tell(const Values& message, const RoomGuest* except = nullptr) const;
    void TellPlaces(const std::string& bytes, const RoomGuest& sender) const;

    // Adds an object, which later guests are also told about, even after its owner has left. Returns false if the owner
    // has far too many.
    bool AddObject(const RoomGuest& owner, int id, const Values& birth);
    void Destroy(const RoomGuest& owner, int id);

    RoomInfo info;

private:
    std::string version, lobby;
    std::vector<std::string> shownInLobby;
    double keepSlot;  // seconds for which a place stays taken after its player has left
    struct Born {
        int owner, id;
        std::string birth;  // the message that tells others about the object
    };

    void SendAll(const std::string& bytes, const RoomGuest* except) const;
    std::size_t BytesOf(const std::function<bool(const Born&)>& which) const;

    std::vector<RoomGuest*> guests;   // by number; the first one is the master
    std::vector<double> closedSlots;  // for each player who has left, the time until which the place stays taken
    std::vector<Born> objects;        // the oldest first
    int lastNumber = 0;
};

}  // namespace engine
