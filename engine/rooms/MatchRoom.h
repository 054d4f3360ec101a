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
    // False: it says more than any game would.
    bool MaySay(std::size_t bytes, double now);
    bool MayTellOthers(std::size_t bytes, double now);

    std::unique_ptr<RoomLink> link;
    std::uint32_t home = 0;  // its address
    std::string version, lobby;
    std::string name;  // by which the services behind the rooms know him; empty: they don't
    bool greeted = false, inLobby = false;
    RoomPlayer player;
    MatchRoom* room = nullptr;
    double entered = 0;          // the room
    bool hasLoaded = false;      // the battle in this room
    double came = 0, heard = 0;  // when it was connected, and spoke last
    Allowance work, news;
};

// One room: its players, its objects, and who may do what.
class MatchRoom {
public:
    MatchRoom(std::string name, const RoomGuest& creator, RoomOptions options);

    bool IsFor(const RoomGuest& guest) const { return guest.version == version && guest.lobby == lobby; }
    bool IsFull(double now) const;
    bool IsEmpty() const { return guests.empty(); }
    bool IsForOne() const { return guests.size() == 1; }  // nobody has come to him
    bool Fits(const Properties& wanted) const;
    bool IsMaster(const RoomGuest& guest) const { return !guests.empty() && guests.front() == &guest; }
    RoomInfo Shown(double now) const;  // as the lobby sees it

    std::size_t Enter(RoomGuest& guest, double now);  // bytes of all that he is told to find there
    void Leave(RoomGuest& guest, double now);
    RoomGuest* Find(int number) const;
    const std::vector<RoomGuest*>& Guests() const { return guests; }
    // For whom others have waited in vain, as one of both leaves.
    std::vector<const RoomGuest*> Missed(const RoomGuest& leaving, double now) const;
    void Tell(const Values& message, const RoomGuest* except = nullptr) const;
    void TellPlaces(const std::string& bytes, const RoomGuest& sender) const;

    // An object that later guests get, too, also when its owner has left. False: he has far too much.
    bool Bear(const RoomGuest& owner, int id, const Values& birth);
    void Destroy(const RoomGuest& owner, int id);

    RoomInfo info;

private:
    std::string version, lobby;
    std::vector<std::string> shownInLobby;
    double keepSlot;  // seconds
    struct Born {
        int owner, id;
        std::string birth;  // as it is told
    };

    void SendAll(const std::string& bytes, const RoomGuest* except) const;
    std::size_t BytesOf(const std::function<bool(const Born&)>& which) const;

    std::vector<RoomGuest*> guests;   // by number; the first is the master
    std::vector<double> closedSlots;  // until when
    std::vector<Born> objects;        // in the order of their births
    int lastNumber = 0;
};

}  // namespace engine
