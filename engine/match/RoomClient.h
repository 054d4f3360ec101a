#pragma once

#include <deque>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/base/Event.h"
#include "engine/rooms/RoomInfo.h"

namespace engine {

class Object;
class RoomLink;
class RoomServer;
class RoomView;

enum class RoomState { Offline, Connecting, Connected, InLobby, Joining, InRoom, Leaving };

// This device's connection to the match rooms. To enter a room: call Connect and wait for onConnected; call JoinLobby
// and wait for onLobby; call Create or Join and wait for onJoined or onFailed. After Leave or a kick, onLeft is raised,
// then onConnected again. If the connection is lost, only onDisconnected is raised. A call that returns false was
// refused at once, and no event follows.
class RoomClient {
public:
    static RoomClient& Get();
    RoomClient();
    RoomClient(const RoomClient&) = delete;
    RoomClient& operator=(const RoomClient&) = delete;
    ~RoomClient();

    bool Connect(std::string address, std::string version);  // the address is "local://rooms" or "host:port"
    void Disconnect();
    bool JoinLobby(std::string name);
    bool Create(std::string name, RoomOptions options);  // if the name is empty, the server chooses one
    bool Join(std::string name);
    bool JoinRandom(Properties wanted);  // joins the oldest open room that fits
    void Leave();
    bool Kick(int player);  // Kick and Show are only for the room's master
    bool Show(bool listed, bool open);
    void SetMe(std::string nickname, Properties properties);

    RoomState State() const { return state; }
    // Why the server has closed the connection: this game has another version, or has sent something that the server
    // doesn't understand. Kept until the next lobby is joined.
    std::optional<RoomRefusal> Refusal() const { return refusal; }
    std::string Region() const { return region; }
    int LatencyMs() const { return latencyMs; }
    const RoomInfo& Room() const { return room; }
    const std::vector<RoomPlayer>& Players() const { return players; }  // sorted by number
    int Me() const { return me; }
    int Master() const { return players.empty() ? 0 : players.front().number; }

    void Send(std::uint8_t code, Values data = {});  // raises onEvent on the other devices
    // For how many seconds the other players are silent, or were until a moment ago; 0 for a usual pause.
    float Silence() const;
    // True: events, calls, and new or destroyed objects of other devices are kept until Hold(false). Players still
    // enter and leave at once.
    void Hold(bool on);

    // Creates an object here and its copies on the other devices. Null outside a room and for unknown names.
    Object* Spawn(std::string_view templateName, Vec3 position, Values data);
    void Destroy(RoomView& view);    // only for this device's own objects
    void TellAgain(RoomView& view);  // other devices that have no copy of this object create one
    // Creates the object when this or another device spawns one. Must return null for unknown names.
    std::function<Object*(std::string_view templateName, Vec3 position)> copyTemplate;

    Event<> onConnected, onLobby, onJoined, onLeft, onMaster;
    Event<const std::string&> onDisconnected;
    Event<const std::vector<RoomInfo>&> onRooms;  // the listed rooms after JoinLobby, later only changed ones
    Event<RoomRequest, RoomFailure, const std::string&> onFailed;
    Event<const RoomPlayer&> onPlayerEntered, onPlayerLeft, onPlayerChanged;
    Event<std::uint8_t, const Values&, int> onEvent;  // code, data, and the sender's number

    RoomServer* local = nullptr;  // the server for "local://rooms"
    std::string services;         // HOST:PORT; if set, "local://rooms" connects to that server instead
    // Returns the pass by which the services behind the rooms recognise this player.
    std::function<std::string()> pass;

private:
    friend class RoomView;

    void Step();
    void HearOthers();
    void NotePlaces();
    bool Hear(const std::string& bytes);
    bool HearWhenReady(const Values& message);
    void HearHeld();
    void Place(std::pair<int, int> object, Vec3 position);
    void SendPlaces();
    void Tell(const Values& message);
    void TellMe();
    void Lose(const std::string& why);
    void ForgetRoom();
    bool AskToEnter(const Values& message);

    void CallCopies(const RoomView& view, std::string_view name, Values arguments);
    RoomPlayer* FindPlayer(int number);
    RoomView* Find(int player, int id) const;
    RoomView* Copy(std::string_view templateName, Vec3 position) const;
    void Wake(RoomView& view, int player, int id, Values data);

    RoomState state = RoomState::Offline;
    std::unique_ptr<RoomLink> link;
    std::string version, region;
    std::optional<RoomRefusal> refusal;
    bool greeted = false;
    double stepped = 0, connectingUntil = 0, nextPing = 0, nextPlaces = 0, nextAllPlaces = 0;
    int latencyMs = 0;
    double heard = 0;
    double silence = 0, silenceEnded = 0;
    bool isSilent = false;

    RoomPlayer own;
    RoomInfo room;
    std::vector<RoomPlayer> players;
    int me = 0;
    std::vector<RoomInfo> changedRooms;
    bool roomsChanged = false;

    bool holding = false;
    std::deque<Values> held;
    std::map<std::pair<int, int>, Ref<RoomView>> views;
    std::map<std::pair<int, int>, Vec3> early;  // positions of objects whose creation hasn't been reported yet
    int lastId = 0;
    std::vector<Subscription> eachFrame;
};

}  // namespace engine
