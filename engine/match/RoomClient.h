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

// This device's way into the match rooms.
// In: Connect, onConnected, JoinLobby, onLobby, onRooms, Create or Join, then onJoined or onFailed.
// Out, by Leave or a kick: onLeft, then onConnected again. A lost connection gives onDisconnected alone.
// A call that returns false was refused at once, and nothing follows.
class RoomClient {
public:
    static RoomClient& Get();
    RoomClient();
    RoomClient(const RoomClient&) = delete;
    RoomClient& operator=(const RoomClient&) = delete;
    ~RoomClient();

    bool Connect(std::string address, std::string version);  // "local://rooms" or "host:port"
    void Disconnect();
    bool JoinLobby(std::string name);
    bool Create(std::string name, RoomOptions options);  // an empty name lets the server choose one
    bool Join(std::string name);
    bool JoinRandom(Properties wanted);  // the oldest that has them all
    void Leave();
    bool Kick(int player);  // for the master alone, like Show
    bool Show(bool listed, bool open);
    void SetMe(std::string nickname, Properties properties);

    RoomState State() const { return state; }
    std::optional<RoomRefusal> Refusal() const {
        return refusal;
    }  // why it was put out; none: it was in the lobby since
    std::string Region() const { return region; }
    int LatencyMs() const { return latencyMs; }  // there and back
    const RoomInfo& Room() const { return room; }
    const std::vector<RoomPlayer>& Players() const { return players; }  // by number
    int Me() const { return me; }
    int Master() const { return players.empty() ? 0 : players.front().number; }

    void Send(std::uint8_t code, Values data = {});  // an event to the others
    float Silence() const;  // seconds in which nobody else was heard, now or a moment ago; 0: as short as always
    void Hold(bool on);     // events, births and calls wait; players coming and going are told at once

    // Gives this device's object. The others get theirs from copyTemplate.
    Object* Spawn(std::string_view templateName, Vec3 position, Values data);
    void Destroy(RoomView& view);    // one's own alone; it is gone everywhere
    void TellAgain(RoomView& view);  // of its birth, to those who have no copy of it
    std::function<Object*(std::string_view templateName, Vec3 position)> copyTemplate;  // none for unknown names

    Event<> onConnected, onLobby, onJoined, onLeft, onMaster;
    Event<const std::string&> onDisconnected;     // why
    Event<const std::vector<RoomInfo>&> onRooms;  // first all, then those that changed
    Event<RoomRequest, RoomFailure, const std::string&> onFailed;
    Event<const RoomPlayer&> onPlayerEntered, onPlayerLeft, onPlayerChanged;
    Event<std::uint8_t, const Values&, int> onEvent;  // code, data, number of the sender

    RoomServer* local = nullptr;        // answers "local://rooms"
    std::string services;               // HOST:PORT, on the command line: "local://rooms" leads there instead
    std::function<std::string()> pass;  // whose device this is, as the services behind the rooms know him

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
    bool Ask(const Values& message);  // a way into a room

    void CallCopies(const RoomView& view, std::string_view name, Values arguments);
    RoomPlayer* FindPlayer(int number);
    RoomView* Find(int player, int id) const;
    RoomView* Copy(std::string_view templateName, Vec3 position) const;  // none for unknown names
    void Wake(RoomView& view, int player, int id, Values data);

    RoomState state = RoomState::Offline;
    std::unique_ptr<RoomLink> link;
    std::string version, region;
    std::optional<RoomRefusal> refusal;
    bool greeted = false;
    double stepped = 0, connectingUntil = 0, nextPing = 0, nextPlaces = 0, nextAllPlaces = 0;  // real time
    int latencyMs = 0;
    double heard = 0;                      // real time, when one of the others was heard last
    double silence = 0, silenceEnded = 0;  // the last one; real time
    bool isSilent = false;

    RoomPlayer own;
    RoomInfo room;
    std::vector<RoomPlayer> players;
    int me = 0;
    std::vector<RoomInfo> changedRooms;
    bool roomsChanged = false;

    bool holding = false;
    std::deque<Values> held;
    std::map<std::pair<int, int>, Ref<RoomView>> views;  // by player and id
    std::map<std::pair<int, int>, Vec3> early;           // where those are whose birth is still on its way
    int lastId = 0;
    std::vector<Subscription> eachFrame;
};

}  // namespace engine
