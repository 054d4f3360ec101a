#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "engine/core/TaskList.h"
#include "engine/rooms/RoomInfo.h"
#include "foundation/Block.h"
#include "game/battle/net/RoomLobbyData.h"
#include "game/common/Singleton.h"
#include "remote/RoomPass.h"

namespace game {
class MetaCastle;
class PlayerData;
enum class PlayerAction;

enum class PhotonEventCode : std::uint8_t { PlayerAction, LoadGame, PlayerLoaded };

// The game's connection to other players. It finds them, opens and joins rooms for two, and carries the orders of a
// battle. It reconnects by itself.
class PhotonManager : public Singleton<PhotonManager> {
public:
    static constexpr const char* VersionNet = remote::roomsVersion;
    static constexpr float ReconnectTime = 5;  // seconds before the next attempt
    static constexpr const char* PlayerDataKey = "pd";
    static constexpr const char* PlayerIdKey = "id";

    using RoomCallback = foundation::Block<GameMode>;
    enum class Lobby { None, Debug, Custom };  // lists of open rooms; the game uses Custom

    void Initialize();
    void Connect();  // does nothing while IsPvPActive() is false
    static void JoinLobby(Lobby lobbyType);
    static bool IsPvPActive();  // true: the game server knows the player, and a season is running

    // Each request calls one of its callbacks, unless ClearCallbacks() comes first. While InLobby() is false, for
    // example during another request, it fails at once.
    void CreateRoom(GameMode gameMode, CastleConfigType configType, const MetaCastle& castleConfig,
                    const std::string& roomName, bool rating, RoomCallback onSuccess, RoomCallback onFail);
    void JoinRoom(const std::string& roomName, RoomCallback onSuccess, RoomCallback onFail);
    void JoinRandom(GameMode gameMode, engine::Properties customProperties, RoomCallback onSuccess,
                    RoomCallback onFail);
    void JoinRandomOrCreate(GameMode gameMode, CastleConfigType configType, const MetaCastle& castleConfig, bool rating,
                            engine::Properties customProperties, RoomCallback onSuccess, RoomCallback onFail);
    void ClearCallbacks();
    void LeaveRoom();   // also leaves a room that is still being joined
    void KickPlayer();  // removes the other player from this player's own room

    // Remembers the host of the room that was joined last: his battle never began, and his next one may fail, too.
    void NoteFailure();
    bool HasFailed(const RoomLobbyData& room) const { return failedHosts.contains(room.HostId); }

    bool InLobby() const;
    // True: the services have refused the last request for a room, because others have waited in vain for this player's
    // battles.
    bool IsLockedOut() const { return isLockedOut; }
    const std::map<std::string, RoomLobbyData>& CachedRoomData() const { return rooms; }
    const RoomLobbyData& CachedCurrentRoomData() const { return currentRoom; }  // the room that was joined last
    int GetRoomCountByGameMode(GameMode gameMode) const;
    // True: there are open rooms that the player can't join, because their hosts have other data.
    bool OthersHaveOtherData() const { return !roomsWithOtherData.empty(); }
    engine::Event<> OnRoomListUpdateCallback;

    // A digest of the data that battles read. Two devices only fight each other if theirs are equal, because otherwise
    // they would see different battles.
    std::string dataDigest;

    void SetPlayerProperties();
    // Null if the player has sent invalid data.
    static std::shared_ptr<PlayerData> GetPlayerData(const engine::RoomPlayer& player);

    // Both devices call this to start the battle of the joined room. False: it can't be played, and the room is left.
    bool LaunchGame();

    void SendEvent(PhotonEventCode code) const;
    void SendPlayerActionEvent(PlayerAction action, int playerId, engine::Values param = {}) const;
    engine::Event<PhotonEventCode> OnEvent;  // events without data

private:
    void Reconnect();
    static engine::Task<> ConnectLater(PhotonManager& self);
    // False: no request is possible now, and onFail was called.
    bool Wait(GameMode gameMode, RoomCallback onSuccess, RoomCallback onFail);
    void OnRooms(const std::vector<engine::RoomInfo>& changed);
    void OnJoined();
    void OnFailed();
    void Hear(std::uint8_t code, const engine::Values& data, int sender);

    std::map<std::string, RoomLobbyData> rooms;
    std::set<std::string> roomsWithOtherData;
    RoomLobbyData currentRoom;
    std::set<std::string> failedHosts;
    GameMode currentGameMode = GameMode::Any;
    RoomCallback joinRoom, joinRoomFail;
    bool leaveOnJoin = false, isLockedOut = false;
    std::optional<engine::RoomRefusal> lastRefusal;
    engine::TaskHandle reconnecting;
    std::vector<engine::Subscription> subscriptions;
};

}  // namespace game
