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

// The game's one connection to other players: finds them, opens rooms for two and joins those of others, begins the
// battle of a room, and carries what the players do in it. It comes back by itself after a loss.
class PhotonManager : public Singleton<PhotonManager> {
public:
    static constexpr const char* VersionNet = remote::roomsVersion;
    static constexpr float ReconnectTime = 5;  // seconds between two attempts
    static constexpr const char* PlayerDataKey = "pd";
    static constexpr const char* PlayerIdKey = "id";

    using RoomCallback = foundation::Block<GameMode>;
    enum class Lobby { None, Debug, Custom };  // where players look for rooms; the game's own is the last one

    void Initialize();                       // once; connects
    void Connect();                          // once others may meet the player
    static void JoinLobby(Lobby lobbyType);  // while the connection stands
    static bool IsPvPActive();               // the game's server knows him, and a season runs

    // Each ends in one of its callbacks; a later request takes the place of one that still waits.
    void CreateRoom(GameMode gameMode, CastleConfigType configType, const MetaCastle& castleConfig,
                    const std::string& roomName, bool rating, RoomCallback onSuccess, RoomCallback onFail);
    void JoinRoom(const std::string& roomName, RoomCallback onSuccess, RoomCallback onFail);
    void JoinRandom(GameMode gameMode, engine::Properties customProperties, RoomCallback onSuccess,
                    RoomCallback onFail);
    void JoinRandomOrCreate(GameMode gameMode, CastleConfigType configType, const MetaCastle& castleConfig, bool rating,
                            engine::Properties customProperties, RoomCallback onSuccess, RoomCallback onFail);
    void ClearCallbacks();  // nobody waits any more
    void LeaveRoom();       // also one that is still being joined
    void KickPlayer();      // the other one, from a room of one's own

    void NoteFailure();  // the battle of the room that was joined last has never begun: its host may do so again
    bool HasFailed(const RoomLobbyData& room) const { return failedHosts.contains(room.HostId); }

    bool InLobby() const;
    bool HasToRest() const { return hasToRest; }  // others have waited for his battles: his last request was refused
    const std::map<std::string, RoomLobbyData>& CachedRoomData() const { return rooms; }  // of the lobby, by name
    const RoomLobbyData& CachedCurrentRoomData() const { return currentRoom; }            // joined last
    int GetRoomCountByGameMode(GameMode gameMode) const;
    bool OthersHaveOtherNumbers() const { return !strangeRooms.empty(); }  // rooms are open that he can't join
    engine::Event<> OnRoomListUpdateCallback;

    std::string numbers;  // a digest of those that a battle reads: whoever has others would see another one

    void SetPlayerProperties();  // tells the others who plays here
    static std::shared_ptr<PlayerData> GetPlayerData(const engine::RoomPlayer& player);  // none: nobody could play so

    // The battle of the joined room, on both devices. False: nobody can play it so, and the room is left.
    bool LaunchGame();

    // In the battle.
    void SendEvent(PhotonEventCode code) const;
    void SendPlayerActionEvent(PlayerAction action, int playerId, engine::Values param = {}) const;
    engine::Event<PhotonEventCode> OnEvent;  // those that say nothing but their code

private:
    void Reconnect();
    static engine::Task<> ConnectLater(PhotonManager& self);
    bool Wait(GameMode gameMode, RoomCallback onSuccess, RoomCallback onFail);  // false: it cannot ask now
    void OnRooms(const std::vector<engine::RoomInfo>& changed);
    void OnJoined();
    void OnFailed();
    void Hear(std::uint8_t code, const engine::Values& data, int sender);

    std::map<std::string, RoomLobbyData> rooms;
    std::set<std::string> strangeRooms;  // of players with other numbers; names
    RoomLobbyData currentRoom;
    std::set<std::string> failedHosts;         // their numbers
    GameMode currentGameMode = GameMode::Any;  // of the last request
    RoomCallback joinRoom, joinRoomFail;
    bool leaveOnJoin = false, hasToRest = false;
    std::optional<engine::RoomRefusal> lastRefusal;  // that he was told of
    engine::TaskHandle reconnecting;
    std::vector<engine::Subscription> ears;
};

}  // namespace game
